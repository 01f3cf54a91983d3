/*
 * Holds the whole state of the service in memory and wires its parts together. Most parts receive
 * the world itself and reach each other through it. People come in through `add`, which keeps two
 * indexes over the same objects: by id for everybody and by email for the accounts. Lookups, ages
 * and online states are then worked out from these indexes, the clock and the chat, and `stop`
 * ends what runs in the background.
 */
import type * as Records from "../records";
import { Activity } from "./Activity";
import { AddressBooks } from "./AddressBooks";
import { Agenda } from "./Agenda";
import { Attachments } from "./Attachments";
import { Boosts } from "./Boosts";
import { ChatLine } from "./ChatLine";
import { Clock } from "./Clock";
import { Crowd } from "./Crowd";
import { Discovery } from "./Discovery";
import { Etiquette } from "./Etiquette";
import { Gestures } from "./Gestures";
import { Limits } from "./Limits";
import { LivePartner } from "./LivePartner";
import { LiveRooms } from "./LiveRooms";
import { MessageBombs } from "./MessageBombs";
import { type Account, isAccount, type Member } from "./members";
import { type Credentials, type MemberFacts, newAccount, newMember } from "./newMembers";
import { Orders } from "./Orders";
import { Partners } from "./Partners";
import { PassKeys } from "./PassKeys";
import { PhoneChecks } from "./PhoneChecks";
import { PhotoAddresses } from "./PhotoAddresses";
import { Photos } from "./Photos";
import { Pictures } from "./Pictures";
import { Presents } from "./Presents";
import { Promotions } from "./Promotions";
import { QuestionRequests } from "./QuestionRequests";
import { Relations } from "./Relations";
import { Rules } from "./Rules";
import { Sessions } from "./Sessions";
import { Shop } from "./Shop";
import { Stories } from "./Stories";
import { welcome } from "./surroundings";
import { Threads } from "./Threads";

/**
 * An average year, leap days included, so an age changes within about a day of the birthday.
 */
const YEAR_SECONDS = 365.25 * 86_400;
const NEW_SECONDS = 7 * 86_400;

export interface Addresses {
  /** The address of the pages, the pictures and the API, such as "http://127.0.0.1:4600". */
  origin: string;
  chat: string;
  rooms: string;
  /**
   * The address of the paywalls: a site of its own, so that the app can tell their messages from
   * others.
   */
  shop: string;
}

/** Everybody and everything that the service knows. Each part keeps its own facts in order. */
export class World {
  /**
   * Keeps those who have left, too; `member` filters them out, but whoever reads the map directly
   * has to check `isDeleted`.
   */
  readonly members = new Map<number, Member>();
  readonly clock: Clock;
  readonly agenda: Agenda;
  readonly sessions: Sessions;
  readonly passKeys: PassKeys;
  readonly pictures: Pictures;
  /**
   * Initializers like this one run before the constructor body, when `clock`, `agenda`,
   * `sessions`, `passKeys` and `pictures` are still undefined. A part may store the world in its
   * constructor, but must not read these five there.
   */
  readonly limits = new Limits(this);
  readonly relations = new Relations(this);
  readonly threads = new Threads(this);
  readonly etiquette = new Etiquette(this);
  readonly attachments = new Attachments(this);
  readonly chat = new ChatLine(this);
  readonly partners = new Partners(this);
  readonly photos = new Photos(this);
  readonly phoneChecks = new PhoneChecks(this);
  readonly photoAddresses = new PhotoAddresses(this);
  readonly activity = new Activity(this);
  readonly rules = new Rules(this);
  readonly shop = new Shop(this);
  readonly orders = new Orders(this);
  readonly crowd = new Crowd(this);
  readonly discovery = new Discovery(this);
  readonly stories = new Stories(this);
  readonly gestures = new Gestures(this);
  readonly rooms = new LiveRooms(this);
  readonly promotions = new Promotions(this);
  readonly presents = new Presents(this);
  readonly boosts = new Boosts(this);
  readonly messageBombs = new MessageBombs(this);
  readonly questionRequests = new QuestionRequests(this);
  readonly addressBooks = new AddressBooks(this);
  readonly livePartner = new LivePartner();
  /** How the configuration differs for single phones or browsers. */
  readonly deviceConfigs = new Map<string, Records.Config>();
  /**
   * Keyed by `keyOf`. An address has to be changed through `setEmail`, because assigning `email`
   * directly would leave the account under its old key.
   */
  private readonly accountsByEmail = new Map<string, Account>();
  private lastMemberId = 2000;

