import type {
  Account,
  City,
  ConsentDocument,
  Fellowship,
  PhoneChallenge,
  Session,
  Ticket,
} from './account/records';
import type { RemoteConfig } from './frame/config';
import type { ReceivedFeedback } from './frame/feedback';
import { Orders } from './http/Orders';

/** Someone who already has an account, with what is needed to sign in as them. */
export interface Member {
  name: string;
  about: string;
  phone: string;
  pin: string;
  recoveryCode: string;
}

export interface StartingData {
  config: RemoteConfig;
  members: Member[];
  accounts: Account[];
  consentDocuments: ConsentDocument[];
  cities: City[];
  fellowships: Fellowship[];
}

/** All that one server knows, in memory: it begins with its starting data and ends with it. */
export class World {
  readonly orders = new Orders();
  clockAheadMs = 0;

  config: RemoteConfig;
  readonly members: Member[];
  accounts: Account[];
  readonly consentDocuments: ConsentDocument[];
  readonly cities: City[];
  readonly fellowships: Fellowship[];

  readonly feedback: ReceivedFeedback[] = [];
  readonly challenges: PhoneChallenge[] = [];
  readonly tickets: Ticket[] = [];
  sessions: Session[] = [];
  /** When an account was deleted, by the identifier that the phone gave to its request. */
  readonly deletions = new Map<string, number>();
  /** When things of which there may be only so many were done. */
  readonly uses = new Map<string, number[]>();

  constructor(start: StartingData) {
    this.config = start.config;
    this.members = start.members;
    this.accounts = start.accounts;
    this.consentDocuments = start.consentDocuments;
    this.cities = start.cities;
    this.fellowships = start.fellowships;
  }

  now() {
    return Date.now() + this.clockAheadMs;
  }
}
