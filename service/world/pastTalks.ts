/*
 * Writes conversations that look as if they had happened earlier, by adding messages with past
 * times to the world's threads. Two functions do the writing: talk alternates plain lines between
 * two people, while writeTalk follows a script that names the speaker and may turn a line into a
 * notice. Neither touches the read marks, so callers follow up with read where messages count as
 * seen. That has to happen after the lines are in, because the mark is taken from the last
 * message. makeThreads and makeTalks combine these steps into whole inboxes.
 */
import { sharedQuestionRecord } from "../answers/questions";
import { gifts } from "../catalogue/gifts";
import { longTalk, type TalkLine, type TalkNotice } from "../catalogue/longTalk";
import type { Question } from "../catalogue/questions";
import { stickerPacks } from "../catalogue/stickers";
import { dialogues, openers } from "../catalogue/talk";
import type { Account, Member } from "./members";
import { Questions } from "./Questions";
import type { Random } from "./Random";
import type { Cast } from "./surroundings";
import { type Draft, noticeKinds } from "./Threads";
import type { World } from "./World";

const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
const THREADS = 30;
const UNREAD_THREADS = 3;
const TALKS_WITH_NEWS = 40;
const SECONDS_BETWEEN_LINES = 240;
const LONG_TALK_STEP_SECONDS = 4 * HOUR_SECONDS;
const LONG_TALK_ENDED_AGO = 2 * HOUR_SECONDS;

/**
 * Looks a gift up by its picture and falls back to id 1 when the catalogue has none with that
 * picture.
 */
const giftOf = (picture: string) => gifts.find((each) => each.picture === picture)?.id ?? 1;

/** Writes a past conversation that ended `endedAgo` seconds ago; the other member speaks first. */
function talk(world: World, me: Account, other: Member, lines: string[], endedAgo: number): void {
  const end = world.clock.now() - endedAgo;
  lines.forEach((text, index) => {
    const [from, to] = index % 2 === 0 ? [other, me] : [me, other];
    // Counts back from the end, so the last line falls exactly on it. Three lines that ended 3600
    // seconds ago stand at 4080, 3840 and 3600 seconds before now.
    const at = end - (lines.length - 1 - index) * SECONDS_BETWEEN_LINES;
    world.threads.add(me, other, { text, from, to, at });
  });
}

/** Both have read everything. With `isLastUnread`, `me` hasn't read the last message. */
export function read(world: World, me: Account, other: Member, isLastUnread = false): void {
  // With a single message the slice has one element, which lands in beforeLast and leaves last
  // undefined; hence the fallback in the next line. An empty thread gives 0.
  const [beforeLast, last] = world.threads.messages(me, other).slice(-2);
  const readTo = (last ?? beforeLast)?.id ?? 0;
  world.threads.change(other, me, { readTo });
  // The mark is the id up to which somebody has read. If the last id is 8, the other member gets 8
  // and an unread end gives me 7, so message 8 lies beyond my mark.
  world.threads.change(me, other, { readTo: isLastUnread ? readTo - 1 : readTo });
}

/** Questions that both have answered for everybody to see. */
export const answersToTalkAbout = (one: Member, other: Member): Question[] =>
  Questions.common(one, other).filter(({ id }) =>
    [one, other].every(({ answers }) => answers.get(id)?.isPrivate === false),
  );

/** The notice that belongs to a line of a past conversation. */
function noticeDraft(
  world: World,
  me: Account,
  other: Member,
  { by, text }: TalkLine,
  notice: TalkNotice,
): Draft {
  const [from, to] = by === "me" ? [me, other] : [other, me];
  // The photo notices are about the avatar of whoever receives the line. Without an avatar the id
  // becomes "0" and the address stays empty.
  const photo = world.photos.avatar(to);
  const photoOptions = {
    photoID: String(photo?.id ?? 0),
    photoUrlMedium: photo ? world.pictures.smallerUrl("small", photo.picture) : "",
  };
  const draft = (kind: number, options: Record<string, unknown> = {}): Draft => ({
    text,
    notice: kind,
    options,
  });
  switch (notice) {
    case "photo":
    case "video": {
      // A public photo is preferred, then whichever comes first. A sender without photos can't
      // share one, so a "photo" line turns into the video below.
      const shared = from.photos.find(({ type }) => type === "PUBLIC") ?? from.photos[0];
      const isPhoto = notice === "photo" && shared !== undefined;
      const attachment = world.attachments.add({
        kind: isPhoto ? "photo" : "video",
        from,
        to,
        file: isPhoto ? shared.picture : "evening.mp4",
        thumbnail: isPhoto ? shared.picture : "evening.png",
        caption: text,
        isExpiring: false,
      });
      return world.attachments.noticeOf(attachment);
    }
    case "gift": {
      const id = giftOf(by === "me" ? "gift-birthday-cake.png" : "gift-teddy-bear.png");
      return draft(noticeKinds.gift, { gift: { id: String(id) }, message: text });
    }
    case "sticker": {
      const [pack] = stickerPacks;
      return draft(noticeKinds.sticker, {
        sticker: { id: String(pack?.stickers.at(-1)?.id), packId: String(pack?.id) },
      });
    }
    case "question": {
      // Takes the first question that both have answered publicly. If there is none, the line
      // stays in the talk as plain text without a notice.
      const [question] = answersToTalkAbout(other, me);
      return question
        ? draft(noticeKinds.question, {
            question: sharedQuestionRecord(from, to, question, to),
            message: text,
          })
        : { text };
    }
    case "photoComment":
      return draft(noticeKinds.photoComment, { ...photoOptions, message: text });
    case "photoLike":
    case "photoSuperLike":
      return draft(noticeKinds[notice], photoOptions);
    case "birthday":
      return draft(noticeKinds.birthday, { birthdayToday: false });
    default:
      return draft(noticeKinds[notice], { message: text });
  }
}