  constructor(
    readonly addresses: Addresses,
    now: number | null = null,
  ) {
    // The clock comes first because the next three parts take it, and the sessions come before the
    // pass keys, which take both.
    this.clock = new Clock(now);
    this.agenda = new Agenda(this.clock);
    this.sessions = new Sessions(this.clock);
    this.passKeys = new PassKeys(this.clock, this.sessions);
    this.pictures = new Pictures(`${addresses.origin}/pictures`);
  }

  add<M extends Member>(member: M): M {
    this.members.set(member.id, member);
    // Keeps the counter at or above each id in use, so that the next one is free: after id 2500
    // comes 2501, while id 1001 leaves the counter at 2000.
    this.lastMemberId = Math.max(this.lastMemberId, member.id);
    // An account with an empty email is reachable by id only: `accounts` and the lookups by email
    // and phone don't find it.
    if (isAccount(member) && member.email) {
      this.accountsByEmail.set(keyOf(member.email), member);
    }
    return member;
  }

  /** Adds somebody whom nobody finds in search or explore. */
  addStranger(facts: Omit<MemberFacts, "id">): Member {
    const id = ++this.lastMemberId;
    return this.add(newMember(this.clock.now(), { ...facts, id, isListed: false }));
  }

  /** An account that nobody meets yet, because its registration isn't complete. */
  prepare(facts: Omit<MemberFacts, "id"> & { id?: number }, login: Credentials): Account {
    // A new id is used up even if the registration is never completed. A given id doesn't move the
    // counter until `add` sees it.
    const id = facts.id ?? ++this.lastMemberId;
    return newAccount(this.clock.now(), { ...facts, id }, login);
  }

  /** Lets a new member in and has the community say hello. */
  admit(account: Account): void {
    this.add(account);
    welcome(this, account);
  }

  /**
   * Compares the exact text, so the number must be written just as it was stored. Of several
   * accounts with one number, the first in the index wins.
   */
  accountWithPhone(phoneNumber: string): Account | null {
    return this.accounts().find((each) => each.phoneNumber === phoneNumber) ?? null;
  }

  accounts(): Account[] {
    return [...this.accountsByEmail.values()];
  }

  /** Null for ids that nobody has, and for members who have left. */
  member(id: number): Member | null {
    const member = this.members.get(id);
    return member && !member.isDeleted ? member : null;
  }

  accountWithEmail(email: string): Account | null {
    return this.accountsByEmail.get(keyOf(email)) ?? null;
  }

  setEmail(account: Account, email: string): void {
    // The old key must go before `email` changes, since it is derived from the old value. The
    // caller has to know that the new address is free: `set` would replace another account's
    // entry.
    this.accountsByEmail.delete(keyOf(account.email));
    account.email = email;
    this.accountsByEmail.set(keyOf(email), account);
  }

  /**
   * Needs a settled community: the cast hides that the result is undefined before the help desk
   * has been added.
   */
  get helpdesk(): Member {
    return [...this.members.values()].find(({ isHelpdesk }) => isHelpdesk) as Member;
  }

  ageOf(member: Pick<Member, "bornAt">): number {
    return Math.floor((this.clock.now() - member.bornAt) / YEAR_SECONDS);
  }

  isNew(member: Member): boolean {
    // Somebody who joined exactly seven days ago is no longer new.
    return member.joinedAt > this.clock.now() - NEW_SECONDS;
  }

  isOnline(member: Member): boolean {
    return member.isOnline || this.chat.isConnected(member);
  }

  /** Tells clients that a badge may have changed; they ask for the numbers. */
  counterChanged(...members: Member[]): void {
    for (const member of members) {
      this.chat.tell(member, "COUNTER_CHANGE");
    }
  }

  stop(): void {
    this.partners.stop();
    this.agenda.stop();
    this.chat.close();
    this.rooms.close();
  }
}

const keyOf = (email: string) => email.trim().toLowerCase();
