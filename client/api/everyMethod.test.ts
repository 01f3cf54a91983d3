/*
 * Calls the service through the app's own modules, by a table that has one entry for each method
 * name, and checks that the method was really sent and that its answer could be read. The ids that
 * the calls need are looked up once per scenario and shared through `known`. The calls of a
 * scenario run in the order of the table and change the same account, so later ones build on
 * earlier ones: a photo is moved before it is deleted, and what ends the session comes last. A
 * separate test finds methods of the service that the table lacks.
 */
import { ProductId } from "../core/ProductId";
import type { ActivityItem } from "../model/activities";
import { Clip } from "../model/clips";
import { NativeError } from "../model/NativeError";
import { Photo } from "../model/photos";
import { ProfileDetailEditEntry } from "../model/profiles";
import { FilterEntry, SearchFilter } from "../model/searches";
import type { Story } from "../model/stories";
import { InviteModule } from "../platform/host";
import { ActivityCenterModule } from "./ActivityCenterModule";
import { AnalyticsModule } from "./AnalyticsModule";
import { ApplicationApiModule } from "./ApplicationApiModule";
import { type AppleSignIn, AuthApiModule } from "./AuthApiModule";
import { ActivityMoreModule, LikesModule, ViewsModule } from "./activityLists";
import { BoostModule } from "./BoostModule";
import { ClipsModule } from "./ClipsModule";
import { ConfigModule } from "./ConfigModule";
import { ConversationModule } from "./ConversationModule";
import { CounterModule } from "./CounterModule";
import { ExploreCache } from "./cache/ExploreCache";
import { ExploreModule } from "./ExploreModule";
import { FirstInSearchModule } from "./FirstInSearchModule";
import { GiftsModule } from "./GiftsModule";
import { InboxModule } from "./InboxModule";
import { InviteApiModule } from "./InviteApiModule";
import { JobModule } from "./JobModule";
import { LiveMeApiModule } from "./LiveMeApiModule";
import { LocationModule } from "./LocationModule";
import { LogModule } from "./LogModule";
import { MatchesModule } from "./MatchesModule";
import { MessageBombModule } from "./MessageBombModule";
import { PaywallApiModule } from "./PaywallApiModule";
import { PersonModule } from "./PersonModule";
import { PhotoModule } from "./PhotoModule";
import { PickMeModule } from "./PickMeModule";
import { PromoModule } from "./PromoModule";
import { PushNotificationModule } from "./PushNotificationModule";
import { QaModule } from "./QaModule";
import { ReportAbuseModule } from "./ReportAbuseModule";
import { RuleModule } from "./RuleModule";
import { SearchFilterModule } from "./SearchFilterModule";
import { SearchModule } from "./SearchModule";
import { SettingsModule } from "./SettingsModule";
import { SignupModule } from "./SignupModule";
import { SpotlightModule } from "./SpotlightModule";
import { StickersModule } from "./StickersModule";
import { SuperLikeModule } from "./SuperLikeModule";
import { NEW_MEMBER, TestService } from "./TestService";
import { TimeoutModule } from "./TimeoutModule";
import { UserModule } from "./UserModule";
import { VerificationModule } from "./VerificationModule";
import { WhoYouLikeModule } from "./WhoYouLikeModule";

/** Ids that the app has from earlier answers. */
interface Known {
  /**
   * The member behind the first visit in the list of views. Most calls that concern another member
   * use this id, and `photoid` and `theirQuestion` belong to the same person.
   */
  userid: number;
  photoid: number;
  /**
   * A photo of the account that the scenario signs in, unlike `photoid`. The table describes,
   * moves and makes it the avatar before it deletes it, so nothing after `photo.delete` can count
   * on it.
   */
  myPhotoid: number;
  /**
   * The whole item and not just an id, because the yes and no actions of the activity centre take
   * the item itself. Marking as read needs only its `activityId`.
   */
  visit: ActivityItem;
  /** The id of a member with whom photos and videos were exchanged. */
  threadid: number;
  /**
   * The last message in the conversation that went to the other member.
   * `Messages.highlightMessage` needs one that the signed-in member has sent.
   */
  myMessageId: string;
  /**
   * Photos are asked for by a text id and videos by a number, so the two clips of one conversation
   * are kept in different types.
   */
  photoClip: string;
  videoClip: number;
  /**
   * Kept whole, since the calls need its identifier, its member and its first photo.
   */
  story: Story;
  /**
   * Only the identifier of the live stream. `enter` refuses to go on without one, so no fallback
   * is needed where it is used.
   */
  liveStory: string;
  streamerId: number;
  /** The id of a question that `userid` has answered. */
  theirQuestion: number;
}
/**
 * Set by `enter` before the calls of each scenario. The table is built earlier, when this is still
 * undefined, so its entries may read it only inside their functions.
 */
