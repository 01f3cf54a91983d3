/*
 * Checks that the client's records can hold what the service answers. The setup signs in, brings
 * about a visit and collects ids; a table then pairs methods with the record that reads their
 * answer. Each answer is read through its record and has to come out equal. The table runs twice,
 * first for a member with company and then for one who is alone. Both runs use the same service
 * and client, so what one call changes, later calls meet.
 */
import { asClientReads } from "../clientRecords";
import { callControl } from "../control/callControl";
import { emailOf } from "../scenarios";
import { serviceSettings } from "../settings";
import { type RunningService, startService } from "../startService";
import { RefusedCall, TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

/** Ids that a client has from earlier answers. */
interface Known {
  /**
   * The person and the photo come from the second story, while the story calls use the first.
   * Voting on or skipping the story therefore isn't aimed at the person whom the profile, block
   * and question calls name.
   */
  userid: number;
  photoid: number;
  story: string;
  storyPhoto: number;
  live: string;
  /**
   * Taken from the list of views, so calls that send it have to name ACTIVITY_VIEWS as well; the
   * service looks an entry up by list and id together.
   */
  activityId: string;
  myPhoto: number;
  /** A thread with a photo, a video and a message of the member's own. */
  friend: number;
  /**
   * The last message that the member wrote in the thread, which the highlight call names.
   */
  message: string;
  /**
   * Attachment ids in the order of the messages. The calls take the first as the photo and the
   * second as the video, so a thread with the two the other way round would break them. Videos are
   * asked for by a numeric `clipId`, hence the conversion with `Number` in those rows.
   */
  clips: string[];
}
/**
 * Filled by `beforeAll`, which runs after the table of calls has been built. That is why
 * parameters are given as functions: reading `known` while the module loads would fail, as it is
 * still undefined then.
 */
let known: Known;

beforeAll(async () => {
  // The control port is opened too, because the setup has to move the service's clock. Port 0
  // leaves the choice of a free port to the system, so runs side by side don't collide.
  service = await startService({ port: 0, controlPort: 0, quiet: true });
  client = new TestClient(service);
  await client.signIn();
  // Credits are ordered and paid for before the boost is bought with `confirm: 1`. The payment is
  // checked on the spot, so a failure shows up here and not as a puzzling error in some later row.
  await client.call("payment.createCreditsOrder", { pricepointid: 3 });
  const paid = { receipt: "paid", orderId: "", transactionId: "first" };
  await expect(client.call("payment.verifyIosPayment", paid)).resolves.toEqual({ success: true });
  await client.call("boost.add", buy());
  // People come to see the member only after a while.
  await callControl(service, "clock", { advance: 120 });
  // Both stories have to exist and have photos: with fewer than two, `another` is undefined and
  // the setup stops before any row runs. That is why photos are asked for here, but not for the
  // live story, of which only the identifier is used.
  const [story, another] = await client.call("Explore.getStories", { amount: 2, withPhotos: true });
  const [live] = await client.call("Explore.getLiveStories", { amount: 1, withPhotos: false });
  // Asked for only after the clock has moved on. Without a visit, `views.data[0].data[0]` below
  // would have nothing to read.
  const views = await client.call("Activitycenter.getviews", { start: 0, limit: 1, timestamp: 0 });
  const me = await client.call("user.self");
  // Finds the thread by a word from its messages, so no id has to be written down here. If that
  // text disappears from the prepared data, the destructuring fails on an empty list.
  const [{ threadid: friend }] = await client.call("Messages.searchInbox", {
    search: "accordion",
    limit: 1,
  });
  const { messages } = await client.call("Messages.getConversation", { threadid: friend });
  // `findLast` searches from the end, so of several messages by the member the newest in the list
  // is taken. In `clips`, a message without an attachment yields an empty list, which `flatMap`
  // drops: attachments "7", none and "8" become ["7", "8"].
  known = {
    userid: another.userId,
    photoid: another.photos[0].photoId,
    story: story.identifier,
    storyPhoto: story.photos[0].photoId,
    live: live.identifier,
    activityId: views.data[0].data[0].activityId,
    myPhoto: me.photos.photosPublic[0].photoId,
    friend,
    message: messages.findLast(({ fromId }: { fromId: number }) => fromId === me.userid).messageId,
    clips: messages.flatMap(
      ({ options }: { options: { attachment?: { attachmentId: string } } }) =>
        options.attachment ? options.attachment.attachmentId : [],
    ),
  };
});
afterAll(() => service.stop());

/**
 * Counts the pictures made so far. The count is the filler byte of the next one, so the first is
 * filled with 1 and the second with 2, and uploads differ in content. A byte wraps, so the 257th
 * would equal the first.
 */
let pictures = 0;
/** The service looks only at the head of a picture. */
function picture(): Blob {
  const bytes = Buffer.alloc(64, ++pictures);
  // Written over the filler at offset 0, these eight bytes are the PNG signature. "latin1" is
  // needed to store \x89 as one byte; UTF-8 would make it two and shift the rest.
  bytes.write("\x89PNG\r\n\x1a\n", "latin1");
  // In a PNG the width follows 8 bytes of signature, 4 of chunk length and 4 of chunk type, so it
  // sits at offset 16 and the height at 20. Both are big-endian, which makes this picture 800 by
  // 1000. The chunk length and type keep the filler, so a real decoder would reject it.
  bytes.writeUInt32BE(800, 16);
  bytes.writeUInt32BE(1000, 20);
  return new Blob([bytes]);
}

/** Enough of a video to be taken for one. */
const video = () => new Blob([Buffer.from("\0\0\0\x18ftypmp42".padEnd(64, "\0"), "latin1")]);

/**
 * The record for calls that only report success; it stands in the table in place of a type name.
 */
const ok = "GenericApiSuccessResponse";
/**
 * These helpers build the parameters that several rows share. They are functions for two reasons:
 * `known` is read only when a test runs, and each call gets an object of its own.
 */
const person = () => ({ userid: known.userid });
const photo = () => ({ photoid: known.photoid });
const myPhoto = () => ({ photoid: known.myPhoto });
const story = () => ({ identifier: known.story, isVirirEriva: false });
const vote = () => ({ ...story(), discoverAlgo: false });
const live = () => ({ identifier: known.live });
const page = () => ({ start: 0, limit: 30 });
const activityPage = () => ({ ...page(), timestamp: 0 });
const views = () => ({ type: "ACTIVITY_VIEWS" });
const view = () => ({ ...views(), activityId: known.activityId });
/**
 * Returns a function instead of an object, so `search("all")` can be called while the table is
 * built and still fits the `params` column. Each order gets a row of its own.
 */
const search = (order: string) => () => ({ start: 0, limit: 52, order, searchVersion: 2 });
const thread = () => ({ threadid: known.friend });
const threads = () => ({ threadids: [known.friend] });
const receiver = () => ({ recieverid: known.friend });
const share = () => ({ toId: known.friend, expiring: false, message: "Look!" });
/**
 * Used by the setup as well as by the table. A row that writes `{ ...buy(), confirm: 0 }` sends 0,
 * because the later key wins; keep the spread first when adding such rows.
 */
const buy = () => ({ trigger: "profile", confirm: 1, checkAvatar: 1 });
/**
 * A row can replace single values by naming them after the spread, as the diamond order does with
 * price point 5.
 */
const order = () => ({ pricepointid: 1, trigger: "profile", promoId: 0, promoCode: "" });
/**
 * The question rows share this id, so the question has to be among those the service knows.
 */
const question = () => ({ questionid: 501 });
const answer = () => ({
  ...question(),
  answer: 1,
  accepted: [1, 2],
  importance: 2,
  explanation: "",
  private: 0,
});
const questionPage = () => ({ ...page(), filter: "" });
const contacts = () => ({
  contactList: [{ contact: { email: "a@post.example" }, selected: true }],
});
const report = () => ({ userId: "1", partner: 2, status: 1 });
const source = () => ({ source: "settings" });
const aid = () => ({ aid: "device" });

/**
 * Each row holds a method, the record for its answer and, if needed, its parameters. A type in
 * square brackets is a list of that record; one in braces is a map with the record as its values,
 * as in the rule file keyed by action. Rows run from top to bottom on one service, so their order
 * counts: a stream starts before it stops, unblocking follows blocking because later rows name
 * that person again, and the thread and the member's photo are deleted after the other rows that
 * use their ids.
 */
const calls: [method: string, type: string, params?: () => object][] = [
  ["auth.getConfig", "Config"],
  ["auth.getStartPage", "Startpage"],
  ["url.get", "UrlGet", () => ({ url: "https://www.vandu.example/x" })],
  ["location.suggest", "[Location]", () => ({ city: "Ber", allCountries: true })],
  ["location.getNearestKnown", "Location", () => ({ latitude: "52.5", longitude: "13.4" })],
  ["register.getRegistrationStepDetails", "RegistrationStepDetails"],
  [
    "register.getCompleteProfileDetails",
    "RegistrationCompleteProfile",
    () => ({ signupVersion: 2 }),
  ],
  ["register.getMarketingConsentSettings", "MarketingConsentResponse"],
  ["user.self", "User"],
  ["user.getFilter", "Filter"],
  ["User.getEditProfile", "[ProfileDetailsEdit]"],
  ["User.getBlockedList", "[Person]"],
  ["User.getPrivateAccessList", "[Person]"],
  [
    "User.giveOrnuConsent",
    "SuccessStartPage",
    () => ({ allow: true, canOpen: false, mood: "happy" }),
  ],
  ["UserClustering.getJobSuggestions", "[Job]", () => ({ query: "bak", gender: "FEMALE" })],
  ["settings.get", "Settings"],
  [
    "auth.logInByUserPass",
    "LoginSuccess",
    () => ({
      email: emailOf("vip"),
      password: serviceSettings.demoPassword,
      reactivate: false,
    }),
  ],
  [
    "auth.logInOrRegisterByFacebook",
    "LoginOrRegisterByFacebookResponse",
    () => ({ accesstoken: "facebook-member", permissionType: "all" }),
  ],
  [
    "Explore.photoComment",
    "PhotoCommentAttempt",
    () => ({ identifier: known.story, photoId: known.storyPhoto, message: "Nice!" }),
  ],
  ["user.getprofile", "Person", person],
  ["user.getPersistentCounters", "PersistentCounters", person],
  ["user.getRules", "[Rule]", person],
  ["user.getOwnRules", "[Rule]"],
  ["user.getRuleFile", "{RuleDefinition}"],
  ["counters.get", "Counters"],
  ["Matches.ilike", "[Person]", page],
  ["Matches.mymatches", "MatchesCollection", page],
  ["Activitycenter.getviews", "Activity", activityPage],
  ["Activitycenter.getlikes", "Activity", activityPage],
  ["Activitycenter.getmore", "Activity", activityPage],
  [
    "Activitycenter.hasNewActivity",
    "ActivityUpdate",
    () => ({ ...views(), limit: 30, timestamp: 0 }),
  ],
  ["Activitycenter.setAsRead", ok, view],
  ["Activitycenter.setLastSeen", ok, views],
  ["Activitycenter.handleYesAction", "ActivityActionResponse", view],
  ["Activitycenter.handleNoAction", "ActivityActionResponse", view],
  ["Explore.getStories", "[Story]", () => ({ amount: 20, withPhotos: true, liveId: known.live })],
  ["Explore.getLiveStories", "[Story]", () => ({ amount: 20, withPhotos: false })],
  ["Explore.markSeen", ok, story],
  ["Explore.skip", ok, () => ({ ...story(), auto: 1 })],
  ["Explore.like", "ExplorePersonVoteAttempt", vote],
  ["Explore.dislike", ok, vote],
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

  ["messages.getChatServer", "ZorrinServer"],
  ["messages.getInbox", "InboxResponse", () => ({ excludeusers: [], limit: 25 })],
  ["Messages.searchInbox", "[InboxThread]", () => ({ search: "the", limit: 30 })],
  ["Messages.getConversation", "Conversation", thread],
  ["Messages.markAsRead", ok, thread],
  [
    "Messages.setTypingState",
    "ConversationToggleFavouriteResponse",
    () => ({ ...thread(), typing: true }),
  ],
  [
    "Messages.toggleFavorite",
    "ConversationToggleFavouriteResponse",
    () => ({ userid: known.friend }),
  ],
  [
    "Messages.send",
    "SendMessageResponse",
    () => ({
      receiver: known.friend,
      message: "Hi!",
      premium: false,
      ishelpdeskreply: false,
      source: null,
    }),
  ],
  [
    "Messages.highlightMessage",
    "GenericBuyAttempt",
    () => ({ ...thread(), messageid: known.message, trigger: "x" }),
  ],
  ["Messages.voteToUnlockConversation", ok, thread],
  ["Messages.contactWallReply", ok, thread],
  ["clip.uploadPhoto", ok, share],
  ["clip.uploadVideo", ok, share],
  ["Clip.uploadVideo", ok, () => ({ toId: known.friend, sound: true })],
  ["clip.getPhoto", "ClipAttachmentResponse", () => ({ attachmentId: known.clips[0] })],
  ["clip.getVideo", "ClipAttachmentResponse", () => ({ clipId: Number(known.clips[1]) })],
  ["clip.setPhotoSeen", ok, () => ({ attachmentId: known.clips[0] })],
  ["clip.setClipSeen", ok, () => ({ clipId: Number(known.clips[1]) })],
  ["clip.hasSeenOnboarding", ok],
  ["clip.setOnboardingSeen", ok],
  ["gifts.getGifts", "[Gift]"],
  ["gifts.sendGift", ok, () => ({ ...receiver(), giftid: 1, message: "" })],
  ["stickers.getPacks", "[StickerPack]"],
  ["stickers.getHighlightedPacks", "[StickerPack]"],
  ["stickers.sendSticker", ok, () => ({ ...receiver(), stickerid: 101 })],
  ["stickers.addPack", ok, () => ({ packId: 2 })],
  ["stickers.buyPack", ok, () => ({ packId: 4 })],
  ["Messages.getMessageBombStatus", "MessageBombStatus"],
  ["Messages.getMessageBombSuggestions", "[MessageBombSuggestion]"],
  [
    "Messages.sendMessageBomb",
    "MessageBombBuyAttempt",
    () => ({
      trigger: "messagebomb",
      message: "Who likes long walks by the sea?",
      custom: 1,
      checkAvatar: 1,
      checkBombStatus: 1,
    }),
  ],
  ["Messages.notInterested", ok, thread],
  ["Messages.contactWallNotInterested", ok, thread],
  ["Messages.archiveMultiple", ok, threads],
  ["Messages.deleteMultiple", ok, threads],
  ["messages.deleteSecretMessages", ok],
  ["Invite.getCompleteList", "[Contact]"],
  ["invite.getFriends", "[Person]"],
  ["invite.inviteContacts", ok, contacts],
  ["invite.importList", ok, contacts],
  ["invite.importPhoneNumbers", ok, () => ({ contactList: [{ phoneNumbers: ["1"] }] })],
  ["superLike.getData", "SuperLikeData"],
  ["superLike.getPhotoData", "SuperLikeData"],
  [
    "superLike.superLike",
    "SuperLikePersonBuyAttempt",
    () => ({ userid: known.friend, referrer: "explore" }),
  ],
  ["photo.superlike", "SuperLikePhotoBuyAttempt", () => ({ ...photo(), referrer: "explore" })],
  ["boost.add", "BoostBuyAttempt", () => ({ ...buy(), confirm: 0 })],
  ["boost.add", "BoostBuyAttempt", buy],
  ["boost.getBoostAssignments", "BoostAssignments"],
  ["boost.fetch", "BoostFetchResponse"],
  ["boost.getActivity", "[BoostActivityResponse]"],
  ["spotlight.add", "SpotlightBuyAttempt", () => ({ trigger: "x", confirm: 0, announcement: 0 })],
  ["Payment.addFirstInSearch", "FirstInSearchBuyAttempt", () => ({ ...buy(), confirm: 0 })],
  ["game.pickMe", "PickMeBuyAttempt", () => ({ ...buy(), confirm: 0 })],
  ["Spotlight.get", "[SpotlightItem]"],
  ["paywall.getUnlimitedCarousel", "[PaywallCarousel]", () => ({ trigger: "x", userid: "0" })],
  ["paywall.getCreditsCarousel", "[PaywallCarousel]", () => ({ productid: 0 })],
  ["paywall.getProductCarousel", "[PaywallCarousel]", () => ({ productid: 38 })],
  ["paywall.getTokenCarousel", "[PaywallCarousel]"],
  ["payment.getDiamondPricepoints", "{PaymentPricepoint}"],
  ["payment.getCreditPricepoints", "{PaymentPricepoint}"],
  ["payment.getTokenPricepoints", "{PaymentPricepoint}"],
  ["payment.getProductPricepoints", "{PaymentPricepoint}", () => ({ productId: 38 })],
  [
    "payment.createDiamondOrder",
    "PaymentCreateOrderResponse",
    () => ({ ...order(), pricepointid: 5 }),
  ],
  [
    "payment.createCreditsOrder",
    "PaymentCreateOrderResponse",
    () => ({ ...order(), productid: 0, itemid: 0, liveMeOrderId: null }),
  ],
  [
    "payment.createProductOrder",
    "PaymentCreateOrderResponse",
    () => ({ pricepointid: 1038, trigger: "profile" }),
  ],
  [
    "payment.verifyIosPayment",
    "VerifyIosPaymentResponse",
    () => ({
      receipt: "r",
      orderId: "",
      transactionId: "t1",
      trigger: null,
      productId: null,
      itemId: null,
    }),
  ],
  ["payment.getTokenAmount", "TokenResponse"],
  ["payment.getAddon", "Addon", () => ({ orderId: "o" })],
  [
    "qa.getUnansweredQuestionsWithFilter",
    "QaUnansweredQuestionsWithFilter",
    () => ({ limit: 25, filter: null }),
  ],
  ["qa.getAskedQuestions", "QaAskedQuestions", page],
  ["qa.answerAskedQuestion", "QaAskedQuestions", answer],
  ["qa.skipAskedQuestion", "QaAskedQuestions", question],
  ["qa.answerQuestionAndGetNext", "QaSuccessNextQuestion", answer],
  ["qa.skipQuestionAndGetNext", "QaSuccessNextQuestion", question],
  ["qa.markAsSeenAskToAnswer", ok],
  ["qa.GetQuestionsToAskToUser", "QaQuestionsToAskToUser", person],
  ["qa.askToAnswer", "QaAskToAnswer", () => ({ ...person(), ...question() })],
  ["qa.getQuestionForMe", "QaGetQuestion", question],
  ["qa.getQuestionsForMeWithFilter", "QaQuestionsForMeWithFilter", questionPage],
  [
    "qa.getQuestionsForUserWithFilter",
    "QaQuestionsForUserWithFilter",
    () => ({ ...person(), ...questionPage() }),
  ],
  ["qa.getHighestMatchPossible", "QaHighestMatchPossible"],
  ["liveme.giveConsent", "LiveMeToken", () => ({ ...aid(), ...source() })],
  ["liveme.getToken", "LiveMeToken", aid],
  ["liveme.removeConsent", "LiveMeToken", () => ({ deleteInstantly: true, source: "settings" })],
  ["liveme.skipConsent", ok, source],
  ["liveme.logView", ok, source],
  ["liveme.getConsentData", "LiveMeConsentData"],
  ["liveme.getNextStartPage", "LiveMeStartPage"],
  ["liveme.isBlockedForLive", "LiveMeIsBlocked"],
  ["liveme.getShareData", "LiveMeShareData", () => ({ imageUrl: "", streamType: 1 })],
  ["timeout.getStats", "Timeout"],
  ["timeout.hasViewed", "Success"],
  ["timeout.shownAtChatAttempt", "Success"],
  ["stats.log", ok, () => ({ action: "generic", params: "{}" })],
  ["Promo.logAction", ok, () => ({ action: "promoview", promoCode: "x" })],
  ["Promo.dismiss", ok, () => ({ promoId: "x", promoVersion: "0" })],
  ["log.logXSellFeedback", ok, report],
  ["log.logXSellWOM", ok, report],
  ["log.logSunsetModal", ok, report],
  ["log.logSunsetCountdownModal", ok, () => ({ userId: "1" })],
  ["log.logWomSeen", ok, () => ({ userId: "1", toUserId: "2", partner: 2, campaign: 7 })],
];

/**
 * Rows without parameters get a function that returns an empty object, so the tests can call
 * `params` without a check. Objects instead of tuples let the test titles refer to $method and
 * $type.
 */
const cases = calls.map(([method, type, params = () => ({})]) => ({ method, type, params }));

/**
 * Picks the file to send along, or undefined for a call that uploads nothing.
 */
function fileFor(method: string): Blob | undefined {
  // This has to come before the general pattern, which also matches "clip.uploadVideo" and would
  // send a picture. Ignoring case covers "Clip.uploadVideo", which the table lists as a separate
  // method.
  if (/^clip\.uploadVideo$/i.test(method)) {
    return video();
  }
  // The name must have "upload" right after the dot, so "Photo.requestUploadProfilePhoto" gets no
  // file, while "photo.uploadRawPhoto" does.
  return /^(photo|clip)\.upload/.test(method) ? picture() : undefined;
}

/**
 * Parameters and file are made at the moment of the call, so both runs of the table send fresh
 * pictures.
 */
const call = (method: string, params: () => object) =>
  client.call(method, { ...params() }, fileFor(method));

// A method may have several rows, as search and boost do, so a title doesn't always name one case.
// Running a single row by itself skips the changes that earlier rows would have made.
test.each(cases)(
  "the client's record $type reads every field of the answer to $method",
  async ({ method, type, params }) => {
    const answer = await call(method, params);
    // An empty list would fit any record.
    expect(answer).not.toEqual([]);
    // A field that the record doesn't know is lost in reading, which makes the result differ from
    // the answer and the test fail. `toEqual` ignores keys whose value is undefined, so those
    // don't count as a difference.
    await expect(asClientReads(type, answer)).resolves.toEqual(answer);
  },
);

test("the client's record SettingsAlert reads every field of an alert", async () => {
  // A second client, because signing in with the shared one would change the member for the tests
  // that follow. The alert isn't in the table since it takes this particular account to have one.
  const warned = new TestClient(service);
  await warned.signIn("photo-moved");
  const alert = await warned.call("settings.getAlerts");
  await expect(asClientReads("SettingsAlert", alert)).resolves.toEqual(alert);
});

// Runs the same table again. The ids in `known` still come from the first member's setup, so many
// rows now name people, threads and photos that this account can't use.
describe("for a member who is alone in the world", () => {
  // What an empty answer looks like, by method. A method that isn't listed only has to give
  // something readable. The entry for "search.get" applies to all four of its rows, and
  // `objectContaining` leaves other fields of an answer open.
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
    "messages.getInbox": { hasMoreConversations: false, inbox: [] },
    "Messages.searchInbox": [],
    "Messages.getMessageBombSuggestions": [],
    "gifts.getGifts": [],
    "stickers.getPacks": [],
    "stickers.getHighlightedPacks": [],
    "Invite.getCompleteList": [],
    "invite.getFriends": [],
    "boost.getActivity": [],
    "qa.getUnansweredQuestionsWithFilter": {
      questions: [],
      totalCount: 0,
      totalCountFiltered: 0,
    },
    "qa.getHighestMatchPossible": expect.objectContaining({ highestMatches: [] }),
  };

  // Signs the shared client in as another member. Being inside this `describe`, it runs only when
  // the block is reached, so the tests above still work with the first account.
  beforeAll(() => client.signIn("empty"));

  test.each(cases)(
    "$method has an empty answer that the client can read, or refuses for want of others",
    async ({ method, type, params }) => {
      try {
        const answer = await call(method, params);
        await expect(asClientReads(type, answer)).resolves.toEqual(answer);
        // Looked up by method name alone, so the spelling has to match the table exactly,
        // including capitals. A misspelt key would silently skip the comparison.
        if (method in empty) {
          expect(answer).toEqual(empty[method]);
        }
      } catch (error) {
        // The members named here have left or can't be contacted, and the account has only its own
        // photos.
        if (!(error instanceof RefusedCall)) {
          // A failed expectation in the `try` lands here too. It is no `RefusedCall`, so it is
          // thrown again; without this check a wrong answer would be judged by its missing code.
          throw error;
        }
        // Only these refusals are accepted for want of others. Any other code fails the test, so a
        // call that starts to refuse for a new reason is noticed.
        expect([410, 603, 610, 650]).toContain(error.code);
      }
    },
  );
});
