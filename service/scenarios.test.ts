/*
 * Starts one service for the whole suite and signs in to one demo account after another, checking
 * that the state each scenario promises shows up in the answers. Where a record is what counts, it
 * also goes through `asClientReads` and has to come out equal. The service and the client are
 * shared, so whatever a test changes stays for the tests after it. Each test therefore signs in or
 * logs in before it reads anything, and the order inside a test can matter.
 */
import { asClientReads } from "./clientRecords";
import type * as Records from "./records";
import { emailOf } from "./scenarios";
import { serviceSettings } from "./settings";
import { type RunningService, startService } from "./startService";
import { TestClient } from "./TestClient";

let service: RunningService;
let client: TestClient;

// Port 0 lets the system pick a free port, so parallel runs don't collide. The client is built
// from the running service and so has to come second.
beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
  client = new TestClient(service);
});
afterAll(() => service.stop());

/**
 * Stands for a photo of which only the presence of a full-size address matters, not which photo it
 * is.
 */
const somePhoto = expect.objectContaining({ fullUrl: expect.any(String) });

// Each row names only the part of the profile that matters, as `toMatchObject` ignores further
// fields. Arrays must match in length, though: `photosPrivate: []` demands an empty list even
// while the count says 1, and `[somePhoto]` demands exactly one photo.
test.each<[string, object]>([
  ["qel", { xSellFrame: { enabled: true, id: 1 } }],
  ["ornu", { xSellFrame: { enabled: true, id: 2 } }],
  ["yvra", { xSellFrame: { enabled: true, id: 3 } }],
  ["verified", { verified: { isverified: true, photo: somePhoto, services: { twitter: true } } }],
  ["abroad", { location: { showCountryFlag: true, countryiso: expect.any(String) } }],
  ["quiet", { details: { matchQuestions: { answeredCount: 0 } } }],
  ["private", { hasConversation: true, photos: { photoCountPrivate: 1, photosPrivate: [] } }],
  ["shared", { photos: { hasPrivateAccess: true, photosPrivate: [somePhoto] } }],
])(
  'the account "profile-%s" begins with a profile of that kind, which the client reads whole',
  async (name, profile) => {
    await client.signIn(`profile-${name}`);
    const { startPage } = await client.call("auth.getStartPage");
    const userid = Number(startPage.replace("vandu://matches/profile?userid=", ""));
    const person: Records.Person = await client.call("user.getprofile", { userid });
    expect(person).toMatchObject(profile);
    await expect(asClientReads("Person", person)).resolves.toEqual(person);
  },
);

test("a video on a profile has still pictures, and explore shows no videos", async () => {
  await client.signIn("profile-video");
  const { startPage } = await client.call("auth.getStartPage");
  const userid = Number(startPage.split("=")[1]);
  const { photos } = await client.call("user.getprofile", { userid });
  const video = photos.photosPublic.find(({ isVideo }: Records.Photo) => isVideo);
  // The full address has to play the video, while both small ones must be pictures. `Promise.all`
  // keeps this order, whichever answer comes first.
  const types = [video.fullUrl, video.smallUrl, video.smallBlurUrl].map(async (url) =>
    (await fetch(url)).headers.get("content-type"),
  );
  expect(await Promise.all(types)).toEqual(["video/mp4", "image/png", "image/png"]);
  const stories: Records.Story[] = await client.call("Explore.getStories", { amount: 50 });
  expect(stories.flatMap(({ photos }) => photos ?? []).some(({ isVideo }) => isVideo)).toBe(false);
});

// The rows list the expected adverts in order, and the number of cards must match too. The
// "countdown" row expands to two cards, for the partners 1 and 2.
test.each<[string, Records.XSell[]]>([
  ["sister-apps", [{ xSellPartner: 1 }, { xSellDesignVariation: 1190 }, { xSellPartner: 3 }]],
  ["ornu-advert", [{ xSellPartner: 2, xSellDesignVariation: 1191 }]],
  ["countdown", [1, 2].map((xSellPartner) => ({ xSellPartner, showCountdownCard: true }))],
  ["consent-qel", [{ xSellPartner: 1, womConsentCard: true }]],
  ["consent-ornu", [{ xSellPartner: 2, womConsentCard: true }]],
])(
  'the account "%s" finds its adverts in explore, and the client reads them whole',
  async (name, cards) => {
    await client.signIn(name);
    // Asks for a single story and drops it, so that only the adverts delivered on top of it are
    // left.
    const next = async (): Promise<Records.Story[]> =>
      (await client.call("Explore.getStories", { amount: 1 })).slice(1);
    const found = await next();
    expect(found.map(({ xSell }) => xSell)).toMatchObject(cards);
    await expect(asClientReads("[Story]", found)).resolves.toEqual(found);

    // They come again as new cards, but nobody is asked again for a consent that they have answered.
    const topic = name.replace(/consent-(\w+)/, "$1-womconsent");
    // "consent-qel" logs the topic "qel-womconsent", which counts as the answer. A name without
    // that prefix is sent unchanged, and its adverts have to come again.
    await client.call("stats.log", { action: "genericevent", params: JSON.stringify({ topic }) });
    const again = await next();
    expect(again).toHaveLength(name.startsWith("consent") ? 0 : cards.length);
    const identifiers = [...found, ...again].map(({ identifier }) => identifier);
    // A set drops duplicates, so equal sizes prove that no identifier comes twice, neither within
    // a round nor across the two.
    expect(new Set(identifiers).size).toBe(identifiers.length);
  },
);