let known: Known;

/**
 * The password of the new member for a short stretch of the table:
 * `Auth.changePasswordWithConfirmation` sets it, and the change by recovery code puts the one from
 * `NEW_MEMBER` back, which the last log-in uses.
 */
const OTHER_PASSWORD = "another long password";
/**
 * The names and the address are null, as in a repeated sign-in: Apple hands them over only when
 * somebody first allows the app.
 */
const appleSignIn: AppleSignIn = {
  userIdentifier: "apple:1",
  identityToken: "apple-member",
  authorisationCode: "x",
  nonce: "x",
  realUserStatus: 1,
  firstName: null,
  lastName: null,
  email: null,
};
/**
 * Adding and removing use the same id and name, so the second call takes away what the first has
 * added. Each gets a fresh object and can't see changes that the other made to it.
 */
const option = () => Object.assign(new FilterEntry(), { id: 1, name: "education" });
/**
 * A photo that isn't on the service yet: for an import it has nothing but its full address.
 */
const elsewhere = () => Object.assign(new Photo(), { fullUrl: "http://elsewhere.example/1.jpg" });
/**
 * `as const` keeps the name a literal type; as a plain string it would no longer fit a parameter
 * that allows only certain names.
 */
const importer = { name: "FACEBOOK", accessToken: "x" } as const;
/**
 * A function, because `known` is empty while the table is built. The empty string only satisfies
 * the type when a story has no identifier.
 */
const story = () => known.story.identifier ?? "";
/**
 * Takes the promise of a path, so that photos and videos can be passed on straight from the test
 * service. The upload starts only when the file's path is known.
 */
const shared = async (path: Promise<string>) => ({
  path: await path,
  message: "Look!",
  expiring: false,
});
/**
 * One fixed question for skipping, answering and asking. Commenting uses `known.theirQuestion`
 * instead, because that needs a question which the other member has answered.
 */
const QUESTION = 501;
/**
 * Sent twice, once for an ordinary question and once for one that somebody has asked. The member's
 * own answer, 1, is among the accepted ones, 1 and 2.
 */
const answer = {
  questionid: QUESTION,
  answer: 1,
  accepted: [1, 2],
  importance: 2,
  explanation: "",
  isPrivate: false,
};

