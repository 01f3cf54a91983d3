// The test control: a local port of its own, open only when asked for. Every call is a POST with a
// JSON map, but for "GET /calls", and answers JSON.
//
//   /reset    {seed?}                     a fresh world
//   /clock    {stopAt} | {advance} | {}   stops the clock at unix seconds, moves it on, lets it run
//   /account  {email, scenario?}          a new account of its own, as the scenario tells; answers
//                                         {userid}. The password is that of the demo accounts.
//   /change   {email, ...facts}           sets numbers, texts and flags of an account, such as credits
//   /purse    {email}                     what the account has and has ordered: {credits, tokens,
//                                         orders: [{offer, isPaid}]}
//   /settings {email, settings?, rules?}  changes single settings, and what single rules lead to, such
//                                         as {"view.likesyou": "likes.hidden"}; tells the client. The
//                                         entries of the rule file are in `service/world/Rules.ts`
//   /cards    {email, cards}              what sister apps show the account in explore; the names stand in
//                                         `sisterCards` of `service/world/members.ts`
//   /promos   {email, templates}          the inbox offers only these, each time it is read the next; the
//                                         names stand in `inboxPromos` of `service/world/members.ts`, and
//                                         [] brings back what fits the member
//   /relation {email, memberId, theirs?, mine?}
//                                         what a member has done towards the account and the other way
//                                         round: {vote: "YES" | "NO", isSuperLike, isBlocked,
//                                         givesPrivateAccess}, each of them optional
//   /judge    {email, verdict, photoId?}  the moderators move a photo, the avatar when none is named, to
//                                         "PROFILE", "PUBLIC" or "PRIVATE", or take it away: "REJECTED"
//   /device   {deviceId, scenario}        what a phone or browser hears before anybody signs in:
//                                         plain, retired, forced-update, offered-update, closed-country
//   /session  {email, end}                "token": the login token ends; "all": a new sign-in is needed
//   /link     {email}                     keys for a link that signs the account in: {lk, rk, auid}
//   /recovery {email}                     the code for a new password: {code}
//   /phone    {phoneNumber}               the last text message to that number: {code}
//   /chat     {email, frame}              sends a frame to the account's chat sockets
//   /message  {email, fromId, text, notice?, options?}
//                                         a member writes to the account, or sends a notice by its
//                                         number, such as 43 with {birthdayToday: true}
//   /live     {memberId, isOn}            a member starts or ends a live stream
//   /remove-stream {memberId}             the moderators end it
//   /cut      {email, memberId}           the account's connection to that member's room breaks
//   /room     {memberId, action, data}    tells everybody in the live room of that member
//   /room-address {email, memberId}       the address of that room for the account
//   /fail     {method, failure, times?, given?}
//                                         spoils the next calls of a method, those with the parameter
//                                         `given` if it is named; failure is one of
//                                         {kind: "code", code, reason?, data?}, {kind: "signedOut"},
//                                         {kind: "notDone"} (answers {success: false}),
//                                         {kind: "lost"} (on its way here),
//                                         and, once the call is done, {kind: "brokenJson"},
//                                         {kind: "drop"}, {kind: "errorPage"}
//   /hold     {method}                    keeps back the answer to the next call of a method
//   /held     {method}                    answers once that call is done and its answer kept back
//   /release  {method}                    lets the answer go
//   /line     {seed, delayMs, lost?} | {}  from now on each call of a member and each answer is late by
//                                         up to that time, and the share `lost` (0 to 1) of them gets
//                                         lost, here or on the way back. The same seed brings the same
//                                         luck; {} ends it
//   GET /calls                            the calls received since the last reset, without secrets

import { createServer, type Server } from "node:http";
import type { Failure } from "../api/Interference";
import { isMap } from "../api/parameters";
import { methodNamed } from "../methods";
import type * as Records from "../records";
import type { ServiceState } from "../ServiceState";
import { scenarios } from "../scenarios";
import { readBody, sendJson } from "../web/http";
import { addAccount } from "../world/createWorld";
import { type Account, inboxPromos, type Member, sisterCards } from "../world/members";
import type { Verdict } from "../world/Photos";

const BODY_BYTES_LIMIT = 2 ** 20;

const deviceScenarios: Record<string, Records.Config> = {
  plain: {},
  retired: { vanduWasSunsetted: true },
  "forced-update": { forceupdate: "1" },
  "offered-update": { latestbuild: 999_999_999 },
  "closed-country": { isSanctionedCountry: true },
};

const verdicts = ["PROFILE", "PUBLIC", "PRIVATE", "REJECTED"] as const satisfies Verdict[];

const failureKinds = ["code", "notDone", "signedOut", "lost", "brokenJson", "drop", "errorPage"];

type Sent = Record<string, unknown>;

