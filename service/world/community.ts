/*
 * Builds the demo community from sketches of women and men. A person's place in the list decides
 * the id and the special roles, and a random generator seeded with the name decides the rest, so
 * the same seed and time give the same people. `settle` makes each member from portraits, details
 * and answers; `settleCommunity` adds them to the world, sets two of them apart and then opens the
 * help desk, a live room and the spotlight. The helpers for photos and answers also serve callers
 * elsewhere.
 */
import { men, type PersonSketch, women } from "../catalogue/people";
import { photoWords } from "../catalogue/photoWords";
import { details } from "../catalogue/profileDetails";
import { questions } from "../catalogue/questions";
import type { ChatGate, Gender, GivenAnswer, Member, Photo } from "./members";
import { bornAtAge, newMember } from "./newMembers";
import { Pictures, type PortraitSet } from "./Pictures";
import { Random } from "./Random";
import type { World } from "./World";

const DAY_SECONDS = 86_400;
const HELPDESK_ID = 1;
/**
 * The index is added to these, so there is room for 100 women before their ids would run into
 * those of the men.
 */
const FIRST_IDS: Record<Gender, number> = { FEMALE: 101, MALE: 201 };
const CITIES = 4;
// At these places in the lists of women and men stand people whose profiles are unlike the others.
const PROVEN_PERSON = 2;
/**
 * Has no text about themselves, no details and no answers, but keeps the photos.
 */
const QUIET_PERSON = 12;
const OPEN_PERSON = 16;

/** In the order in which a profile lists them. */
const everyProof = [
  "photo",
  "phone",
  "facebook",
  "instagram",
  "googleplus",
  "linkedin",
  "twitter",
  "messenger",
  "creditcard",
  "premium",
];
const typedDetails = {
  favoFood: ["Dumplings"],
  favoBook: ["The atlas"],
  favoMovie: ["Any with a dog"],
};

/** One member each whom only premium members may write to first, so that every reason shows. */
const chatGates: ChatGate[] = [
  "newuser",
  "agematch",
  "locationmatch",
  "gendermatch",
  "onewaymatch",
  "contactpopular",
  "contactmorepeople",
];

/**
 * The caption of each picture, no sentence twice. Of the pictures from one place, every second one
 * has none: there `before / 2` is no index.
 */
function captionsOf(sets: readonly PortraitSet[]): Map<string, string> {
  // Counts the pictures per place across all sets. The first from a place has `before` 0 and takes
  // sentence 0, the second has 0.5 and gets none, the third has 1 and takes sentence 1.
  const seen = new Map<string, number>();
  return new Map(
    sets
      .flatMap(({ photos }) => photos)
      .map(({ name, place }) => {
        const before = seen.get(place) ?? 0;
        seen.set(place, before + 1);
        return [name, photoWords[place]?.[before / 2] ?? ""];
      }),
  );
}

/**
 * Women and men go through one call, so that the counts run on from one to the other and no
 * sentence is used again.
 */
const captions = captionsOf([...Pictures.portraitsOf("FEMALE"), ...Pictures.portraitsOf("MALE")]);

type PhotoFacts = Pick<Photo, "id" | "picture" | "width" | "height" | "addedAt"> & Partial<Photo>;

/**
 * The facts are spread last, so they win over these defaults.
 */
const photoOf = (facts: PhotoFacts): Photo => ({
  type: "PUBLIC",
  video: null,
  description: "",
  isModerated: true,
  isAllowedProfile: true,
  isAllowedPublic: true,
  origin: null,
  ...facts,
});