/** What the app does with each method of the service, in an order that a member could follow. */
const calls: { [method: string]: () => Promise<unknown> } = {
  // At the start and around the account
  "auth.getConfig": () => ConfigModule.get(),
  "auth.getStartPage": () => AuthApiModule.getStartPage(),
  "url.get": () => ApplicationApiModule.getUrlFromApi("https://www.vandu.example/x"),
  "messages.getChatServer": () => ApplicationApiModule.getZorrinServer(),
  "pushnotifications.register": () => PushNotificationModule.register(),
  "pushnotifications.doAction": () => PushNotificationModule.doPushNotificationAction("message"),
  "pushnotifications.release": () => PushNotificationModule.release(),
  "stats.log": () => AnalyticsModule.log("generic", { type: "test" }),
  "location.suggest": () => LocationModule.getSuggestions("Ber"),
  "location.getNearestKnown": () => LocationModule.getNearestKnown(52.5, 13.4),

  // The own member and the settings
  "user.self": () => UserModule.getSelf(true),
  "user.getFilter": () => UserModule.getFilter(),
  "User.saveMyInformation": () => UserModule.setMyInformation("I paint"),
  "User.getEditProfile": () => UserModule.getEditProfileDetails(),
  "User.saveProfileDetailEntry": async () => {
    // The entry to save comes from the service itself, so this call sends `User.getEditProfile` as
    // well unless the details are stored. The check below only wants the method to be among those
    // sent, so that does no harm.
    const [group] = (await UserModule.getEditProfileDetails()) ?? [];
    // An account without details still sends something: no answer gives no group, no group gives
    // `{}`, and its empty list of values leaves `entry` to the default, a blank one.
    const [entry = new ProfileDetailEditEntry()] = Object.values(group?.details ?? {});
    return UserModule.setEditProfileDetail(entry);
  },
  "User.saveSegmentation": () => UserModule.saveSegmentation("date"),
  "User.giveOrnuConsent": () => UserModule.giveOrnuConsent(true, false, "happy"),
  "payment.setIosStoreCountry": () => UserModule.getAppStoreCountry(),
  "UserClustering.getJobSuggestions": () => JobModule.getJobs("bak", "FEMALE"),
  "settings.get": () => SettingsModule.update(),
  "settings.getAlerts": async () => (await SettingsModule.getAlerts()) ?? "nothing new",
  "settings.markPromoAsRead": () => SettingsModule.markPromoAsRead("welcome"),
  "Settings.changeAccountState": () => SettingsModule.changeAccountState("ACTIVE"),
  "Settings.browseAnonymously": () => SettingsModule.setAnonymous(true),
  "Settings.saveVerifiedProfilesOnly": () => SettingsModule.saveVerifiedProfilesOnly(true),
  "Settings.saveFirstContactWall": () => SettingsModule.saveFirstContactWall(true),
  "Settings.saveNotInterestedReply": () => SettingsModule.saveNotInterestedReply(true, "No"),
  "Settings.saveHiReply": () => SettingsModule.saveHiReply(true, "Hi"),
  "Settings.saveThanksReply": () => SettingsModule.saveThanksReply(true, "Thanks"),
  "Settings.updateEmailSettings": () => SettingsModule.updateEmailSettings({ 1: "YES" }),
  "Settings.updatePushNotificationSettings": () =>
    SettingsModule.updatePushNotificationSettings({ 1: "NO" }),
  "User.getBlockedList": () => SettingsModule.getBlockedPeopleList(),
  "User.getPrivateAccessList": () => SettingsModule.getPrivateAccessPeopleList(),
  "Photo.removePrivateAccess": () => SettingsModule.removeUsersFromPrivateAccess([known.userid]),
  "user.saveAppFeedback": () => SettingsModule.sendFeedback("happy", "Nice"),
  "Payment.enableCreditsTopup": () => SettingsModule.enableCreditsTopup(),
  "Payment.stopCreditsTopup": () => SettingsModule.stopCreditsTopup(),
  "Payment.stopUnlimitedRecurring": () => SettingsModule.stopUnlimitedRecurring(),
  "Payment.stopProductRecurring": () => SettingsModule.stopProductRecurring(38),
  "Payment.deleteAlias": () => SettingsModule.deleteAlias("card"),

  // What passes between members
  "counters.get": () => CounterModule.get(true),
  "Matches.ilike": () => WhoYouLikeModule.get(0, 30),
  "Matches.mymatches": () => MatchesModule.get(0, 30),
  "Activitycenter.getviews": () => ViewsModule.get(0, 30, 0, true),
  "Activitycenter.getlikes": () => LikesModule.get(0, 30, 0),
  "Activitycenter.getmore": () => ActivityMoreModule.get(0, 30, 0),
  "Activitycenter.hasNewActivity": () =>
    ActivityCenterModule.hasNewActivity("ACTIVITY_VIEWS", 30, 0),
  "Activitycenter.setAsRead": () =>
    ActivityCenterModule.setAsRead("ACTIVITY_VIEWS", known.visit.activityId ?? ""),
  "Activitycenter.setLastSeen": () => ActivityCenterModule.setLastSeen("ACTIVITY_VIEWS"),
  "Activitycenter.handleYesAction": () =>
    ActivityCenterModule.handleYesAction("ACTIVITY_VIEWS", known.visit),
  "Activitycenter.handleNoAction": () =>
    ActivityCenterModule.handleNoAction("ACTIVITY_VIEWS", known.visit),
  "timeout.getStats": () => TimeoutModule.getTimeouts(),
  "timeout.hasViewed": () => TimeoutModule.setAsViewed(),
  "timeout.shownAtChatAttempt": () => TimeoutModule.setShownAtChatAttempt(),

  // Search
  "search.getFilter": () => SearchFilterModule.get(),
  "search.saveFilter": async () =>
    SearchFilterModule.set((await SearchFilterModule.get()) ?? new SearchFilter()),
  "filter.getAdvancedOptions": () => SearchFilterModule.getAdvancedOptions(),
  "filter.addFilterOption": () => SearchFilterModule.addFilterOption(option()),
  "filter.removeFilterOption": () => SearchFilterModule.removeFilterOption(option()),
  "search.get": () => SearchModule.get(0, 52, "all"),
  "search.setAppReviewCard": () => SearchModule.setAppReviewCardSeen(),

  // Explore and live streams
  "Explore.getStories": () => ExploreModule.getStories(20, null, null, false),
  "Explore.getLiveStories": () => ExploreModule.getLiveStories(20),
  "Explore.markSeen": () => ExploreModule.markSeen(story(), false),
  "Explore.skip": () => ExploreModule.skipPerson(story(), false, true),
  "Explore.photoComment": () =>
    ExploreModule.photoComment(story(), Number(known.story.photos?.[0]?.photoId), "Nice!"),
  "Explore.dislike": () =>
    ExploreModule.dislikePerson(story(), Number(known.story.userId), false, false),
  "Explore.like": () => ExploreModule.likePerson(story(), Number(known.story.userId), false, false),
  "Explore.startViewingLiveStream": () => ExploreModule.startViewingLiveStream(known.liveStory),
  "Explore.likeLiveStream": () => ExploreModule.likeLiveStream(known.liveStory),
  "Explore.sharedLiveStream": () => ExploreModule.sharedLiveStream(known.liveStory),
  "Explore.sendLiveStreamMessage": () =>
    ExploreModule.sendLiveStreamMessage(known.liveStory, "Hello"),
  "Explore.stopViewingLiveStream": () => ExploreModule.stopViewingLiveStream(known.liveStory),
  "Explore.liveStreamComment": () =>
    ExploreModule.liveStreamComment(known.liveStory, known.streamerId, "Hello"),
  "Explore.startLiveStream": () => ExploreModule.startLiveStream(),
  "Explore.stopLiveStream": () => ExploreModule.stopLiveStream(),
  "Explore.getCameraType": async () => {
    // A stored camera type could answer without the service, and then `Explore.getCameraType`
    // would be missing from the calls that were sent.
    await ExploreCache.defaultCameraType.delete();
    return ExploreModule.getDefaultCameraType();
  },
  "Payment.getGameUnlockTriggers": () => ExploreModule.getUnlockTriggers(),
  "Instagram.getTags": () => ExploreModule.getInstagramTags(-1, -1),
  "Instagram.searchTags": () => ExploreModule.searchInstagramTags("sun", 20),

  // The paywall
  "paywall.getUnlimitedCarousel": () => PaywallApiModule.getPremiumCarousel("test", null),
  "paywall.getCreditsCarousel": () => PaywallApiModule.getCreditsCarousel(null),
  "paywall.getProductCarousel": () => PaywallApiModule.getProductCarousel(ProductId.BOOST),
  "paywall.getTokenCarousel": () => PaywallApiModule.getTokenCarousel(),
  "payment.getDiamondPricepoints": () => PaywallApiModule.getPremiumPricepoints(),
  "payment.getCreditPricepoints": () => PaywallApiModule.getCreditsPricepoints(),
  "payment.getTokenPricepoints": () => PaywallApiModule.getTokenPricepoints(),
  "payment.getProductPricepoints": () => PaywallApiModule.getProductPricepoints(ProductId.BOOST),
  "payment.createDiamondOrder": () => PaywallApiModule.createDiamondOrder(5, "test"),
  "payment.createProductOrder": () => PaywallApiModule.createProductOrder(1038, "test"),
  "payment.createCreditsOrder": () =>
    PaywallApiModule.createCreditsOrder({ pricepointid: 3, trigger: "test" }),
  "payment.verifyIosPayment": () =>
    PaywallApiModule.verifyIosPayment({
      receipt: "paid",
      orderId: "",
      transactionId: known.userid.toString(),
      trigger: null,
    }),
  "payment.getTokenAmount": () => PaywallApiModule.getTokenAmount(),
  "payment.getAddon": () => PaywallApiModule.getAddon("1"),

  // What is bought
  "boost.add": () => BoostModule.buy("test", true),
  "boost.getBoostAssignments": () => BoostModule.get(),
  "boost.fetch": () => BoostModule.poll(),
  "boost.getActivity": () => BoostModule.getActivity(),
  "superLike.getData": () => SuperLikeModule.getPersonData(),
  "superLike.getPhotoData": () => SuperLikeModule.getPhotoData(),
  "superLike.superLike": () => SuperLikeModule.superLikePerson(known.userid, "explore"),
  "photo.superlike": () => SuperLikeModule.superLikePhoto(known.userid, known.photoid, "explore"),
  "spotlight.add": () => SpotlightModule.buy("test", true),
  "Spotlight.get": () => SpotlightModule.get(),
  "Payment.addFirstInSearch": () => FirstInSearchModule.buy("test", true),
  "search.getFirstInSearchCard": () => FirstInSearchModule.getFirstInSearchCard(),
  "game.pickMe": () => PickMeModule.buy("test", true),
  "Messages.getMessageBombStatus": () => MessageBombModule.getStatus(),
  "Messages.getMessageBombSuggestions": () => MessageBombModule.getSuggestions(),
  "Messages.sendMessageBomb": () => MessageBombModule.buy("test", "Who likes the sea?", true),
  "gifts.getGifts": () => GiftsModule.getGifts(),
  "gifts.sendGift": () => GiftsModule.buyGift(known.threadid, 1, ""),
  "stickers.getPacks": () => StickersModule.getPacks(),
  "stickers.getHighlightedPacks": () => StickersModule.getHighlightedPacks(),
  "stickers.sendSticker": () => StickersModule.sendSticker(known.threadid, 101),
  "stickers.addPack": () => StickersModule.addPack(2),
  "stickers.buyPack": () => StickersModule.purchaseStickerPack(3),

  // Conversations
  "messages.getInbox": () => InboxModule.get("ALL"),
  "Messages.searchInbox": () => InboxModule.searchInbox("a"),
  "Messages.getConversation": () => ConversationModule.getConversation(known.threadid),
  "Messages.markAsRead": () => ConversationModule.markAsRead(known.threadid),
  "Messages.setTypingState": () => ConversationModule.setTypingState(known.threadid, true),
  "Messages.toggleFavorite": () => ConversationModule.toggleFavourite(known.threadid),
  "Messages.send": () => ConversationModule.send(known.threadid, "Hi!"),
  "Messages.highlightMessage": () =>
    ConversationModule.buyHighlightedMessage("test", known.threadid, known.myMessageId),
  "Messages.voteToUnlockConversation": () =>
    ConversationModule.voteToUnlockConversation(known.threadid),
  "clip.uploadPhoto": async () =>
    ConversationModule.sharePhoto(known.threadid, await shared(service.newPicture())),
  "clip.uploadVideo": async () =>
    ConversationModule.shareVideo(known.threadid, await shared(service.newVideo())),
  "Clip.uploadVideo": async () =>
    ClipsModule.sendClip(known.threadid, await service.newVideo(), true),
  "clip.getPhoto": () => ClipsModule.getPhoto(known.photoClip),
  "clip.getVideo": () => ClipsModule.getClip(known.videoClip),
  "clip.setPhotoSeen": () => ClipsModule.setPhotoSeen(known.threadid, known.photoClip),
  "clip.setClipSeen": () => ClipsModule.setClipSeen(known.threadid, known.videoClip),
  "clip.hasSeenOnboarding": () => ClipsModule.hasSeenOnboarding(),
  "clip.setOnboardingSeen": () => ClipsModule.setSeenOnboarding(),
  "Messages.contactWallReply": () => ConversationModule.contactWallReply(known.threadid),
  "Messages.contactWallNotInterested": () => ConversationModule.contactWallDismiss(known.threadid),
  "Messages.notInterested": () => ConversationModule.pushToChatNotInterested(known.threadid),
  "Messages.archiveMultiple": () => InboxModule.archiveThreads([known.threadid]),
  "Messages.deleteMultiple": () => InboxModule.deleteThreads([known.threadid]),
  "messages.deleteSecretMessages": () => InboxModule.deleteSecretMessages(),

  // Questions and invitations
  "qa.getUnansweredQuestionsWithFilter": () => QaModule.getUnansweredQuestionsWithFilter(25, null),
  "qa.skipQuestionAndGetNext": () => QaModule.skipQuestionAndGetNext(QUESTION),
  "qa.answerQuestionAndGetNext": () => QaModule.answerQuestionAndGetNext(answer),
  "qa.getAskedQuestions": () => QaModule.getAskedQuestions(0, 25),
  "qa.answerAskedQuestion": () => QaModule.answerAskedQuestion(answer),
  "qa.skipAskedQuestion": () => QaModule.skipAskedQuestion(QUESTION),
  "qa.markAsSeenAskToAnswer": () => QaModule.markAsSeenAskToAnswer(),
  "qa.getQuestionForMe": () => QaModule.getQuestionForMe(QUESTION),
  "qa.getQuestionsForMeWithFilter": () => QaModule.getQuestionsForMeWithFilter(0, 25, ""),
  "qa.getHighestMatchPossible": () => QaModule.getHighestMatchPossible(),
  "qa.getQuestionsForUserWithFilter": () =>
    QaModule.getQuestionsForUserWithFilter(known.userid, 0, 25, ""),
  "qa.commentOnQuestion": () =>
    QaModule.commentOnQuestion(known.userid, known.theirQuestion, "Why?"),
  "qa.GetQuestionsToAskToUser": () => QaModule.getQuestionsToAskToUser(known.userid),
  "qa.askToAnswer": () => QaModule.askToAnswer(known.userid, QUESTION),
  "Invite.getCompleteList": () => InviteApiModule.getContacts(),
  "invite.getFriends": () => InviteApiModule.getFriends(),
  "invite.inviteContacts": () => InviteApiModule.inviteAllContacts(),
  "invite.importList": () => InviteApiModule.importList([]),
  "invite.importPhoneNumbers": () => InviteApiModule.importPhoneNumbers([]),

  // Photos
  "photo.upload": async () => PhotoModule.upload(await service.newPicture(), "PUBLIC", "CAMERA"),
  "photo.uploadRawPhoto": async () => PhotoModule.rawUpload(await service.newPicture()),
  "user.importPhotos": () => PhotoModule.import(importer, "PUBLIC", [elsewhere()]),
  "Photo.updatedescription": () => PhotoModule.setDescription(known.myPhotoid, "Rome"),
  "photo.move": () => PhotoModule.move(known.myPhotoid, "PROFILE"),
  "photo.setAsAvatar": () => PhotoModule.setAvatar(known.myPhotoid),
  "photo.delete": () => PhotoModule.delete(known.myPhotoid),
  "photo.like": () => PhotoModule.like(known.userid, known.photoid),
  "photo.comment": () => PhotoModule.comment(known.userid, known.photoid, "Nice!"),
  "photo.requestprivateaccess": () => PhotoModule.requestPrivateAccess(known.userid),
  "Photo.requestUploadProfilePhoto": () => PhotoModule.askToUploadProfilePhoto(known.userid),

  // Another member
  "user.getprofile": () => PersonModule.get(known.userid, true),
  "user.getPersistentCounters": () => PersonModule.getPersistentCounters(known.userid),
  "user.getRules": async () => {
    // Earlier calls may have left rules of this member in the cache. They have to go first, or
    // `get` could be content with them and `user.getRules` would never be sent.
    await RuleModule.deleteSelfAndAllPersons();
    return RuleModule.get(known.userid);
  },
  "user.getOwnRules": () => RuleModule.getSelf(),
  "user.getRuleFile": () => RuleModule.getRuleFile(),
  "user.requestMoreInformation": () => PersonModule.requestMoreInformation(known.userid),
  "user.vote": () => PersonModule.like(known.userid),
  "user.hideUser": () => PersonModule.hide(known.userid),
  "user.unhideUser": () => PersonModule.unhide(known.userid),
  "user.report": () => ReportAbuseModule.reportUser(known.userid, 0, ""),
  "photo.reportAbuse": () => ReportAbuseModule.reportPhoto(known.userid, known.photoid, 2, ""),
  "user.block": () => PersonModule.block(known.userid),
  "user.unblock": () => PersonModule.unblock(known.userid),

  // The partners
  "liveme.giveConsent": () => LiveMeApiModule.giveConsent("device", "settings"),
  "liveme.getToken": () => LiveMeApiModule.getToken("device", true),
  "liveme.getShareData": () => LiveMeApiModule.getShareData({ imageUrl: "x", streamType: 1 }),
  "liveme.getConsentData": () => LiveMeApiModule.getConsentData(),
  "liveme.logView": () => LiveMeApiModule.logConsentView("settings"),
  "liveme.skipConsent": () => LiveMeApiModule.skipConsent("settings"),
  "liveme.removeConsent": () => LiveMeApiModule.removeConsent(true, "settings"),
  "liveme.getNextStartPage": () => LiveMeApiModule.getNextStartPage(),
  "liveme.isBlockedForLive": () => LiveMeApiModule.isBlockedForLive(),
  "Promo.logAction": () => PromoModule.log("promoview", "welcome"),
  "Promo.dismiss": () => PromoModule.dismiss("1", "0"),
  "log.logXSellFeedback": () => LogModule.logXSellFeedback(1, 1, 1),
  "log.logXSellWOM": () => LogModule.logXSellWOM(1, 1, 1),
  "log.logWomSeen": () => LogModule.logWomSeen(1, 2, 1, 7),
  "log.logSunsetModal": () => LogModule.logSunsetModal(1, 1, 2),
  "log.logSunsetCountdownModal": () => LogModule.logSunsetCountdownModal(1),

  // Registering and signing in, which end the session
  "register.getRegistrationStepDetails": () => SignupModule.getRegistrationStepDetails(),
  "register.getCompleteProfileDetails": () => SignupModule.getCompleteProfileDetails(),
  "register.getMarketingConsentSettings": () => SignupModule.getMarketingConsentSettings(),
  "register.completeEmail": () => SignupModule.completeEmail("emma@demo.example"),
  "register.complete": () => SignupModule.signup(NEW_MEMBER, true),
  "Auth.recoverpassword": () => SettingsModule.forgotPassword("emma@demo.example"),
  "Auth.logout": () => AuthApiModule.logout(),
  "auth.recoverpassword": () => AuthApiModule.forgotPassword("emma@demo.example"),
  "auth.logInOrRegisterByFacebook": () =>
    AuthApiModule.logInOrRegisterByFacebook("facebook-new", "all"),
  "auth.logInByFacebook": () =>
    AuthApiModule.logInByFacebook("facebook-member", "", "all", null, false),
  "auth.loginByApple": () => AuthApiModule.loginByApple(appleSignIn),
  "auth.loginByAutoLoginToken": async () => {
    // The test service hands out the two keys that a log-in link would carry. They can't be
    // constants, since they are made for this run.
    const keys = await service.control("/link", { email: "friend@demo.example" });
    // `control` doesn't tell the type of its answer, so the cast states what this path returns.
    // Nothing checks it here: a missing key would show only when the log-in fails.
    const { lk, rk } = keys as { lk: string; rk: string };
    return AuthApiModule.loginByAutoLoginToken(lk, rk);
  },
  "register.create": () => SignupModule.signup(NEW_MEMBER, false),
  "verification.verifyPhoneNumber": async () =>
    VerificationModule.verifyPhoneNumber(...(await service.provePhone("+31622223333"))),
  "Auth.changePasswordWithConfirmation": () =>
    SettingsModule.changePassword(NEW_MEMBER.password, OTHER_PASSWORD, OTHER_PASSWORD),
  "auth.loginByRememberToken": async () => {
    // Ends the session of the new member, who was registered a few entries above. The app isn't
    // told, and finds out with its next call.
    await service.control("/session", { email: NEW_MEMBER.email, end: "token" });
    // No function for this log-in is called here. The session has to notice that it has ended,
    // sign in by itself with the remember token and still bring the answer; the check of the sent
    // methods proves that it did.
    return UserModule.getSelf(true);
  },
  "Auth.changePasswordWithCodeWithConfirmation": async () => {
    // By now the account has `OTHER_PASSWORD`. The password taken from `NEW_MEMBER` is the one to
    // return to, not the current one.
    const { email, password } = NEW_MEMBER;
    // Stands in for reading the recovery mail: the test service gives the code directly.
    const { code } = (await service.control("/recovery", { email })) as { code: string };
    // The password goes in twice because the method wants it confirmed. If this entry failed, the
    // log-in after it would fail too, since it uses the same password.
    return SettingsModule.changePasswordWithCode(email, code, password, password);
  },
  "auth.logInByUserPass": () =>
    AuthApiModule.logInByUserPass(NEW_MEMBER.email, NEW_MEMBER.password),
};

