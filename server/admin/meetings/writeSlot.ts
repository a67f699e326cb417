/*
 * Builds and edits the meeting slots held in the world's directory. Adding a slot fills in
 * defaults, then sends the same form through the edit path, so access and location follow one set
 * of rules in both cases. The new slot joins the directory once that has succeeded.
 */
import { countries } from '../../meetings/countries';
import { directoryOf } from '../../meetings/directory';
import type { Access, Directory, Group, Location, Slot } from '../../meetings/records';
import type { World } from '../../world';
import type { ProposedSlot, SlotChanges } from './slotForm';

const WARSAW = 'Europe/Warsaw';
const NO_ACCESS: Access = { join_url: '', meeting_id: '', passcode: '', contact_phone: '' };

export function addSlot(world: World, group: Group, form: ProposedSlot & SlotChanges): Slot {
  const directory = directoryOf(world);
  const { location: _, access, ...given } = form;
  const slot: Slot = {
    id: nextId(directory.slots),
    group_id: group.id,
    location_id: null,
    timezone: directory.slots.find(({ group_id }) => group_id === group.id)?.timezone ?? WARSAW,
    status: 'active',
    status_note: '',
    access: null,
    exceptions: [],
    ...given,
  };
  changeSlot(world, slot, form);
  directory.slots.push(slot);
  return slot;
}

export function changeSlot(world: World, slot: Slot, changes: SlotChanges) {
  const directory = directoryOf(world);
  const { location, access, ...given } = changes;
  Object.assign(slot, given);
  if (access) {
    // Later layers win, so a partial change keeps the stored fields it doesn't name. Once all
    // values are empty, null is stored instead.
    const changed = { ...NO_ACCESS, ...slot.access, ...access };
    slot.access = Object.values(changed).some(Boolean) ? changed : null;
  }
  // Tests the form after the assign above, so a switch to online drops the location even if the
  // changes carry one.
  if (slot.form === 'online') slot.location_id = null;
  else if (location) placeSlot(directory, slot, location);
}

/** Another slot that meets at the same place stays where it is. */
function placeSlot(directory: Directory, slot: Slot, given: NonNullable<SlotChanges['location']>) {
  const { locations, slots } = directory;
  const current = locations.find(({ id }) => id === slot.location_id);
  // Coordinates belong to a city and address; when either changes they go back to null.
  const isSamePoint = current?.city === given.city && current.address === given.address;
  const place: Location = {
    ...given,
    id: current?.id ?? nextId(locations),
    latitude: isSamePoint ? current.latitude : null,
    longitude: isSamePoint ? current.longitude : null,
  };
  const isShared = slots.some(
    ({ id, location_id }) => id !== slot.id && location_id === slot.location_id,
  );
  if (current && !isShared) {
    Object.assign(current, place);
  } else {
    place.id = nextId(locations);
    locations.push(place);
  }
  slot.location_id = place.id;
  const country = countries.find(({ code }) => code === given.country);
  // In a country with several zones, the slot keeps its own zone as long as the country stays the
  // same.
  if (country?.singleZone || current?.country !== given.country) {
    slot.timezone = country?.timezone ?? slot.timezone;
  }
}

/**
 * Ids 3 and 7 give 8, so gaps aren't refilled. Expects at least one record.
 */
export const nextId = (records: { id: number }[]) => Math.max(...records.map(({ id }) => id)) + 1;