/** The drawn pictures of a person as photos: one for the profile, the others to browse. */
export function portraitPhotos(
  owner: { id: number; joinedAt: number },
  portraits: PortraitSet,
  hasPrivatePhoto: boolean,
): Photo[] {
  return portraits.photos.map(({ name: picture }, index) => {
    const { width, height } = Pictures.sizeOfPortrait(picture);
    // With a single picture the first is also the last; the check for index 0 below comes first,
    // so it stays the profile photo.
    const isPrivate = hasPrivatePhoto && index === portraits.photos.length - 1;
    // Ids are unique as long as an owner has fewer than 99 portraits: member 101 gets 10101, 10102
    // and so on, and 10199 is left for the evening video.
    return photoOf({
      id: owner.id * 100 + index + 1,
      type: index === 0 ? "PROFILE" : isPrivate ? "PRIVATE" : "PUBLIC",
      picture,
      width,
      height,
      description: captions.get(picture) ?? "",
      addedAt: owner.joinedAt + index * DAY_SECONDS,
    });
  });
}

export function randomAnswers(random: Random, count: number): Map<number, GivenAnswer> {
  // Shuffling before cutting means that no question comes twice; a count above the number of
  // questions gives all of them.
  const chosen = random.shuffle(questions).slice(0, count);
  return new Map(
    chosen.map(({ id, answers }) => {
      const numbers = answers.map((_, index) => index + 1);
      const answer = random.pick(numbers);
      // The member's own answer is always accepted, each other one in about half of the cases.
      // With own answer 2 of 3, the result may be [2], [1, 2], [2, 3] or [1, 2, 3].
      const accepted = numbers.filter((each) => each === answer || random.chance(0.5));
      return [id, { answer, accepted, importance: 2, explanation: "", isPrivate: false }];
    }),
  );
}

export function randomDetails(random: Random, job: string): Record<string, string[]> {
  const chosen: Record<string, string[]> = { status_job: [job] };
  for (const { id, type, options } of details) {
    // Details without options offer nothing to pick from. About seven in ten of the others get
    // filled in.
    if (id === "gender" || options.length === 0 || !random.chance(0.7)) {
      continue;
    }
    chosen[id] = random.shuffle(options).slice(0, type === "select_multiple" ? 2 : 1);
  }
  return chosen;
}

/** Every detail filled in. */
function allDetails(job: string): Record<string, string[]> {
  // A detail without options gets an empty list here; the typed texts spread over it afterwards
  // fill in theirs.
  const chosen = details.map(({ id, options }) => [id, options.slice(0, 1)]);
  return { ...Object.fromEntries(chosen), ...typedDetails, status_job: [job] };
}

function proofsOf(index: number): string[] {
  if (index === PROVEN_PERSON) {
    return everyProof;
  }
  // Index 2 has already returned above, so this means 10, 18, 26 and so on.
  return index % 8 === 2 ? ["phone", "facebook"] : [];
}

const eveningVideo = (owner: { id: number; joinedAt: number }, description = ""): Photo =>
  photoOf({
    id: owner.id * 100 + 99,
    picture: "evening.png",
    video: "evening.mp4",
    width: 360,
    height: 640,
    description,
    addedAt: owner.joinedAt + 5 * DAY_SECONDS,
    isAllowedProfile: false,
  });