/**
 * Declared after the table that uses it, which works because the entries read it only when a test
 * runs.
 */
let service: TestService;
// One service serves both scenarios, which keeps the tests quick. They are kept apart by the reset
// in `enter` and not by a new start.
beforeAll(async () => {
  // Each request logs its method, and the refusals in the empty scenario may log errors, which
  // would bury the results. Muting comes before the start, so that is quiet as well.
  for (const level of ["log", "debug", "error"] as const) {
    jest.spyOn(console, level).mockImplementation();
  }
  // There is no address book in a test. The contacts are given as JSON text, one person in a list,
  // so that the calls for invitations have somebody to work with.
  jest.spyOn(InviteModule, "GetAllLocalContacts").mockResolvedValue('[{"email": "a@b.example"}]');
  service = await TestService.start();
});
// Returns the promise of `stop`, so Jest waits until the service has ended.
afterAll(() => service.stop());

/** A conversation with everything in it. */
async function friend() {
  // The word picks out one prepared conversation of the signed-in member. It must be searched
  // while `member` is signed in, because other accounts have their own inbox.
  const [thread] = (await InboxModule.searchInbox("accordion")) ?? [];
  // Without a hit this is NaN and not undefined, so the mistake would show in the calls that use
  // the id and not here.
  const threadid = Number(thread?.threadid);
  const messages = (await ConversationModule.getConversation(threadid))?.messages ?? [];
  // Finds the first attachment of a type. Messages without one are read as an empty object, whose
  // type doesn't match, so they are passed over without a check of their own.
  const clipId = (type: string) => {
    const clips = messages.map(({ options }) => Clip.fromJson(options?.attachment ?? {}));
    // Gives "" when the conversation has no such clip. For the photo it stays "", while the number
    // made of it for the video is 0.
    return clips.find((clip) => clip.type === type)?.attachmentId ?? "";
  };
  // `toId` equal to the thread's id marks messages to the other member, since a conversation goes
  // by that member's id. `findLast` takes the one nearest the end of the list.
  return {
    threadid,
    myMessageId: messages.findLast(({ toId }) => toId === threadid)?.messageId ?? "",
    photoClip: clipId("photo"),
    videoClip: Number(clipId("video")),
  };
}

