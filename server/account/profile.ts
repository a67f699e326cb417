/*
 * Reads and saves the profile that a member shows to others. A save passes the consents first,
 * then each field, and only then replaces the whole profile, so a refused form changes nothing.
 * The first name and a numeric tag together tell members apart; tagFor picks the tag from the
 * profiles of all accounts.
 */
import * as v from 'valibot';
import { Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { countUse, DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { cities } from '../worlds/cities';
import { fellowships } from '../worlds/fellowships';
import { accounts } from './accounts';
import { owedConsents } from './consents';
import type { Account, Profile } from './records';
import { signedIn } from './sessions';

/**
 * The lookahead limits the length to 2 to 30 characters, and the first must be a letter: "Jo"
 * passes, "J" and "-Jo" don't.
 */
const FIRST_NAME = /^(?=.{2,30}$)\p{L}[\p{L} '-]*$/u;
const LAST_TAG = 9999;

const profileForm = v.object({
  first_name: v.string(),
  city: v.string(),
  fellowships: v.array(v.string()),
  show_city: v.boolean(),
  show_fellowships: v.boolean(),
});

export const profileEndpoints = endpoints({
  'GET /api/account/profile': (call) => profileView(signedIn(call).account),

  'PUT /api/account/profile': (call) => {
    const { world } = call;
    const { account } = signedIn(call);
    const form = read(call, profileForm);
    refuseWithoutConsents(world, account);
    const firstName = form.first_name.trim();
    if (!FIRST_NAME.test(firstName)) throw new Refusal(400, 'invalid_first_name');
    // An empty city passes, so a member may leave it out.
    if (form.city && !cityOf(form.city)) throw new Refusal(400, 'invalid_city');
    const known = fellowships.map(({ code }) => code);
    if (!form.fellowships.every((code) => known.includes(code))) {
      throw new Refusal(400, 'invalid_fellowships');
    }
    account.profile = {
      firstName,
      cityCode: form.city,
      fellowships: [...new Set(form.fellowships)],
      showCity: form.show_city,
      showFellowships: form.show_fellowships,
      tag: tagFor(world, account, firstName),
    };
    return profileView(account);
  },
});

function refuseWithoutConsents(world: World, account: Account) {
  const owed = owedConsents(world, account);
  if (owed.length === 0) return;
  // Any earlier entry of a kind counts, whatever its version. If terms and privacy are owed and
  // only terms has an entry, the answer is consents_required; with entries for both it is
  // consents_outdated.
  const acceptedBefore = owed.every(({ kind }) =>
    account.consents.some((entry) => entry.kind === kind),
  );
  throw new Refusal(409, acceptedBefore ? 'consents_outdated' : 'consents_required');
}

/** Tells people of one name apart. It stays with its owner until the name changes. */
function tagFor(world: World, account: Account, firstName: string): string {
  if (account.profile?.firstName === firstName) return account.profile.tag;
  const taken = new Set(
    accounts(world)
      .filter(({ profile }) => profile?.firstName === firstName)
      .map(({ profile }) => profile?.tag),
  );
  let tag = 1000;
  // Takes the lowest free number: with 1000 and 1002 in use, it gives 1001. When 1000 to 9999 are
  // all taken, the loop stops at 10000 and the name is refused.
  while (taken.has(String(tag))) tag += 1;
  if (tag > LAST_TAG) throw new Refusal(409, 'tag_space_exhausted');
  // Reached only when a new name gets a tag, so saves that keep the name don't use up the ten a
  // day.
  countUse(world, `names of ${account.id}`, { times: 10, withinMs: DAY_MS });
  return String(tag);
}

const EMPTY: Profile = {
  firstName: '',
  cityCode: '',
  fellowships: [],
  showCity: true,
  showFellowships: true,
  tag: '',
};

export function profileView(account: Account) {
  const profile = account.profile ?? EMPTY;
  return {
    exists: account.profile !== null,
    first_name: profile.firstName,
    city: cityOf(profile.cityCode) ?? null,
    fellowships: profile.fellowships,
    show_city: profile.showCity,
    show_fellowships: profile.showFellowships,
    tag: profile.tag,
    display_name: displayName(profile),
    available_fellowships: fellowships,
  };
}

export const cityOf = (code: string) => cities.find((city) => city.code === code);

export function displayName(profile: Profile): string {
  const city = profile.showCity && cityOf(profile.cityCode)?.name;
  // Sorted, so the order of choosing doesn't show: AH and AA read "AA|AH". Hidden or empty parts
  // drop out below together with their separator.
  const fellowships = profile.showFellowships && profile.fellowships.toSorted().join('|');
  return [profile.firstName, city, fellowships].filter(Boolean).join(' · ');
}