test('the accounts "member" and "friend" find each other first in explore, and no other account finds them', async () => {
  const firstStories = async (name: string) => {
    await client.signIn(name);
    const stories = await client.call("Explore.getStories", { amount: 50 });
    return stories.map(({ name }: Records.Story) => name);
  };
  // Has to stay the first check: Daniel is missing only as long as nobody has signed in as
  // "friend". After the next line he is the first that Emma finds.
  expect(await firstStories("member")).not.toContain("Daniel");
  expect((await firstStories("friend"))[0]).toBe("Emma");
  expect((await firstStories("member"))[0]).toBe("Daniel");
  expect(await firstStories("vip")).not.toContain("Daniel");
});

/**
 * Matches a list in which at least one entry has these facts, whatever else the list holds.
 */
const some = (facts: object) => expect.arrayContaining([expect.objectContaining(facts)]);
/**
 * Describes a conversation still without messages, in which the rule for chatting has the given
 * action: "default" stands for "profile.chat.default".
 */
const ruledBy = (action: string) => ({
  messages: [],
  otherUser: { rules: some({ ruleId: "profile.chat", action: `profile.chat.${action}` }) },
});
/**
 * May carry further fields, unlike the `options` around it in the table: `objectContaining`
 * compares the values of its fields for equality, so `options` must hold exactly the fields given
 * there.
 */
const seenOnce = expect.objectContaining({ expiring: true, reachedPlayLimit: true });

test.each<[string, object]>([
  ["items", { messages: some({ isPremium: true }) }],
  ["seen-once", { messages: some({ options: { type: "photo", attachment: seenOnce } }) }],
  ["tickets", { messages: some({ type: "TICKET" }) }],
  ["super-like", { contactWall: { type: "NOTIFICATION", notification: { notificationType: 65 } } }],
  ["prepared-no", { contactWall: { type: "MESSAGE" } }],
  ["drafted-no", { contactWall: { type: "MESSAGE" } }],
  ["first-words", ruledBy("default")],
  ["awaits-answer", { messageLimitReached: true }],
  ["birthday", { messages: some({ options: { birthdayToday: true } }) }],
  ["no-photo", ruledBy("uploadphoto")],
  ["limit", ruledBy("chatlimitreached")],
  ["newuser", ruledBy("unlimited.newuser")],
  ["onewaymatch", { otherUser: { islike: true } }],
  ["contactmorepeople", ruledBy("unlimited.contactmorepeople")],
])(
  'the account "chat-%s" begins with a conversation of that kind, which the client reads whole',
  async (name, facts) => {
    await client.signIn(`chat-${name}`);
    const { startPage } = await client.call("auth.getStartPage");
    const threadid = Number(startPage.replace("vandu://conversation?threadid=", ""));
    const conversation = await client.call("Messages.getConversation", { threadid });
    expect(conversation).toMatchObject(facts);
    await expect(asClientReads("Conversation", conversation)).resolves.toEqual(conversation);
  },
);

// Each row gives the end of the account's name, the type that the alert must carry and the album
// in which the photo must then be.
test.each([
  ["promoted", 6, "photosProfile"],
  ["moved", 7, "photosPublic"],
  ["hidden", 8, "photosPrivate"],
])(
  'the account "photo-%s" is told that its photo was moved, and finds it in the right album',
  async (name, type, album) => {
    await client.signIn(`photo-${name}`);
    const { data } = await client.call("settings.getAlerts");
    const { photos } = await client.call("user.self");
    const { photoUrl } = data.templateData;
    expect(data.templateData.type).toBe(type);
    // The alert and the album have to speak of the same photo, so the address from the alert is
    // looked up in the album and then fetched.
    expect(photos[album]).toContainEqual(expect.objectContaining({ smallUrl: photoUrl }));
    expect((await fetch(photoUrl)).status).toBe(200);
  },
);

test('the account "invites" is asked to invite friends right after the log-in, and only then', async () => {
  // Calls the log-in directly instead of `signIn`, because the page to check is part of the
  // log-in's own answer.
  const { startPage, token } = await client.call("auth.logInByUserPass", {
    email: emailOf("invites"),
    password: serviceSettings.demoPassword,
    reactivate: false,
  });
  expect(startPage).toBe("vandu://friendinvite/nosensitive");
  // `signIn` would have done this; without the token the next call would not be made as this
  // account.
  client.token = token;
  await expect(client.call("auth.getStartPage")).resolves.toEqual({
    startPage: "vandu://discover",
  });
});
