/*
 * Renders the part of the card that tells whether the member is available, choosing by the type of
 * an OwnView. The buttons only call back to the card, which holds the actions and the sheet.
 * States in doubt go through OwnUncertain, so that checking again and switching off stay within
 * reach.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, strongText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import { OwnUncertain } from '../OwnUncertain';
import { KINDS, type Kind, type OwnAvailability } from '../records';
import type { OwnView } from '../service/ownView';
import { layout } from '../sheet/sheetLayout';
import { AutoState } from './AutoState';

const texts = pl.people.card;

interface OwnStateProps {
  view: OwnView;
  busy: boolean;
  /** Whether the app says anything of the member's own meetings. */
  hasMeetings: boolean;
  onCheck: () => void;
  onDisable: () => void;
  onExtend: (own: OwnAvailability) => void;
  onBegin: (kind: Kind) => void;
}

/** Whether others see the member now, and what the member can do about it. */
export function OwnState({ view, busy, onCheck, onDisable, ...props }: OwnStateProps) {
  // Both uncertain states offer the same two ways out, hence one set of props for them.
  const doubt = { busy, onCheck, onDisable };
  switch (view.type) {
    case 'checking':
      return <LiveMessage kind="progress" text={texts.checking} />;
    case 'check-failed':
      return (
        <>
          <LiveMessage text={texts.checkFailed} />
          <Button label={texts.retry} busy={busy} onPress={onCheck} />
        </>
      );
    // Here no kind or end is shown, unlike in the stale state. The text depends on whether the
    // doubt is about a switching on.
    case 'unconfirmed': {
      const text = view.enabling ? texts.unconfirmed : texts.unknownVisible;
      return <OwnUncertain type="unconfirmed" text={text} {...doubt} />;
    }
    case 'off':
      return <Off busy={busy} onBegin={props.onBegin} />;
    // The last known kind and end stay on show, with the doubt below them; Visible is left out,
    // since it would claim what others see now.
    case 'stale':
      return (
        <>
          <Until own={view.own} hasMeetings={props.hasMeetings} />
          <OwnUncertain type="stale" text={texts.unconfirmedState} {...doubt} />
        </>
      );
    // The only state that offers an extension, because what is to be extended has to be certain.
    case 'on':
      return (
        <>
          <Until own={view.own} hasMeetings={props.hasMeetings} />
          <Visible own={view.own} />
          <View style={layout.buttons}>
            <Button
              label={texts.extend}
              accessibilityLabel={texts.extendA11y}
              busy={busy}
              onPress={() => props.onExtend(view.own)}
            />
            <Button
              label={texts.disable}
              accessibilityLabel={texts.disableA11y}
              busy={busy}
              onPress={onDisable}
            />
          </View>
        </>
      );
  }
}

/**
 * One button per kind, in the order of KINDS; can_talk alone is primary. A press opens the sheet
 * for that kind and switches nothing on yet.
 */
function Off({ busy, onBegin }: Pick<OwnStateProps, 'busy' | 'onBegin'>) {
  const styles = useThemedStyles(makeStyles);
  return (
    <>
      <Text style={styles.text}>{texts.off}</Text>
      {KINDS.map((kind) => (
        <Button
          key={kind}
          primary={kind === 'can_talk'}
          label={pl.people.kinds[kind]}
          busy={busy}
          onPress={() => onBegin(kind)}
        />
      ))}
    </>
  );
}

/**
 * Shared by the stale and the certain state. The line about a following meeting needs both a
 * clamped end and the meetings module: with the module off, a record that was clamped earlier
 * shows just its end time.
 */
function Until({ own, hasMeetings }: { own: OwnAvailability; hasMeetings: boolean }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View>
      <Text style={styles.strong}>{pl.people.kinds[own.kind]}</Text>
      <Text style={styles.text}>{texts.until(clockText(own.expiresAt))}</Text>
      {own.clampedBy && hasMeetings && (
        <Text style={styles.text}>{pl.people.meetings.thenMeeting}</Text>
      )}
    </View>
  );
}

/**
 * Two separate things are told here: visible is whether others see the member at this moment,
 * visibility is who may. A member can have chosen everyone and still be hidden, for instance
 * during a call. With automatic status AutoState tells the first, as it can name the reason.
 */
function Visible({ own }: { own: OwnAvailability }) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <View>
      {own.autoStatus ? (
        <AutoState own={own} />
      ) : (
        <LiveMessage
          kind={own.visible ? 'success' : 'warning'}
          text={own.visible ? texts.visible : texts.notVisible}
        />
      )}
      <Text style={styles.small}>
        {own.visibility === 'everyone' ? texts.visibilityEveryone : texts.visibilityMembers}
      </Text>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ text: bodyText(colors, fonts), strong: strongText(colors, fonts) });
