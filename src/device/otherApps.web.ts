/*
 * Plays the other apps of the phone: an address opens unless its scheme is listed in
 * `unopenedSchemes`, and what is handed over is recorded instead of leaving the page.
 */
import type { OtherApps } from './otherApps.contract';
import { failWhen, phoneControls } from './phone/controls';
import { recordHandedOver } from './phone/handedOver';

/**
 * For "tel:123" the protocol is "tel:", which gives "tel". Text that is no URL throws here, so
 * `canOpen` rejects then instead of answering false.
 */
const schemeOf = (address: string) => new URL(address).protocol.slice(0, -1);
const opens = (scheme: string) => !phoneControls().unopenedSchemes.includes(scheme);

/** Only records the targets: the page that shows the phone lists them. */
export const otherApps: OtherApps = {
  canOpen: async (address) => opens(schemeOf(address)),
  open: async (address) => {
    const scheme = schemeOf(address);
    if (!opens(scheme)) throw new Error(`No app opens ${scheme}: addresses`);
    recordHandedOver({ kind: 'link', target: address });
  },
  startActivity: async (action, parameters) => {
    failWhen('activity');
    recordHandedOver({ kind: 'activity', target: action, details: parameters });
  },
  shareText: async (text, title) => {
    failWhen('share');
    recordHandedOver({ kind: 'share', target: title ?? '', details: text });
  },
};
