import { asClientReads } from "../clientRecords";
import { type RunningService, startService } from "../startService";
import { RefusedCall, TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

/** Ids that a client has from earlier answers. */
interface Known {
  userid: number;
  photoid: number;
  story: string;
  live: string;
  activityId: string;
  myPhoto: number;
}
let known: Known;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
  client = new TestClient(service);
  await client.signIn();
  const [story, another] = await client.call("Explore.getStories", { amount: 2, withPhotos: true });
  const [live] = await client.call("Explore.getLiveStories", { amount: 1, withPhotos: false });
  const views = await client.call("Activitycenter.getviews", { start: 0, limit: 1, timestamp: 0 });
  const me = await client.call("user.self");
  known = {
    userid: another.userId,
    photoid: another.photos[0].photoId,
    story: story.identifier,
    live: live.identifier,
    activityId: views.data[0].data[0].activityId,
    myPhoto: me.photos.photosPublic[0].photoId,
  };
});
afterAll(() => service.stop());

let pictures = 0;
/** The head of a picture is all that is looked at. */
function picture(): Blob {
  const bytes = Buffer.alloc(64, ++pictures);
  bytes.write("\x89PNG\r\n\x1a\n", "latin1");
  bytes.writeUInt32BE(800, 16);
  bytes.writeUInt32BE(1000, 20);
  return new Blob([bytes]);
}

const ok = "GenericApiSuccessResponse";
const person = () => ({ userid: known.userid });
const photo = () => ({ photoid: known.photoid });
const myPhoto = () => ({ photoid: known.myPhoto });
const story = () => ({ identifier: known.story, isVirirEriva: false, discoverAlgo: false });
const live = () => ({ identifier: known.live });
const page = () => ({ start: 0, limit: 30, timestamp: 0 });
const views = () => ({ type: "ACTIVITY_VIEWS", activityId: known.activityId });
const search = (order: string) => () => ({ start: 0, limit: 52, order, searchVersion: 2 });

