/*
 * Lays out a proposal for the reviewer: the group's facts first, then a card for each slot in the
 * order given. Optional facts are left out when they are null or empty, so that no label stands
 * without a value. Nothing is loaded or changed here.
 */
import { pl } from '@/text/pl';
import { displayDate } from '../../../kit/dateTexts';
import { Body, Card, CardTitle, Heading, Lines } from '../../../kit/PanelTexts';
import type { MeetingProposal, ProposalSlot } from '../../records/proposals';

const { review: texts, slot: slotTexts } = pl.meetingPanel;
const { forms } = pl.meetings;

/** All that the proposer has told. */
export function ProposalDetails({ proposal }: { proposal: MeetingProposal }) {
  const { group, proposer, note_for_reviewer, slots } = proposal;
  return (
    <>
      <Heading>{group.name}</Heading>
      <Body>{[group.fellowship, group.region?.name].filter(Boolean).join(', ')}</Body>
      {proposer && <Body>{texts.proposer(proposer)}</Body>}
      {group.email !== '' && <Body>{texts.email(group.email)}</Body>}
      {group.description !== '' && <Body>{texts.description(group.description)}</Body>}
      {group.founded_on && <Body>{texts.foundedOn(displayDate(group.founded_on))}</Body>}
      {note_for_reviewer !== '' && <Body>{texts.note(note_for_reviewer)}</Body>}
      <Heading level={2}>{texts.slotsHeading}</Heading>
      {slots.map((slot, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a proposal's slots have nothing but their place
        <SlotCard key={index} slot={slot} />
      ))}
    </>
  );
}

function SlotCard({ slot }: { slot: ProposalSlot }) {
  // Only the first five characters of start_time are shown: "18:30:00" reads 18:30.
  const { recurrence_text, start_time, form, location, access } = slot;
  // Either part may be missing: with only a city, the place is that city without a comma; with
  // neither, it is empty and drops out below.
  const place = [location?.address, location?.city].filter(Boolean).join(', ');
  // Of the access data only the link's host is shown; for the meeting id, passcode and phone just
  // the fact that they are set.
  const facts = [
    place && texts.place(place),
    access?.join_url_host && texts.accessLink(access.join_url_host),
    access?.has_meeting_id && texts.accessSet(slotTexts.meetingId),
    access?.has_passcode && texts.accessSet(slotTexts.passcode),
    access?.has_contact_phone && texts.accessSet(slotTexts.contactPhone),
  ].filter((fact) => typeof fact === 'string' && fact !== '') as string[];
  return (
    <Card>
      <CardTitle>{texts.slotLine(recurrence_text, start_time.slice(0, 5), forms[form])}</CardTitle>
      {facts.length > 0 && <Lines lines={facts} />}
    </Card>
  );
}