function text(sent: Sent, name: string): string {
  const value = sent[name];
  if (typeof value !== "string") {
    throw new Error(`${name} is not a text`);
  }
  return value;
}

/** A mistyped method would never be called: its failure would wait in vain. */
function methodIn(sent: Sent): string {
  const name = text(sent, "method");
  if (!methodNamed(name)) {
    throw new Error(`No method is called ${name}`);
  }
  return name;
}

/** The names that were sent, all of which have to be among the known ones. */
function namesAmong<Name extends string>(known: readonly Name[], sent: unknown): Name[] {
  const names: unknown[] = Array.isArray(sent) ? sent : [];
  return names.map((name) => {
    const found = known.find((each) => each === name);
    if (!found) {
      throw new Error(`Nothing is called ${name}`);
    }
    return found;
  });
}

function isFailure(value: unknown): value is Failure {
  return isMap(value) && failureKinds.includes(String(value.kind));
}

function change(account: Account, facts: Sent): void {
  for (const [name, value] of Object.entries(facts)) {
    if (name === "email") {
      continue;
    }
    const old = (account as unknown as Sent)[name];
    if (typeof old !== typeof value || typeof value === "object") {
      throw new Error(`${name} can't be set to this`);
    }
    (account as unknown as Sent)[name] = value;
  }
}

const commands: Record<string, (state: ServiceState, sent: Sent) => unknown> = {
  "/reset": (state, { seed }) => state.reset(typeof seed === "string" ? seed : undefined),

  "/clock": ({ world }, { stopAt, advance }) => {
    if (typeof stopAt === "number") {
      world.clock.stopAt(stopAt);
    } else if (typeof advance === "number") {
      world.clock.advance(advance);
    } else {
      world.clock.run();
    }
    return { now: world.clock.now() };
  },

  "/account": ({ world }, sent) => {
    const email = text(sent, "email");
    const name = sent.scenario === undefined ? "member" : text(sent, "scenario");
    const scenario = scenarios.find((each) => each.name === name);
    if (!scenario) {
      throw new Error(`No scenario is called ${name}`);
    }
    return { userid: addAccount(world, scenario, { email, seed: email }).id };
  },

  "/change": (state, sent) => {
    change(accountOf(state, sent), sent);
  },

  "/purse": (state, sent) => {
    const account = accountOf(state, sent);
    const orders = state.world.orders.of(account).map(({ offer, payment }) => ({
      offer: offer.id,
      isPaid: payment !== null,
    }));
    return { credits: account.credits, tokens: account.tokens, orders };
  },

  "/settings": (state, sent) => {
    const account = accountOf(state, sent);
    const { settings = {}, rules = {} } = sent;
    if (!isMap(settings) || !isMap(rules)) {
      throw new Error("settings and rules are maps");
    }
    const actions = Object.keys(rules).map((ruleId) => [ruleId, text(rules, ruleId)]);
    account.settingsOfScenario = { ...account.settingsOfScenario, ...settings };
    account.rulesOfScenario = { ...account.rulesOfScenario, ...Object.fromEntries(actions) };
    state.world.chat.tell(account, "UPDATE_SETTINGS");
  },

  "/cards": (state, sent) => {
    accountOf(state, sent).sisterCards = namesAmong(sisterCards, sent.cards);
  },

  "/promos": (state, sent) => {
    accountOf(state, sent).promoTurns = namesAmong(inboxPromos, sent.templates);
  },

  "/relation": (state, sent) => {
    const account = accountOf(state, sent);
    const member = memberOf(state, sent.memberId);
    const { relations, clock } = state.world;
    for (const [from, to, facts] of [
      [member, account, sent.theirs],
      [account, member, sent.mine],
    ] as const) {
      if (isMap(facts)) {
        const time = facts.vote === undefined ? {} : { votedAt: clock.now() };
        relations.record(from, to, { ...stanceOf(facts), ...time });
      }
    }
    state.world.counterChanged(account, member);
  },

  "/judge": (state, sent) => {
    const account = accountOf(state, sent);
    const { photos } = state.world;
    const photo = photos.find(account, Number(sent.photoId ?? account.avatarId));
    const verdict = verdicts.find((each) => each === sent.verdict);
    if (!verdict) {
      throw new Error("No such verdict");
    }
    photos.judge(account, photo, verdict);
  },

  "/device": ({ world }, sent) => {
    const config = deviceScenarios[text(sent, "scenario")];
    if (!config) {
      throw new Error("No such scenario of a device");
    }
    world.deviceConfigs.set(text(sent, "deviceId"), config);
  },

  "/session": (state, sent) => {
    const { sessions } = state.world;
    if (sent.end === "all") {
      sessions.closeAll(accountOf(state, sent));
    } else {
      sessions.expireTokens(accountOf(state, sent));
    }
  },

  "/link": (state, sent) => {
    const account = accountOf(state, sent);
    return { ...state.world.sessions.keysForLink(account), auid: account.id };
  },

  "/recovery": (state, sent) => ({
    code: state.world.passKeys.issue(accountOf(state, sent), "recovery"),
  }),

  "/phone": ({ world }, sent) => {
    const check = world.phoneChecks.pending(text(sent, "phoneNumber"));
    if (!check) {
      throw new Error("No code was sent to this number");
    }
    return { code: check.code };
  },

  "/chat": (state, sent) =>
    state.world.chat.push(accountOf(state, sent), JSON.stringify(sent.frame)),

  "/message": (state, sent) => {
    const notice = Number(sent.notice ?? 0);
    const options = isMap(sent.options) ? sent.options : {};
    const draft = { text: text(sent, "text"), notice, options };
    const from = memberOf(state, sent.fromId);
    return { messageId: state.world.threads.send(from, accountOf(state, sent), draft).id };
  },

  "/live": (state, sent) => {
    const member = memberOf(state, sent.memberId);
    if (sent.isOn) {
      state.world.rooms.open(member);
    } else {
      state.world.rooms.closeRoom(member);
    }
  },

  "/remove-stream": (state, sent) =>
    state.world.rooms.removeStreamer(memberOf(state, sent.memberId)),

  "/cut": (state, sent) =>
    state.world.rooms.cut(accountOf(state, sent), memberOf(state, sent.memberId)),

  "/room": (state, sent) => {
    const data = isMap(sent.data) ? sent.data : {};
    state.world.rooms.tell(memberOf(state, sent.memberId), text(sent, "action"), data);
  },

  "/room-address": (state, sent) => ({
    address: state.world.rooms.address(accountOf(state, sent), memberOf(state, sent.memberId)),
  }),

  "/fail": ({ interference }, sent) => {
    if (!isFailure(sent.failure)) {
      throw new Error("No such failure");
    }
    const given = sent.given === undefined ? undefined : text(sent, "given");
    interference.failNext(methodIn(sent), sent.failure, Number(sent.times ?? 1), given);
  },

  "/line": ({ interference }, { seed, delayMs, lost = 0 }) => {
    const isBad = seed !== undefined;
    if (isBad && !(Number(delayMs) >= 0 && Number(lost) >= 0 && Number(lost) <= 1)) {
      throw new Error("No such line");
    }
    const line = { seed: String(seed), delayMs: Number(delayMs), lost: Number(lost) };
    interference.useLine(isBad ? line : null);
  },

  "/hold": ({ interference }, sent) => interference.hold(methodIn(sent)),
  "/held": ({ interference }, sent) => interference.heldAnswer(text(sent, "method")).isKept,
  "/release": ({ interference }, sent) => interference.heldAnswer(text(sent, "method")).release(),
};