const calls: [method: string, type: string, params?: () => object][] = [
  ["user.getprofile", "Person", person],
  ["user.getPersistentCounters", "PersistentCounters", person],
  ["user.getRules", "[Rule]", person],
  ["user.getOwnRules", "[Rule]"],
  ["user.getRuleFile", "{RuleDefinition}"],
  ["counters.get", "Counters"],
  ["Matches.ilike", "[Person]", page],
  ["Matches.mymatches", "MatchesCollection", page],
  ["Activitycenter.getviews", "Activity", page],
  ["Activitycenter.getlikes", "Activity", page],
  ["Activitycenter.getmore", "Activity", page],
  ["Activitycenter.hasNewActivity", "ActivityUpdate", () => ({ ...views(), ...page() })],
  ["Activitycenter.setAsRead", ok, views],
  ["Activitycenter.setLastSeen", ok, views],
  ["Activitycenter.handleYesAction", "ActivityActionResponse", views],
  ["Activitycenter.handleNoAction", "ActivityActionResponse", views],
  ["Explore.getStories", "[Story]", () => ({ amount: 20, withPhotos: true, liveId: known.live })],
  ["Explore.getLiveStories", "[Story]", () => ({ amount: 20, withPhotos: false })],
  ["Explore.markSeen", ok, story],
  ["Explore.skip", ok, () => ({ ...story(), auto: 1 })],
  ["Explore.like", "ExplorePersonVoteAttempt", story],
  ["Explore.dislike", ok, story],
  ["Explore.startViewingLiveStream", ok, live],
  ["Explore.likeLiveStream", ok, live],
  ["Explore.sharedLiveStream", ok, live],
  ["Explore.sendLiveStreamMessage", ok, () => ({ ...live(), message: "Hello" })],
  ["Explore.stopViewingLiveStream", ok, live],
  ["Explore.startLiveStream", "ExploreStartLiveStreamResponse"],
  ["Explore.stopLiveStream", ok],
  ["Explore.getCameraType", "CameraTypeResponse"],
  ["Payment.getGameUnlockTriggers", "ExploreUnlockTriggers"],
  ["Instagram.getTags", "[InstagramTag]", () => ({ longitude: -1, latitude: -1 })],
  ["Instagram.searchTags", "[InstagramTag]", () => ({ query: "sun", limit: 20 })],
  ["search.get", "[SearchCard]", search("all")],
  ["search.get", "[SearchCard]", search("online")],
  ["search.get", "[SearchCard]", search("new")],
  ["search.get", "[SearchCard]", search("hottest")],
  ["search.getFirstInSearchCard", "FirstInSearchCard"],
  ["search.setAppReviewCard", ok],
  ["search.getFilter", "SearchFilter"],
  ["search.saveFilter", ok, () => ({ filter: { minAge: 20 } })],
  ["filter.getAdvancedOptions", "[FilterEntry]"],
  ["filter.addFilterOption", ok, () => ({ entry: { id: 1, name: "education" } })],
  ["filter.removeFilterOption", ok, () => ({ id: "1", name: "education" })],
  ["photo.like", "PhotoLikeAttempt", photo],
  ["photo.comment", "PhotoCommentAttempt", () => ({ ...person(), ...photo(), message: "Nice!" })],
  ["photo.requestprivateaccess", ok, person],
  ["Photo.requestUploadProfilePhoto", ok, person],
  ["photo.upload", "PhotoUploadAttempt", () => ({ type: "PUBLIC", setavatar: 0, isverified: 0 })],
  ["photo.uploadRawPhoto", "PhotoUploadAttempt"],
  ["Photo.updatedescription", ok, () => ({ ...myPhoto(), description: "Rome" })],
  ["photo.move", ok, () => ({ ...myPhoto(), type: "PROFILE" })],
  ["photo.setAsAvatar", ok, myPhoto],
  ["photo.delete", ok, myPhoto],
  [
    "user.importPhotos",
    ok,
    () => ({
      importer: "FACEBOOK",
      accessToken: "x",
      type: "PUBLIC",
      photos: [{ fullUrl: "http://elsewhere/1.jpg" }],
    }),
  ],
  ["user.requestMoreInformation", ok, person],
  ["user.vote", "PersonVoteAttempt", () => ({ ...person(), vote: "YES" })],
  ["user.hideUser", ok, person],
  ["user.unhideUser", ok, person],
  ["user.report", "ReportAbuseResponse", () => ({ ...person(), reason: 0, message: "" })],
  [
    "photo.reportAbuse",
    "ReportAbuseResponse",
    () => ({ ...person(), photoId: known.photoid, reason: 2, message: "" }),
  ],
  ["user.block", "BlockAttempt", person],
  ["user.unblock", "BlockAttempt", person],
];

const cases = calls.map(([method, type, params = () => ({})]) => ({ method, type, params }));

const call = (method: string, params: () => object) =>
  client.call(method, { ...params() }, /^photo\.upload/.test(method) ? picture() : undefined);

test.each(cases)("the client reads all of $method as $type", async ({ method, type, params }) => {
  const answer = await call(method, params);
  await expect(asClientReads(type, answer)).resolves.toEqual(answer);
});

describe("in an empty world", () => {
  const empty: Record<string, unknown> = {
    "Matches.ilike": [],
    "Matches.mymatches": { active: [], expiring: [] },
    "Activitycenter.getviews": expect.objectContaining({ data: [], resultCount: 0 }),
    "Activitycenter.getlikes": expect.objectContaining({ data: [], resultCount: 0 }),
    "Activitycenter.getmore": expect.objectContaining({ data: [], resultCount: 0 }),
    "Activitycenter.hasNewActivity": { hasUpdate: false },
    "Explore.getStories": [],
    "Explore.getLiveStories": [],
    "Instagram.getTags": [],
    "search.get": [{ type: "ENDOFRESULTS" }],
    "filter.getAdvancedOptions": [],
  };

  beforeAll(() => client.signIn("empty"));

  test.each(cases)("$method finds nobody", async ({ method, type, params }) => {
    try {
      const answer = await call(method, params);
      await expect(asClientReads(type, answer)).resolves.toEqual(answer);
      if (method in empty) expect(answer).toEqual(empty[method]);
    } catch (error) {
      // Whoever is named has left, and the account has only its own photos.
      if (!(error instanceof RefusedCall)) throw error;
      expect([410, 610]).toContain(error.code);
    }
  });
});
