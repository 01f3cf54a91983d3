/*
 * Compares a list of the calls that the app makes with the methods that the service knows by name.
 * The table holds the names as text, grouped by the part before the dot, and the test joins both
 * parts and looks each name up. Nothing is called, so the test needs no running service and no
 * account; it shows that a method exists, but not what it answers. Areas such as "photo" and
 * "Photo" are separate entries, since the app writes the first part in both ways.
 */
import { methodNamed } from ".";

/** The methods that the app calls, by the first part of their names. */
const calls: Record<string, string> = {
  auth: `
    getConfig getStartPage logInByUserPass logInOrRegisterByFacebook logInByFacebook
    loginByApple loginByAutoLoginToken loginByRememberToken recoverpassword
  `,
  Auth: `
    recoverpassword logout changePasswordWithConfirmation changePasswordWithCodeWithConfirmation
  `,
  register: `
    getRegistrationStepDetails getCompleteProfileDetails getMarketingConsentSettings create
    complete completeEmail
  `,
  verification: "verifyPhoneNumber",
  url: "get",
  location: "suggest getNearestKnown",
  pushnotifications: "register release doAction",
  user: `
    self getFilter saveAppFeedback getprofile getPersistentCounters vote block unblock hideUser
    unhideUser requestMoreInformation getRules getOwnRules getRuleFile report importPhotos
  `,
  User: `
    saveMyInformation getEditProfile saveProfileDetailEntry saveSegmentation giveOrnuConsent
    getBlockedList getPrivateAccessList
  `,
  UserClustering: "getJobSuggestions",
  payment: `
    setIosStoreCountry getDiamondPricepoints getCreditPricepoints getTokenPricepoints
    getProductPricepoints createDiamondOrder createCreditsOrder createProductOrder
    verifyIosPayment getTokenAmount getAddon
  `,
  settings: "get getAlerts markPromoAsRead",
  Settings: `
    changeAccountState browseAnonymously saveVerifiedProfilesOnly saveFirstContactWall
    saveNotInterestedReply saveHiReply saveThanksReply updateEmailSettings
    updatePushNotificationSettings
  `,
  Photo: "removePrivateAccess updatedescription requestUploadProfilePhoto",
  Payment: `
    enableCreditsTopup stopCreditsTopup stopUnlimitedRecurring stopProductRecurring deleteAlias
    getGameUnlockTriggers addFirstInSearch
  `,
  photo: `
    reportAbuse upload move delete setAsAvatar like comment requestprivateaccess uploadRawPhoto
    superlike
  `,
  counters: "get",
  Matches: "ilike mymatches",
  Activitycenter: `
    getviews getlikes getmore hasNewActivity setAsRead setLastSeen handleYesAction
    handleNoAction
  `,
  Explore: `
    getStories getLiveStories like dislike skip markSeen photoComment liveStreamComment
    startViewingLiveStream stopViewingLiveStream likeLiveStream sharedLiveStream
    sendLiveStreamMessage startLiveStream stopLiveStream getCameraType
  `,
  Instagram: "getTags searchTags",
  search: "get getFilter saveFilter getFirstInSearchCard setAppReviewCard",
  filter: "getAdvancedOptions addFilterOption removeFilterOption",
  messages: "getChatServer getInbox deleteSecretMessages",
  Messages: `
    searchInbox archiveMultiple deleteMultiple getConversation send markAsRead setTypingState
    toggleFavorite highlightMessage voteToUnlockConversation notInterested contactWallReply
    contactWallNotInterested getMessageBombStatus getMessageBombSuggestions sendMessageBomb
  `,
  clip: `
    uploadPhoto uploadVideo getVideo getPhoto setClipSeen setPhotoSeen hasSeenOnboarding
    setOnboardingSeen
  `,
  Clip: "uploadVideo",
  gifts: "getGifts sendGift",
  stickers: "getPacks getHighlightedPacks sendSticker addPack buyPack",
  Invite: "getCompleteList",
  invite: "getFriends inviteContacts importList importPhoneNumbers",
  boost: "add getBoostAssignments fetch getActivity",
  superLike: "getData getPhotoData superLike",
  Spotlight: "get",
  spotlight: "add",
  game: "pickMe",
  paywall: "getUnlimitedCarousel getCreditsCarousel getProductCarousel getTokenCarousel",
  qa: `
    getUnansweredQuestionsWithFilter answerQuestionAndGetNext skipQuestionAndGetNext
    getAskedQuestions answerAskedQuestion skipAskedQuestion markAsSeenAskToAnswer askToAnswer
    GetQuestionsToAskToUser commentOnQuestion getQuestionForMe getQuestionsForMeWithFilter
    getQuestionsForUserWithFilter getHighestMatchPossible
  `,
  liveme: `
    getToken giveConsent removeConsent skipConsent logView getConsentData getNextStartPage
    isBlockedForLive getShareData
  `,
  timeout: "getStats hasViewed shownAtChatAttempt",
  stats: "log",
  Promo: "logAction dismiss",
  log: "logXSellFeedback logXSellWOM logSunsetModal logSunsetCountdownModal logWomSeen",
};

// The table is kept by hand, so this test knows only the names written there. When the app starts
// to call another method, its name has to be added to the table, or the test passes although the
// service lacks it. A method that the service has but the table doesn't name isn't reported
// either.
test("has every method that the app calls", () => {
  // The longer lists begin and end with line breaks. Without the trim, the split would give empty
  // names at both ends, such as "auth.", which would then be looked up as methods. Splitting at
  // any run of white space lets a list go over several lines: "getTags searchTags" under Instagram
  // becomes "Instagram.getTags" and "Instagram.searchTags", and a single word such as "get" under
  // url becomes just "url.get".
  const names = Object.entries(calls).flatMap(([area, list]) =>
    list
      .trim()
      .split(/\s+/)
      .map((name) => `${area}.${name}`),
  );
  // A lookup that answers null means that there is no such method. Comparing the names left over
  // with an empty list, instead of checking a count or a flag, makes a failure print exactly which
  // methods are missing, all of them in one run.
  expect(names.filter((name) => methodNamed(name) === null)).toEqual([]);
});
