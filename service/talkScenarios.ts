/*
 * Defines accounts that open with a conversation already in a certain state. Most go through
 * `withNewcomer`, which adds a new member, points the start page at the conversation and then
 * hands both to the scenario's own `change` for messages, walls or likes. Those built on
 * `scenario` directly talk with somebody the world already has. Texts go in through `threads.add`,
 * and whole past talks through `writeTalk`.
 */
import { everyItem, tickets } from "./catalogue/everyItem";
import { noPhoto, type Scenario, type Stage, scenario } from "./scenario";
import type { Account, ChatGate, Member } from "./world/members";
import { read, writeTalk } from "./world/pastTalks";
import { noticeKinds } from "./world/Threads";

const MINUTE_SECONDS = 60;
const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
const LONG_TALK_MESSAGES = 10_000;

const conversationWith = ({ id }: Member) => `vandu://conversation?threadid=${id}`;

/** Adds somebody new for this conversation alone: no other account meets them. */
function newcomer({ world, me, cast }: Stage, facts: Partial<Member> = {}): Member {
  const { gender } = facts;
  // Takes the last of the others with the wanted gender, or simply the last when none is asked
  // for. The cast has to hold such a member.
  const double = cast.others.findLast((each) => !gender || each.gender === gender) as Member;
  // The order of the spreads matters: the double's own gate and manner are replaced by plain ones,
  // and `facts` replace those in turn. So a `chatGate` from `needsPremium` wins over the null.
  const other = world.addStranger({ ...double, chatGate: null, manner: "answers", ...facts });
  me.startPage = conversationWith(other);
  return other;
}

/** Opens with a conversation with somebody new. */
const withNewcomer = (
  name: string,
  note: string,
  {
    begin,
    facts,
    change,
  }: {
    begin?: (me: Account) => void;
    facts?: Partial<Member>;
    change?: (stage: Stage, other: Member) => void;
  } = {},
): Scenario =>
  scenario(name, `opens with ${note}`, {
    begin,
    // The newcomer has to exist first, since `change` writes to the conversation with them.
    change: (stage) => {
      const other = newcomer(stage, facts);
      change?.(stage, other);
    },
  });

/**
 * The conversation is named by `me` and `other` in this order whoever speaks; only `from` and `to`
 * change places.
 */
const say = ({ world, me }: Stage, other: Member, text: string, by: "me" | "other" = "other") => {
  const [from, to] = by === "me" ? [me, other] : [other, me];
  return world.threads.add(me, other, { text, from, to });
};

const behindWall = (stage: Stage, other: Member) => {
  say(stage, other, "Hello! Your profile made me smile :)\nWhat are you reading?");
  stage.world.threads.change(stage.me, other, { hasWall: true });
};

/**
 * Two accounts differ in `isEnabled` alone: true for the answer sent at once, false for the one to
 * look over. The spread keeps the account's other replies.
 */
const preparedNo = (isEnabled: boolean) => (me: Account) => {
  const message = "Thank you for writing. I don't think that we fit, and wish you all the best!";
  me.replies = { ...me.replies, notInterested: { isEnabled, message } };
};

/**
 * The gate is also part of the scenario's name, so "newuser" gives "chat-newuser", and renaming a
 * gate renames its account.
 */
const needsPremium = (
  gate: ChatGate,
  note: string,
  change?: (stage: Stage, other: Member) => void,
) =>
  withNewcomer(`chat-${gate}`, `somebody ${note}, to whom only premium members write first`, {
    facts: { chatGate: gate },
    change,
  });

/**
 * The vote goes from the account to the other member, and is dated a day back on the world's
 * clock.
 */
const likes = ({ world, me }: Stage, other: Member) =>
  world.relations.record(me, other, { vote: "YES", votedAt: world.clock.now() - DAY_SECONDS });

