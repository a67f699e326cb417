import {
  buildMeetingsCopy,
  type FavoriteMeeting,
  isOlderThanCopy,
  type MeetingsCopy,
  type MeetingsOffer,
  restrictCopy,
} from '@/reminders/records/favoriteMeeting';
import type { EngineStore } from './EngineStore';
import type { Pass } from './Pass';

/** Keeps the favourites' dates in step with what the meeting directory offers. */
export class MeetingDates {
  private latest: MeetingsOffer | null = null;
  /** Accepted, but not yet part of the stored copy. */
  private pending: MeetingsOffer | null = null;

  constructor(private readonly store: EngineStore) {}

  offer(offer: MeetingsOffer) {
    const { pending, latest } = this;
    const newest = pending && pending.checkedAt >= (latest?.checkedAt ?? 0) ? pending : latest;
    if (!isOlderThanCopy(offer, newest)) this.pending = offer;
  }

  /** Undefined when the store fails. */
  async sync(pass: Pass) {
    const { pending } = this;
    const read = await pass.step(() => this.read());
    if (!read) return undefined;
    const { favorites, stored, wanted, latest } = read;
    this.latest = latest;
    if (wanted && JSON.stringify(wanted) !== JSON.stringify(stored)) {
      const saved = await pass.step(async () => {
        await this.store.meetingsCopy.save(wanted);
        return true;
      });
      if (!saved) return { favorites, copy: wanted };
    }
    // A newer offer may have come meanwhile; it has its own turn.
    if (this.pending === pending) this.pending = null;
    return { favorites, copy: wanted };
  }

  /** As they would be after `sync`, which this leaves to others. */
  async current(): Promise<MeetingsCopy | null> {
    return (await this.read()).wanted;
  }

  private async read() {
    const [favorites, stored] = await Promise.all([
      this.store.favorites.load(),
      this.store.meetingsCopy.load(),
    ]);
    const latest = this.latestAfter(stored);
    return { favorites, stored, latest, wanted: copyFor(favorites, latest, stored) };
  }

  private latestAfter(stored: MeetingsCopy | null): MeetingsOffer | null {
    const { pending } = this;
    if (!pending || isOlderThanCopy(pending, stored)) return this.latest;
    const isSame = stored !== null && stored.etag === pending.etag;
    return isSame
      ? { ...pending, checkedAt: Math.max(pending.checkedAt, stored.checkedAt) }
      : pending;
  }
}

function copyFor(
  favorites: readonly FavoriteMeeting[],
  latest: MeetingsOffer | null,
  stored: MeetingsCopy | null,
): MeetingsCopy | null {
  if (latest) return buildMeetingsCopy(latest.index, favorites, latest);
  return stored && restrictCopy(stored, favorites);
}