function stanceOf(facts: Sent) {
  const { vote, ...flags } = facts;
  const known = ["isSuperLike", "isBlocked", "givesPrivateAccess"];
  const isFlag = ([name, value]: [string, unknown]) =>
    known.includes(name) && typeof value === "boolean";
  if (![undefined, "YES", "NO"].includes(vote as string) || !Object.entries(flags).every(isFlag)) {
    throw new Error("No such fact");
  }
  return vote === undefined ? flags : { ...flags, vote: vote as "YES" | "NO" };
}

function accountOf({ world }: ServiceState, sent: Sent): Account {
  const account = world.accountWithEmail(text(sent, "email"));
  if (!account) {
    throw new Error("No account has this address");
  }
  return account;
}

function memberOf({ world }: ServiceState, id: unknown): Member {
  const member = world.members.get(Number(id));
  if (!member) {
    throw new Error("No member has this id");
  }
  return member;
}

export function controlServer(state: ServiceState): Server {
  state.interference.watch();
  return createServer(async (request, response) => {
    try {
      // Any web page that is open on this machine could send commands.
      if (request.headers.origin !== undefined) {
        throw new Error("Not for web pages");
      }
      if (request.url === "/calls") {
        sendJson(response, state.interference.received());
        return;
      }
      const command = request.method === "POST" ? commands[request.url ?? ""] : undefined;
      if (!command) {
        throw new Error("No such command");
      }
      const body = (await readBody(request, BODY_BYTES_LIMIT)).toString();
      const sent: unknown = body === "" ? {} : JSON.parse(body);
      if (!isMap(sent)) {
        throw new Error("Send a map");
      }
      sendJson(response, (await command(state, sent)) ?? { success: true });
    } catch (error) {
      const reason = error instanceof Error ? error.message : "unknown error";
      sendJson(response, { success: false, reason }, 400);
    }
  });
}
