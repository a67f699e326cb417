/*
 * Carries out enabling, checking and disabling through the presence service, and holds the open
 * sheet and the message about the outcome. All three go through perform, which closes the sheet on
 * success and notes the availability it left behind. Two effects watch for changes from elsewhere:
 * one keeps an open extension in step, the other tells of an end. Both wait while an action runs.
 */
import { useEffect, useRef, useState } from 'react';
import { info, success } from '@/frame/kit/message';
import { useAction } from '@/frame/kit/useAction';
import { getPresenceService } from '@/services';
import { pl } from '@/text/pl';
import { askForCallPermissions } from '../auto/callPermissions';
import { failureText } from '../failureText';
import type { OwnAvailability } from '../records';
import type { PresenceResult } from '../service/presenceFailure';
import { chosenDuration, isOffered, type SheetState } from '../sheet/sheetState';
import type { AutoStatus } from './useAutoStatus';

const texts = pl.people.card;

type Work = () => Promise<PresenceResult<OwnAvailability | null>>;

/** What the member does about their own availability, with the sheet on which they choose. */
export function useOwnActions(own: OwnAvailability | null, auto: AutoStatus) {
  const service = getPresenceService();
  const { isBusy, message, say, run } = useAction();
  const [sheet, setSheet] = useState<SheetState | null>(null);
  // The availability already accounted for; a ref, since changing it needs no render.
  const lastSeen = useRef(own);

  // What is being extended may end or be shortened meanwhile; without it the sheet switches on anew.
  useEffect(() => {
    if (isBusy) return;
    setSheet((open) => {
      if (!open || open.currentUntil === null) return open;
      // With nothing left to extend this becomes null, which turns the sheet into a new switching
      // on. The choice survives only if it is still offered against the new end.
      const followed = { ...open, currentUntil: own?.expiresAt ?? null };
      return isOffered(followed, service.serverNow()) ? followed : withoutChoice(followed);
    });
  }, [own, isBusy, service]);

  // Tells of an end that the member didn't bring about here.
  useEffect(() => {
    if (isBusy) return;
    const before = lastSeen.current;
    // Noted before the returns below, so an end is told once. With an end at 1000 and a server
    // time of 1200 the text is expired; at 900 it is ended, as something else cut it short.
    lastSeen.current = own;
    if (own && !before) say(null);
    if (own || !before) return;
    say(info(before.expiresAt <= service.serverNow() ? texts.expired : texts.ended));
  }, [own, isBusy, say, service]);

  const perform = (work: Work, done: (own: OwnAvailability | null) => string | null) =>
    run(async () => {
      const result = await work();
      // Done before anything is said, and after failures too. After disabling, the effect above
      // then finds null on both sides; otherwise it would replace the success text with one about
      // an unexpected end.
      lastSeen.current = service.getSnapshot().own;
      if (result.kind === 'ok') {
        setSheet(null);
        const text = done(result.data);
        say(text === null ? null : success(text));
        return;
      }
      // The card itself then shows what is in doubt.
      if (result.reason === 'network') setSheet(null);
      say(failureText(result.reason));
    });

  const enable = (
    wanted: SheetState,
    skip: number[] = [],
    done: (own: OwnAvailability | null) => string | null = () => null,
  ) => {
    const { kind, visibility, currentUntil } = wanted;
    const duration = chosenDuration(wanted);
    // Checked at the press, because time goes on while the sheet is open and an end offered
    // earlier may have passed. Nothing is sent then.
    if (!duration || !isOffered(wanted, service.serverNow())) {
      setSheet(withoutChoice(wanted));
      say(pl.people.errors.invalidTime);
      return;
    }
    perform(async () => {
      const autoStatus = await prepareAutoStatus(currentUntil !== null);
      const wish = { kind, visibility, duration, autoStatus };
      // Meetings skipped on the sheet are joined with those skipped by this very press.
      return service.enable(wish, [...wanted.skip, ...skip]);
    }, done);
  };

  /** An extension keeps what it extends, as far as this phone can. */
  const prepareAutoStatus = async (isExtension: boolean): Promise<boolean> => {
    const current = isExtension ? service.getSnapshot().own : null;
    // An extension goes by the record, not by the current wish: one begun without automatic status
    // stays without it, even if the member now wants it by default.
    const isWanted = isExtension ? current?.autoStatus === true : auto.isWanted;
    if (!isWanted || !auto.isAvailable) return false;
    const isOurs = current?.generation === (await service.localGeneration());
    // Extending what this phone began asks nothing. A new availability, or one with another
    // generation than the local one, does ask; the answers don't change the result.
    if (!isExtension || !isOurs) await askForCallPermissions();
    return true;
  };

  return {
    isBusy,
    message,
    say,
    sheet,
    setSheet,
    enable,
    check: () =>
      perform(
        () => service.refreshOwn(),
        () => null,
      ),
    disable: () =>
      perform(
        () => service.disable(),
        () => texts.disabled,
      ),
  };
}

/** The member chooses anew. */
const withoutChoice = (sheet: SheetState): SheetState => ({ ...sheet, choice: { until: null } });

export type OwnActions = ReturnType<typeof useOwnActions>;