function settle(
  world: World,
  sketch: PersonSketch,
  index: number,
  gender: Gender,
  seed: string,
): Member {
  // One generator for each person: changing one sketch leaves the draws of the others alone.
  // Within a person the order of the draws counts, since a draw added or moved changes those that
  // follow.
  const random = new Random(`${seed}:${sketch.name}`);
  const now = world.clock.now();
  const isNew = index % 6 === 1;
  const id = FIRST_IDS[gender] + index;
  // One to five days is within the week in which `World.isNew` holds, and thirty or more is well
  // outside it.
  const joinedAt = now - (isNew ? random.whole(1, 5) : random.whole(30, 900)) * DAY_SECONDS;
  const isOnline = index % 4 === 0;
  const portraits = Pictures.portraitsOf(gender)[index];
  const isFirst = gender === "FEMALE";
  const photos = portraits ? portraitPhotos({ id, joinedAt }, portraits, index % 4 === 3) : [];
  if (index % 9 === 4) {
    // Numbers the videos across both lists, so that each has its own caption: the woman at index 4
    // gets 0, the man there 1, the woman at 13 gets 2 and the man there 3. Where no caption is
    // left, the description stays empty.
    const filmedBefore = 2 * Math.floor(index / 9) + Number(!isFirst);
    photos.push(eveningVideo({ id, joinedAt }, photoWords.evening?.[filmedBefore]));
  }
  const isQuiet = index === QUIET_PERSON;
  // Details and answers are drawn even for those who won't use them, so that the draw for
  // `lastOnlineAt` doesn't depend on these roles.
  const someDetails = randomDetails(random, sketch.job);
  const answers = randomAnswers(random, random.whole(10, 30));
  // Roles follow from the index and add up: whoever stands at 4 is online, has premium and has an
  // evening video. A sketch inserted in the middle of a list therefore shifts the ids and roles of
  // all who come after it.
  return newMember(now, {
    id,
    gender,
    firstName: sketch.name,
    bornAt: bornAtAge(sketch.age, now),
    about: isQuiet ? "" : sketch.about,
    placeId: (index % CITIES) + 1,
    hereTo: (index % 3) + 1,
    details: isQuiet ? {} : index === OPEN_PERSON ? allDetails(sketch.job) : someDetails,
    answers: isQuiet ? new Map() : answers,
    photos,
    avatarId: photos[0]?.id ?? null,
    verifiedBy: proofsOf(index),
    joinedAt,
    isOnline,
    lastOnlineAt: now - (isOnline ? 0 : random.whole(600, 20 * DAY_SECONDS)),
    manner: index % 8 === 5 ? "reads" : index % 8 === 7 ? "silent" : "answers",
    premiumUntil: index % 12 === 4 ? now + 90 * DAY_SECONDS : 0,
    vipUntil: isFirst && index === 9 ? now + 90 * DAY_SECONDS : 0,
    boostUntil: index === 6 ? now + DAY_SECONDS : 0,
    firstInSearchUntil: isFirst && index === 3 ? now + DAY_SECONDS : 0,
    holdsFirstMessages: index === 14,
    chatGate: index >= 22 ? (chatGates[index - 22] ?? null) : null,
  });
}

/** Fills an empty world with the people whom every account can meet. */
export function settleCommunity(world: World, seed: string): void {
  const now = world.clock.now();
  const people = [
    ...women.map((sketch, index) => settle(world, sketch, index, "FEMALE", seed)),
    ...men.map((sketch, index) => settle(world, sketch, index, "MALE", seed)),
  ];
  for (const member of people) {
    world.add(member);
  }
  // The last two men, given that the list has as many. The world already holds these same objects,
  // so the changes below show there at once.
  const [withoutPhoto, whoLeft] = people.slice(-2) as [Member, Member];
  withoutPhoto.photos = [];
  withoutPhoto.avatarId = null;
  whoLeft.isDeleted = true;
  // The photo can share the help desk's id, as those of the community start above 10000.
  const face = photoOf({ ...Pictures.helpdesk, id: HELPDESK_ID, type: "PROFILE", addedAt: now });
  world.add(
    newMember(now, {
      id: HELPDESK_ID,
      firstName: "Vandu",
      gender: "FEMALE",
      bornAt: bornAtAge(30, now),
      about: "We are here to help, every day.",
      photos: [face],
      avatarId: face.id,
      isHelpdesk: true,
      isListed: false,
      isOnline: true,
    }),
  );
  // Index 0 is online, so this is the first woman.
  const streamer = people.find(({ isOnline }) => isOnline);
  if (streamer) {
    world.rooms.open(streamer);
  }
  // Usually the members 101 to 105; whoever left is passed over, so that the spotlight shows
  // nobody who is gone.
  for (const { id } of people.filter(({ isDeleted }) => !isDeleted).slice(0, 5)) {
    world.shop.addToSpotlight(id);
  }
}
