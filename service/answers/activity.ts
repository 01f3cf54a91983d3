/*
 * Turns a member's activity entries into the pages of records that the client shows. A page is cut
 * from a snapshot of the list without the answered entries, then split into groups with a heading
 * each. Every entry on it is joined from two sources: fixed wording by kind, and facts of the
 * moment such as age, read state and what the member's rules reveal. No state is kept here between
 * calls, so the client carries the place in the list itself, as `start` and the timestamp of the
 * answer.
 */
import type * as Records from "../records";
import type { ActivityEntry, ActivityGroup, ActivityKind } from "../world/Activity";
import type { Account, ActivityList } from "../world/members";
import type { World } from "../world/World";
import { avatarUrl } from "./photos";
import { locationRecord, placeOf } from "./profile";

const headings: Record<ActivityGroup, string> = {
  superlikes: "They Super Like you",
  likes: "They like you",
  filteredout: "Outside your search filter",
  none: "",
};

/** The words of an entry, and where it leads. */
interface Look {
  body: string;
  action: string;
  /**
   * "photo" is only a mark, which itemRecord replaces with a record of the entry's own photo.
   * Without any content the client gets the type NONE.
   */
  content?: Records.ActivityActionContent | "photo";
}

const toProfile = "GOTO_THEIRPROFILE";
const toOwnProfile = "GOTO_YOURPROFILE";
const toConversation = "GOTO_CONVERSATION";
const icon = (value: string, action: string) => ({ type: "ICON", value, action });

/**
 * The type demands a row for each kind, so a new ActivityKind doesn't compile until its words and
 * action are given here.
 */
const looks: Record<ActivityKind, Look> = {
  like: { body: "Likes you", action: toProfile },
  view: { body: "Looked at your profile", action: toProfile },
  photolike: { body: "Likes your photo", action: toProfile, content: "photo" },
  photosuperlike: { body: "Super Likes your photo", action: toProfile, content: "photo" },
  photocomment: { body: "Wrote about your photo", action: toConversation, content: "photo" },
  question: {
    body: "Wrote about one of your answers",
    action: toConversation,
    content: icon("CHAT", toConversation),
  },
  askquestion: {
    body: "Would like to know your answer to a question",
    action: "GOTO_THEIRPROFILE_QUESTIONS",
    content: icon("PENCIL", toOwnProfile),
  },
  gift: {
    body: "Sent you a gift",
    action: toConversation,
    content: { type: "BUTTON", value: "Unwrap", action: toConversation },
  },
  askphoto: {
    body: "Would love to see more photos of you",
    action: toProfile,
    content: icon("PHOTO", toOwnProfile),
  },
  askprofile: {
    body: "Would like to read more about you",
    action: toProfile,
    content: icon("PENCIL", toOwnProfile),
  },
  askprivate: {
    body: "Asks to see your private photos",
    action: toProfile,
    content: icon("CHECKMARK", "HANDLEYES"),
  },
  givesprivate: {
    body: "Shows you private photos",
    action: "GOTO_THEIRPROFILE_PHOTOS",
  },
  newphoto: {
    body: "Added a new photo",
    action: "GOTO_THEIRPROFILE_PHOTOS",
    content: "photo",
  },
  tip: {
    body: "The more questions you answer, the better we know who fits you",
    action: "NONE",
    content: { type: "BUTTON", value: "Got it", action: "HANDLENO" },
  },
};

/** The photo that an entry is about; it may have been deleted since. */
function photoContent(
  world: World,
  me: Account,
  entry: ActivityEntry,
): Records.ActivityActionContent {
  // An entry can be about a photo of either member: a like points at one of mine, a new photo at
  // one of theirs. So both sets are searched by id.
  const photo = [...me.photos, ...entry.from.photos].find(({ id }) => id === entry.photoId);
  if (!photo) {
    return { type: "NONE" };
  }
  // Whose photo it is decides both the owner for whom the address is made and where a tap leads:
  // to my own profile or to the other's photos.
  const isMine = me.photos.includes(photo);
  const value = world.photoAddresses.of(photo, isMine ? me : entry.from, me, "small");
  const action = isMine ? toOwnProfile : "GOTO_THEIRPROFILE_PHOTOS";
  return entry.kind === "photosuperlike"
    ? { type: "THUMB_OVERLAY", value, overlayValue: "Super", action }
    : { type: "THUMB", value, action };
}

function itemRecord(world: World, me: Account, entry: ActivityEntry): Records.ActivityItem {
  const { id, kind, from, at, photoId, questionId } = entry;
  const { body, action, content } = looks[kind];
  const { showCountryFlag, countryiso } = locationRecord(placeOf(from), me);
  const isVote = kind === "like" || (kind === "view" && world.relations.of(me, from).vote === null);
  const isFree = (rule: string) => world.rules.isFree(me, rule);
  // Only likes and views can hide who is behind them, each under its own rule. Other kinds, such
  // as a liked photo, name the member whatever the rules say. Hidden entries must not carry the
  // real id, name, age or country, hence the user id 0 and the separate branch below.
  const isSecret = kind === "like" && !isFree("view.likesyou");
  const isFaceless = kind === "view" && !isFree("view.views");
  return {
    activityId: id,
    type: kind,
    ...(isSecret || isFaceless
      ? {
          userId: 0,
          avatarUrl: isFaceless ? "" : avatarUrl(world, from, true),
          title: "<bold>Somebody</bold>",
        }
      : {
          userId: from.id,
          avatarUrl: avatarUrl(world, from),
          title: from.isHelpdesk
            ? `<bold>${from.firstName}</bold>`
            : `<bold>${from.firstName}</bold>, ${world.ageOf(from)}`,
          ...(showCountryFlag ? { countryIso: countryiso } : {}),
        }),
    body,
    dateadd: at,
    displayTime: kind !== "tip",
    read: world.activity.isRead(me, entry),
    isSuperLike: entry.group === "superlikes" || kind === "photosuperlike",
    action,
    actionContent:
      content === "photo" ? photoContent(world, me, entry) : (content ?? { type: "NONE" }),
    allowYesAction: isVote || kind === "askprivate",
    allowNoAction: true,
    metadata: {
      ...(photoId === null ? {} : { photoID: photoId }),
      ...(questionId === null ? {} : { questionId }),
      isLikeFlow: isVote,
    },
  };
}

/** One page of a list, cut from the list as it stood when the client began to read it. */
export function activityRecord(
  world: World,
  me: Account,
  list: ActivityList,
  { start, limit, timestamp }: { start: number; limit: number; timestamp: number },
): Records.Activity {
  // The first page passes 0 instead of the client's timestamp; later pages pass the timestamp, to
  // go on in the list that the first one was cut from.
  const snapshot = world.activity.snapshot(me, list, start > 0 ? timestamp : 0);
  const left = snapshot.entries.filter((entry) => !world.activity.isAnswered(me, entry));
  // `start` counts unanswered entries only. With 25 of them left, a start of 20 and a limit of 10
  // give a page of 5.
  const page = left.slice(start, start + limit);
  // Groups stand in the order of their first entry on this page, and those without an entry here
  // are left out. A group that runs over two pages gets its heading on both.
  const groups = [...new Set(page.map(({ group }) => group))];
  return {
    timestamp: snapshot.timestamp,
    start,
    limit,
    resultCount: page.length,
    data: groups.map((group) => ({
      category: group,
      translation: headings[group],
      data: page
        .filter((entry) => entry.group === group)
        .map((entry) => itemRecord(world, me, entry)),
    })),
  };
}