/** Accounts for states of a conversation that an ordinary account doesn't come upon by itself. */
export const talkScenarios: Scenario[] = [
  withNewcomer("chat-items", "one of everything that can stand in a conversation, from both", {
    begin: (me) => {
      // Lies far beyond any date the clock will show, so premium doesn't run out.
      me.premiumUntil = Number.MAX_SAFE_INTEGER;
    },
    facts: { firstName: "ليلى", gender: "FEMALE" },
    change: ({ world, me }, other) => {
      const pace = { stepSeconds: 4 * MINUTE_SECONDS, endedAgo: MINUTE_SECONDS };
      writeTalk(world, me, other, everyItem, pace);
      for (const message of world.threads.messages(me, other).slice(-2)) {
        message.isHighlighted = true;
      }
      // Comes last, when the whole talk has been written.
      read(world, me, other);
    },
  }),
  withNewcomer("chat-seen-once", "photos and a video that can be seen once", {
    change: ({ world, me }, other) => {
      const { threads, attachments, photos } = world;
      // Without an avatar, `evening.png` takes its place, both as the photo and as the thumbnail
      // of photo and video.
      const picture = photos.avatar(other)?.picture ?? "evening.png";
      const share = (by: "me" | "other", kind: "photo" | "video", caption: string) => {
        const [from, to] = by === "me" ? [me, other] : [other, me];
        const file = kind === "photo" ? picture : "evening.mp4";
        const looks = { kind, from, to, file, thumbnail: picture, caption, isExpiring: true };
        const attachment = attachments.add(looks);
        // The notice is made from the attachment, which therefore has to be added first.
        threads.add(me, other, { ...attachments.noticeOf(attachment), from, to });
        return attachment;
      };
      // `share` returns the attachment so that this one alone can be marked as seen.
      share("other", "photo", "You have seen this one").timesSeen = 1;
      share("me", "photo", "Only for you");
      share("other", "photo", "Look quickly!");
      share("other", "video", "And this is how it sounds");
    },
  }),
  scenario("chat-tickets", "opens with answers of the help desk, with links in them", {
    change: ({ world, me }) => {
      const { helpdesk, threads } = world;
      me.startPage = conversationWith(helpdesk);
      for (const text of tickets) {
        threads.add(me, helpdesk, { text, type: "TICKET", from: helpdesk, to: me });
      }
    },
  }),
  scenario("chat-super-like", "opens with a stranger's super-like of a photo, at the wall", {
    change: ({ world, me, cast }) => {
      // Takes the first super-liker of the cast, which must not be empty.
      const other = cast.superLikers[0] as Member;
      me.startPage = conversationWith(other);
      const superLike = { by: "other", text: "", notice: "photoSuperLike" } as const;
      // There is a single item, so no step between items is needed.
      writeTalk(world, me, other, [superLike], { stepSeconds: 0, endedAgo: HOUR_SECONDS });
      world.threads.change(me, other, { hasWall: true });
    },
  }),
  withNewcomer("chat-prepared-no", "a stranger at the wall, and a prepared answer sent at once", {
    begin: preparedNo(true),
    change: behindWall,
  }),
  withNewcomer("chat-drafted-no", "a stranger at the wall, and a prepared answer to look over", {
    begin: preparedNo(false),
    change: behindWall,
  }),
  withNewcomer("chat-first-words", "somebody to whom nobody has written yet"),
  withNewcomer("chat-awaits-answer", "somebody who has to answer before she can write more", {
    change: (stage, other) => {
      // Both messages go from the account, and nothing from the other follows them.
      say(stage, other, "Hello! Is that your boat?", "me");
      say(stage, other, "I have always wanted to sail.", "me");
    },
  }),
  withNewcomer("chat-birthday", "somebody's birthday, and with the gifts", {
    change: (stage, other) => {
      const { world, me } = stage;
      say(stage, other, "See you tomorrow!");
      const birthday = { notice: noticeKinds.birthday, options: { birthdayToday: true } };
      world.threads.add(me, other, { ...birthday, from: other, to: me });
    },
  }),
  withNewcomer("chat-long", "10,000 messages", {
    change: ({ world, me }, other) => {
      const now = world.clock.now();
      for (let number = 1; number <= LONG_TALK_MESSAGES; number++) {
        // Every third message is the other's: 3, 6 and so on up to 9,999. The last, 10,000, is the
        // account's own.
        const [from, to] = number % 3 === 0 ? [other, me] : [me, other];
        // Messages lie an hour apart and end now: number 1 is 9,999 hours old, and number 10,000
        // has the present time. Counting upwards adds them from oldest to newest.
        const at = now - (LONG_TALK_MESSAGES - number) * HOUR_SECONDS;
        world.threads.add(me, other, { text: `Message ${number}`, from, to, at });
      }
      read(world, me, other);
    },
  }),

  withNewcomer("chat-no-photo", "somebody to whom she can write once she has a photo", {
    begin: noPhoto,
  }),
  withNewcomer("chat-limit", "somebody new, when no messages are left today", {
    begin: (me) => {
      me.messageLimit = 0;
    },
  }),
  needsPremium("newuser", "who has just joined"),
  needsPremium("agematch", "who looks for another age"),
  needsPremium("locationmatch", "who looks elsewhere"),
  needsPremium("gendermatch", "who looks for others"),
  needsPremium("onewaymatch", "whom she likes", likes),
  needsPremium("contactpopular", "whom many write to"),
  needsPremium("contactmorepeople", "after many others"),
];
