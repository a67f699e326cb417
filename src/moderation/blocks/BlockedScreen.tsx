/*
 * Lists the people the member has blocked, each with the date and a button to take the block back.
 * The list is loaded once the member screen shows its content. After a successful unblock the row
 * is removed locally, so it goes at once, and the list is then loaded again to match the server.
 * One action is shared by the rows, so a running call makes each button busy.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { useLoaded } from '@/frame/kit/useLoaded';
import { formatDate } from '@/frame/time/formatDate';
import { getModerationService } from '@/services';
import { pl } from '@/text/pl';
import { ListIntro } from '../ListIntro';
import { MemberScreen } from '../MemberScreen';

const texts = pl.moderation.blocked;

/** Whom the member blocks, with a way to take each block back. */
export function BlockedScreen() {
  return (
    <MemberScreen>
      <BlockedList />
    </MemberScreen>
  );
}

function BlockedList() {
  const styles = useThemedStyles(makeFormStyles);
  const { blocks, unblock } = getModerationService();
  const list = useLoaded(blocks);
  const { isBusy, run } = useAction();
  const [wasUnblocked, setUnblocked] = useState(false);

  const takeBack = (personId: string) =>
    run(async () => {
      // Takes away the message of an earlier success, which would otherwise stand beside a failure
      // of this call.
      setUnblocked(false);
      const result = await unblock(personId);
      // The failure is put into the list's own state, which also brings up the reload button at
      // the bottom.
      if (result.kind === 'failed') return list.setFailure(result.reason);
      setUnblocked(true);
      // If the data is null by now there is nothing to filter, and the list becomes empty until
      // the reload answers.
      list.replace(list.data?.filter((item) => item.personId !== personId) ?? []);
      list.reload();
    });
  return (
    <>
      <ListIntro texts={texts} list={list}>
        <LiveMessage
          kind="info"
          style={styles.small}
          text={wasUnblocked ? pl.moderation.block.unblocked : null}
        />
      </ListIntro>
      {list.data?.map(({ personId, display, createdAt }) => {
        // The server sends an empty string for a person without a name, which `??` would let
        // through. The fallback also serves the screen reader label.
        const name = display || texts.noName;
        return (
          <View key={personId} style={styles.card}>
            <Text style={styles.text}>{name}</Text>
            <Text style={styles.small}>{texts.since(formatDate(createdAt))}</Text>
            <Button
              label={pl.moderation.block.unblock}
              accessibilityLabel={pl.moderation.block.unblockA11y(name)}
              busy={isBusy}
              onPress={() => takeBack(personId)}
            />
          </View>
        );
      })}
      {list.failure && <Button label={texts.reload} onPress={list.reload} />}
    </>
  );
}
