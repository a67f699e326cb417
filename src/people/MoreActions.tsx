import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextButton } from '@/frame/kit/TextButton';
import { spacing } from '@/frame/kit/theme';
import { BlockButton } from '@/moderation/blocks/BlockButton';
import { ReportButton } from '@/moderation/report/ReportButton';
import { pl } from '@/text/pl';
import type { AvatarValue } from './avatars/avatarValue';

const texts = pl.people.row;

interface MoreActionsProps {
  person: { personId: string; display: string; avatar?: AvatarValue };
  /** Set when a report is about the person's offer rather than the person. */
  offerId?: number;
  onBlocked: () => void;
  /** Stands before the report. */
  first?: ReactNode;
  last?: ReactNode;
}

/** What is seldom needed about a person of a list: folded, so that calling comes first. */
export function MoreActions({ person, offerId, onBlocked, first, last }: MoreActionsProps) {
  const [isUnfolded, setUnfolded] = useState(false);
  const { personId, display, avatar } = person;
  const offer = offerId && { subject: 'sponsor_offer' as const, subjectRef: String(offerId) };
  return (
    <>
      <TextButton
        label={isUnfolded ? texts.less : texts.more}
        accessibilityLabel={texts.moreA11y(display)}
        expanded={isUnfolded}
        onPress={() => setUnfolded(!isUnfolded)}
      />
      {isUnfolded && (
        <View style={layout.actions}>
          {first}
          <ReportButton personId={personId} name={display} {...offer} />
          {avatar?.kind === 'photo' && (
            <ReportButton personId={personId} subject="avatar" name={display} />
          )}
          <BlockButton
            personId={personId}
            name={display}
            onChange={(isBlocked) => {
              if (isBlocked) onBlocked();
            }}
          />
          {last}
        </View>
      )}
    </>
  );
}

const layout = StyleSheet.create({
  // The card's edge is near, for the frameless button that ends it folded.
  actions: { gap: spacing.sm, paddingBottom: spacing.sm },
});