/**
 * Prepares the service and fills `known`. It signs in twice: first as `member`, who has visits,
 * stories and conversations to take ids from, then as the account of the scenario, which will make
 * the calls.
 */
async function enter(scenario: string): Promise<void> {
  // Has to be the first step. The calls of the scenario before have deleted a conversation and a
  // photo and registered `NEW_MEMBER`, and the same calls are about to run again.
  await service.control("/reset", {});
  await service.signIn("member");
  await PushNotificationModule.setToken("push-token");
  const visits = await ViewsModule.get(0, 30, 0);
  // The list of views is nested: the outer `data` holds groups and the inner one their items. This
  // is the first item of the first group, or undefined if either is empty.
  const [visit] = visits?.data?.[0]?.data ?? [];
  // Loads the profile only if the visit tells whose it is; otherwise null leads to the error
  // below.
  const person = visit?.userId ? await PersonModule.get(visit.userId) : null;
  const [story] = await ExploreModule.getStories(1, null, null, false);
  const [live] = (await ExploreModule.getLiveStories(1)) ?? [];
  // Stops here with one clear message, where missing ids would make dozens of calls fail for
  // reasons that are hard to trace. It also lets the compiler treat these values as present
  // further down.
  if (!visit || !person?.userid || !story || !live?.identifier) {
    throw new Error("The member has met nobody");
  }
  // Both this and the answered question are fetched before the second sign-in, as they depend on
  // what `member` can see.
  const talk = await friend();
  const answered = await QaModule.getQuestionsForUserWithFilter(person.userid, 0, 1, "");
  // For "member" this is the same account again. For "empty" the ids above now belong to people
  // whom this account can't reach, which is what that scenario is about.
  await service.signIn(scenario);
  // Read only now, since the photo that will be moved and deleted must belong to the account that
  // makes the calls. An account without photos gets NaN for `myPhotoid`.
  const { photos } = (await UserModule.getSelf()) ?? {};
  known = {
    visit,
    userid: person.userid,
    photoid: Number(person.photos?.photosProfile?.[0]?.photoId),
    myPhotoid: Number(photos?.photosPublic?.[0]?.photoId ?? photos?.photosProfile?.[0]?.photoId),
    story,
    liveStory: live.identifier,
    streamerId: Number(live.userId),
    theirQuestion: Number(answered?.questions?.[0]?.questionId),
    ...talk,
  };
}