/** Writes a past in which notices stand between the words. */
export function writeTalk(
  world: World,
  me: Account,
  other: Member,
  lines: readonly TalkLine[],
  { stepSeconds, endedAgo }: { stepSeconds: number; endedAgo: number },
): void {
  const end = world.clock.now() - endedAgo;
  lines.forEach((line, index) => {
    // The same counting back as in talk, with a step the caller picks: three lines at 4 hours that
    // ended 2 hours ago stand at 10, 6 and 2 hours. A step of 0 puts all lines at one moment.
    const at = end - (lines.length - 1 - index) * stepSeconds;
    const [from, to] = line.by === "me" ? [me, other] : [other, me];
    const draft = line.notice
      ? noticeDraft(world, me, other, line, line.notice)
      : { text: line.text };
    // A match is nobody's message, so it has neither sender nor receiver. These fields follow the
    // spread draft and therefore win over what it may hold.
    const isOfBoth = line.notice === "match";
    world.threads.add(me, other, {
      ...draft,
      at,
      from: isOfBoth ? null : from,
      to: isOfBoth ? null : to,
    });
  });
}

/** Fills the inbox of a new account. */
export function makeThreads(world: World, me: Account, random: Random, cast: Cast): void {
  const { threads } = world;
  const { heldBack, stranger, favourite, archived, filteredOut, oldFriend, confidant } = cast;
  writeTalk(world, me, oldFriend, longTalk, {
    stepSeconds: LONG_TALK_STEP_SECONDS,
    endedAgo: LONG_TALK_ENDED_AGO,
  });
  read(world, me, oldFriend);

  const [hello, secondHello, ...hellos] = random.shuffle(openers) as [string, string];
  talk(world, me, heldBack, [hello], 3 * HOUR_SECONDS);
  // Read before my own message is added, so both marks stop at the hello and the held message
  // comes after them.
  read(world, me, heldBack);
  const mine = { text: "Hello! I liked what you wrote about yourself.", from: me, to: heldBack };
  threads.hold(
    threads.add(me, heldBack, { ...mine, at: world.clock.now() - 60 }),
    6 * HOUR_SECONDS,
  );

  talk(world, me, stranger, [secondHello], HOUR_SECONDS);
  threads.change(me, stranger, { hasWall: true });

  const past = [favourite, archived, filteredOut, confidant, ...cast.matches, ...cast.others];
  const talks = random.shuffle(dialogues);
  let unread = 0;
  // At most 25 people get a talk here, ended 5, 10, 15 hours ago and so on. Indexes 4, 9, 14, 19
  // and 24 hold a lone opener, so 23 is the highest index looked up in the dialogues, and a full
  // list needs at least 24 of them.
  past.slice(0, THREADS - 5).forEach((other, index) => {
    const isHello = index % 5 === 4;
    const lines = isHello ? [hellos[(index - 4) / 5] ?? hello] : (talks[index] as string[]);
    talk(world, me, other, lines, (index + 1) * 5 * HOUR_SECONDS);
    const isLastTheirs = lines.length % 2 === 1;
    // The first four are the favourite, the archived, the filtered-out and the confidant, whose
    // talks stay read. The other member speaks first, so an odd number of lines ends with theirs,
    // and only such a talk can have an unread end.
    const isUnread = index > 3 && isLastTheirs && unread < UNREAD_THREADS;
    if (isUnread) {
      unread++;
    }
    read(world, me, other, isUnread);
  });
  threads.change(me, favourite, { isFavourite: true });
  threads.change(me, archived, { isArchived: true });
  threads.change(me, filteredOut, { isFilteredOut: true });

  welcomeByHelpdesk(world, me, 20 * DAY_SECONDS);
  read(world, me, world.helpdesk);
}

/** Adds a row of past talks, each some hours older than the one before; the first hold the news. */
export function makeTalks(
  world: World,
  me: Account,
  random: Random,
  partners: Member[],
  stepHours: number,
): void {
  partners.forEach((other, index) => {
    const lines = random.chance(0.2) ? [random.pick(openers)] : random.pick(dialogues);
    talk(world, me, other, lines, (index + 1) * stepHours * HOUR_SECONDS);
    const isLastTheirs = lines.length % 2 === 1;
    // Unread ends are limited to the first 40 partners, which are also the most recent talks,
    // since the age grows with the index.
    read(world, me, other, isLastTheirs && index < TALKS_WITH_NEWS);
    world.threads.change(me, other, {
      isFavourite: index % 12 === 1,
      isArchived: index % 100 === 5,
      isFilteredOut: index % 100 === 9,
    });
  });
}

/**
 * Leaves the read marks alone. makeThreads marks the message as read afterwards, while the welcome
 * of a new member doesn't.
 */
export function welcomeByHelpdesk(world: World, me: Account, ago: number): void {
  const text = "Welcome to Vandu! Write to us whenever something is unclear.";
  talk(world, me, world.helpdesk, [text], ago);
}

/** New contacts whose first messages only premium opens. */
export function leaveSecretMessages(world: World, me: Account, from: Member[]): void {
  from.forEach((other, index) => {
    talk(world, me, other, [openers[index % openers.length] as string], (index + 1) * 600);
    world.threads.change(me, other, { isSecret: true });
  });
}
