/*
 * Decides what the people tab shows, by asking in a fixed order: are the modules there, is the
 * account loaded, are consents outstanding, is somebody signed in. What remains is a choice
 * between availability and sponsors, with tabs when both modules are on. Route parameters can
 * switch the section, and are passed on to the list and the card.
 */
import { useCallback, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import type { ConsentRef } from '@/account/api/authApi';
import { ConsentsGate } from '@/account/consents/ConsentsGate';
import { useAccount } from '@/account/useAccount';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { FormScreen } from '@/frame/kit/FormScreen';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { SignedOutSponsors } from '@/people/sponsorship/SignedOutSponsors';
import { SponsorsSection } from '@/people/sponsorship/SponsorsSection';
import { getProfileService, getScheduledTaps } from '@/services';
import { pl } from '@/text/pl';
import { ContactsEntry } from './ContactsEntry';
import { readRequests, useIsNew } from './requests';
import { SignedInPeople } from './SignedInPeople';
import { SignedOutPeople } from './SignedOutPeople';
import { Tabs } from './Tabs';

const { sectionsA11y, sectionNow, section: sectionSponsors } = pl.sponsorship;
/**
 * The keys are also the type of the section state, and the values are the labels of the tabs.
 */
const SECTIONS = { now: sectionNow, sponsors: sectionSponsors };

export function PeopleScreen() {
  usePrivateScreen();
  const requests = readRequests(useRouteParameters());
  const [section, setSection] = useSection(requests);
  const { state, service } = useAccount();
  const accounts = useModuleAvailable('accounts');
  const presence = useModuleAvailable('presence');
  const sponsorship = useModuleAvailable('sponsorship');

  // The hooks all stand above this first return, since React needs them in the same order at each
  // render. Accounts are needed in any case, but one of the other two modules is enough.
  if (!accounts || !(presence || sponsorship)) {
    return <Message kind="error" text={pl.people.errors.unavailable} />;
  }
  if (state.status === 'loading') return <Message kind="info" text={pl.people.loading} />;
  // Comes before both sections, so outstanding consents hold back the sponsors as well.
  if (state.status === 'signed-in' && state.consentsRequired?.length) {
    return <RequiredConsents required={state.consentsRequired} />;
  }

  const hasBoth = presence && sponsorship;
  // With a single module the stored section is ignored: if it says 'sponsors' and just presence is
  // on, 'now' is shown.
  const shown = hasBoth ? section : presence ? 'now' : 'sponsors';
  const tabs = hasBoth && (
    <Tabs label={sectionsA11y} options={SECTIONS} selected={shown} onSelect={setSection} />
  );
  if (state.status === 'signed-out') {
    return (
      <FormScreen>
        {tabs}
        {shown === 'sponsors' ? <SignedOutSponsors /> : <SignedOutPeople />}
      </FormScreen>
    );
  }
  const header = (
    <>
      <ContactsEntry />
      {tabs}
    </>
  );
  // Nothing of one member's stays in view for the next.
  const member = service.currentAccountId();
  if (shown === 'sponsors') return <SponsorsSection key={member} header={header} />;
  // A changed `key` makes React mount the section anew, which drops state such as the selected
  // kind.
  return (
    <SignedInPeople
      key={member}
      header={header}
      request={requests.list}
      schedule={requests.schedule}
    />
  );
}

function useSection({ schedule, list, sponsorsKey }: ReturnType<typeof readRequests>) {
  const [section, setSection] = useState<keyof typeof SECTIONS>('now');
  const isTapNew = useIsNew(schedule?.key ?? null);
  const isListNew = useIsNew(list?.key ?? null, list?.key ?? null);
  const areSponsorsNew = useIsNew(sponsorsKey);
  // A tap that has been handled already doesn't pull the member back to this section.
  const isTapOpen = isTapNew && schedule && !getScheduledTaps().isHandled(schedule.key);
  // Set while rendering, so React renders again before anything is shown. The conditions must have
  // turned false by then, or it would loop. If several requests are new at once, the sponsors win.
  if (areSponsorsNew) setSection('sponsors');
  else if (isTapOpen || isListNew) setSection('now');
  return [section, setSection] as const;
}

const Message = (message: { kind: 'info' | 'error'; text: string }) => (
  <FormScreen>
    <LiveMessage {...message} />
  </FormScreen>
);

function RequiredConsents({ required }: { required: readonly ConsentRef[] }) {
  const page = useRef<ScrollView>(null);
  // Kept stable by `useCallback`, so the gate gets the same function at each render.
  const showTop = useCallback(() => page.current?.scrollTo({ y: 0 }), []);
  return (
    <FormScreen ref={page}>
      <ConsentsGate service={getProfileService()} required={required} onNews={showTop} />
    </FormScreen>
  );
}
