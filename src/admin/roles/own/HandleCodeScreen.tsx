/*
 * Asks for a code as soon as it opens, shows it with the time left, and offers a new one.
 * FreshCode holds the state: `issue` fetches a code or learns that a profile is needed, and
 * useTimeLeft counts down to the expiry of the code shown. Leaving the screen refreshes the
 * account and the roles, since the code may have been used meanwhile.
 */
import { useRouter } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { info } from '@/frame/kit/message';
import { useAction } from '@/frame/kit/useAction';
import { useNewest } from '@/frame/kit/useNewest';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { DoneButton } from '../pieces/DoneButton';
import { RolesScreen } from '../pieces/RolesScreen';
import type { HandleCode } from '../rolesApi';
import { roleMessage } from '../rolesResult';
import { ShownCode } from './ShownCode';
import { useTimeLeft } from './useTimeLeft';

const { handleCode: texts } = pl.account.roles;

/** A code by which an admin knows whom they have before them; nobody can be found without one. */
export function HandleCodeScreen() {
  return (
    <RolesScreen title={texts.title}>
      <Body>{texts.intro}</Body>
      <Body small>{texts.phoneNotice}</Body>
      <FreshCode />
    </RolesScreen>
  );
}

function FreshCode() {
  const { isBusy, message, say, run } = useAction();
  const [code, setCode] = useState<HandleCode | null>(null);
  const [needsProfile, setNeedsProfile] = useState(false);
  // Without a code this is 0, which is why the button below also checks that a code exists before
  // it becomes primary.
  const leftMs = useTimeLeft(code?.expiresAt ?? null);
  const begin = useNewest();

  const issue = useCallback(async () => {
    // Must be taken before the request: with two requests under way, the earlier one's answer is
    // then dropped even if it arrives last.
    const isNewest = begin();
    const result = await getRolesService().issueCode();
    // Only the newest code is any good.
    if (!isNewest()) return;
    const lacksProfile = result.kind === 'refused' && result.code === 'profile_required';
    setNeedsProfile(lacksProfile);
    if (result.kind === 'ok') setCode(result.data);
    // Only a missing profile removes the code on screen; after another failure the earlier code
    // stays.
    if (lacksProfile) setCode(null);
    say(lacksProfile ? null : roleMessage(result));
  }, [say, begin]);

  // The effect runs again whenever `issue` changes, so `say` and `begin` must keep their identity
  // between renders, or each render would ask for a new code.
  useEffect(() => {
    issue();
    return () => {
      // What the code has brought by now shows on the account.
      getRolesService()
        .refreshStanding()
        .catch(() => undefined);
    };
  }, [issue]);

  const checkStatus = async () => {
    // The outcome is ok only if both the account and the roles could be loaded; if either fails,
    // the failure text is shown.
    const outcome = await getRolesService().refreshStanding();
    say(outcome === 'ok' ? info(texts.statusChecked) : texts.statusFailed);
  };

  const isLoading = !code && !needsProfile && !message;
  return (
    <>
      {isLoading && <LiveMessage kind="progress" text={texts.loading} />}
      {code && <ShownCode code={code.code} leftMs={leftMs} />}
      {needsProfile && <ProfileNeeded />}
      <LiveMessage {...message} />
      <Button
        primary={code !== null && leftMs <= 0}
        label={texts.newCode}
        busy={isBusy}
        onPress={() => run(issue)}
      />
      <Button label={texts.checkStatus} busy={isBusy} onPress={() => run(checkStatus)} />
      <DoneButton primary={false} />
    </>
  );
}

function ProfileNeeded() {
  const router = useRouter();
  return (
    <>
      <LiveMessage kind="info" text={texts.profileRequired} />
      <Button
        primary
        label={texts.fillProfile}
        onPress={() => router.dismissTo('/account/verify')}
      />
    </>
  );
}
