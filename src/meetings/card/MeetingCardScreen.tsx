/*
 * Turns the slot and occurrence ids of the route into a meeting card, or into a screen that
 * explains why there is none. MeetingCardScreen settles the app version and the state of the
 * meetings view first, so CardBody works only with a ready view. CardBody then builds the model:
 * without one it looks for a notice, and with one it still checks that the requested date exists
 * before handing over to MeetingCard.
 */
import { useState } from 'react';
import { Text } from '@/device/text';
import { useVersionStatus } from '@/frame/config/ConfigProvider';
import { UpdateRequiredScreen } from '@/frame/config/UpdateRequiredScreen';
import { idParameter } from '@/frame/encoding/idParameter';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { MissingSetScreen } from '@/frame/storage/publicSet/MissingSetMessage';
import { pl } from '@/text/pl';
import { noticeModel } from '../favorites/noticeModel';
import { type ReadyMeetings, useMeetingsView } from '../view/useMeetingsView';
import { cardModel, occurrenceMissing } from './cardModel';
import { MeetingCard } from './MeetingCard';
import { NoticeCard } from './NoticeCard';

export function MeetingCardScreen() {
  const { slotId, occurrence } = useRouteParameters();
  const { updateRequired } = useVersionStatus();
  const view = useMeetingsView();
  if (updateRequired) return <UpdateRequiredScreen />;
  if (view.kind !== 'ready') return <MissingSetScreen view={view} texts={pl.meetings} />;
  // A slot id that can't be read becomes NaN, so the lookup ends in the "not found" text. An
  // occurrence id that can't be read stays null, which means the slot's next date.
  return (
    <CardBody
      view={view}
      slotId={idParameter(slotId) ?? Number.NaN}
      occurrenceId={idParameter(occurrence)}
    />
  );
}

interface CardBodyProps {
  view: ReadyMeetings;
  slotId: number;
  occurrenceId: number | null;
}

function CardBody({ view, slotId, occurrenceId: asked }: CardBodyProps) {
  const styles = useThemedStyles(makeFormStyles);
  const [showsNearest, setShowsNearest] = useState(false);
  const { index, nowMs, deviceZone } = view;
  // The route keeps the old id after the button is pressed, so the id is dropped here for both
  // cardModel and occurrenceMissing.
  const occurrenceId = showsNearest ? null : asked;
  const model = cardModel(index, { slotId, occurrenceId, nowMs, deviceZone });
  if (!model) {
    const notice = noticeModel(index, slotId);
    if (notice) return <NoticeCard {...notice} />;
    return (
      <FormScreen>
        <Text style={styles.text}>{pl.meetings.card.notFound}</Text>
      </FormScreen>
    );
  }
  // cardModel falls back to the next date when the requested one is gone. Without this check the
  // member would see a different date unannounced.
  if (occurrenceMissing(index, { slotId, occurrenceId })) {
    return (
      <FormScreen>
        <Text role="heading" style={styles.heading}>
          {model.group.name}
        </Text>
        <Text style={styles.text}>{pl.meetings.card.occurrenceGone}</Text>
        <Button
          primary
          label={pl.meetings.card.showNearest}
          onPress={() => setShowsNearest(true)}
        />
      </FormScreen>
    );
  }
  return <MeetingCard model={model} view={view} />;
}