// Looks in one direction only: a method of the service without an entry. An entry whose name the
// service doesn't know shows in the tests below, where that name is never sent.
test("the app uses every method of the service", async () => {
  const names = new Set(Object.keys(calls));
  // Comparing with an empty list makes the failure name what is missing: for a new method
  // `photo.rotate` it would show `["photo.rotate"]`. Upper and lower case count, so
  // `clip.uploadVideo` and `Clip.uploadVideo` need an entry each.
  expect([...(await TestService.methodNames())].filter((name) => !names.has(name))).toEqual([]);
});

/** In the empty world, the members whose ids are used have left, with all that was theirs. */
const REFUSALS_OF_NOBODY = [
  "ERROR_PROFILE_USERNOTFOUND",
  "ERROR_MESSAGE_CANNOTCONTACTUSER",
  "ERROR_SPOTLIGHT_EMPTY",
];

// Runs the whole table twice, since answers with empty lists and missing fields have to be
// readable as well as full ones.
describe.each(["member", "empty"])("for %s", (scenario) => {
  // Once per scenario and not before each test: the calls rely on what earlier ones have done. A
  // single test that is run by its name can therefore fail, such as the last log-in, which needs
  // the member that `register.create` makes.
  beforeAll(() => enter(scenario));

  // `Object.entries` keeps the order in which the table is written, so that order is also the
  // order of the tests. Moving an entry can break those after it.
  test.each(Object.entries(calls))(
    "the app calls %s and reads its answer",
    async (method, call) => {
      // Collects the names of the methods that reach the service while the function runs,
      // including those that the app sends on its own, such as a log-in to renew the session.
      const sent = await service.callsOf(async () => {
        try {
          // Null means that no answer could be read. Undefined passes, so functions that return
          // nothing are fine. Where null is a proper result, the entry replaces it, as
          // `settings.getAlerts` does with "nothing new".
          expect(await call()).not.toBeNull();
        } catch (error) {
          // Only the empty scenario may be refused, and only by the service. A failed expectation
          // from the `try` lands here too; it is no `NativeError`, so it is thrown again and still
          // fails the test.
          if (scenario !== "empty" || !(error instanceof NativeError)) {
            throw error;
          }
          // A refusal counts as an answer only if it says that the other member or their things
          // are gone. A different code, such as one for a wrong parameter, fails the test.
          expect(REFUSALS_OF_NOBODY).toContain(error.code);
        }
      });
      // Checked after a refusal too: the request must have gone out in either case. It asks for
      // the name among others, because some entries fetch what they need with calls of their own.
      expect(sent).toContain(method);
    },
  );
});
