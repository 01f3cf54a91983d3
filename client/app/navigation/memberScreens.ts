// All that lies behind the log-in, and the registration, loads as one piece. Of two
// pieces, the bundler would move whatever they share into the start of the app, where
// every visitor would wait for it. Each file runs when its screen is first drawn.

export { PaywallController } from "../../controllers/PaywallController";
export { ActivityCenterTabBar } from "../../screens/activity/lists/ActivityCenterTabBar";
export { LikesTab, MoreTab, ViewsTab } from "../../screens/activity/lists/activityTabs";
export { MatchesAndYourLikesTabBar } from "../../screens/activity/MatchesAndYourLikesTabBar";
export { MatchesScreen } from "../../screens/activity/MatchesScreen";
export { YourLikes } from "../../screens/activity/YourLikes";
export { BoostProgressScreen } from "../../screens/boost/BoostProgressScreen";
export { IOSPermissions } from "../../screens/common/IOSPermissions";
export { ConversationScreen } from "../../screens/conversation/ConversationScreen";
export { ClipRecorder } from "../../screens/conversation/camera/ClipRecorder";
export { MediaSharing } from "../../screens/conversation/camera/MediaSharing";
export { MediaPlay } from "../../screens/conversation/media/MediaPlay";
export { MessageBomb } from "../../screens/conversation/paid/MessageBomb";
export { SendGifts } from "../../screens/conversation/paid/SendGifts";
export { Stickers } from "../../screens/conversation/stickers/Stickers";
export { StickersPage } from "../../screens/conversation/stickers/StickersPage";
export { dealAhead } from "../../screens/explore/dealStories";
export { ExploreScreen } from "../../screens/explore/ExploreScreen";
export { PhotoPicker } from "../../screens/explore/picker/PhotoPicker";
export { PhotoPickerSelectorScreenLiveTab } from "../../screens/explore/picker/PhotoPickerSelectorScreenLiveTab";
export { PhotoPickerSelectorScreenPhotoTab } from "../../screens/explore/picker/PhotoPickerSelectorScreenPhotoTab";
export { PhotoPickerSelectorScreenVanduTab } from "../../screens/explore/picker/PhotoPickerSelectorScreenVanduTab";
export { PhotoPickerTabBar } from "../../screens/explore/picker/PhotoPickerTabBar";
export { PhotoPickerConfirmScreen } from "../../screens/explore/posting/PhotoPickerConfirmScreen";
export { InboxScreen } from "../../screens/inbox/InboxScreen";
export { Friends } from "../../screens/invites/Friends";
export { InviteSplash } from "../../screens/invites/InviteSplash";
export { AgeMistake } from "../../screens/landing/AgeMistake";
export { FacebookLoginRegistration } from "../../screens/landing/signup/FacebookLoginRegistration";
export { FacebookRegistrationComplete } from "../../screens/landing/signup/FacebookRegistrationComplete";
export { SignupEmailStep } from "../../screens/landing/signup/SignupEmailStep";
export { SignupOrnuStep } from "../../screens/landing/signup/SignupOrnuStep";
export { SignupProfileStepOne } from "../../screens/landing/signup/SignupProfileStepOne";
export { SignupProfileStepTwo } from "../../screens/landing/signup/SignupProfileStepTwo";
export { SignupVerificationCountry } from "../../screens/landing/signup/SignupVerificationCountry";
export { SignupVerificationPhoneCode } from "../../screens/landing/signup/SignupVerificationPhoneCode";
export { SignupVerificationPhoneNumber } from "../../screens/landing/signup/SignupVerificationPhoneNumber";
export { Underaged } from "../../screens/landing/Underaged";
export { LiveMeConfirmScreen } from "../../screens/live/LiveMeConfirmScreen";
export { LiveScreen } from "../../screens/live/LiveScreen";
export { ShareRoot } from "../../screens/live/ShareRoot";
export { AddonScreen } from "../../screens/paywall/AddonScreen";
export { Paywall } from "../../screens/paywall/Paywall";
export { PaywallPerks } from "../../screens/paywall/PaywallPerks";
export { PaywallRoot } from "../../screens/paywall/PaywallRoot";
export { PushNotificationAsk } from "../../screens/permissions/PushNotificationAsk";
export { UploadServiceLogin } from "../../screens/photos/import/UploadServiceLogin";
export { UploadServiceSelector } from "../../screens/photos/import/UploadServiceSelector";
export { UploadMethodSelector } from "../../screens/photos/UploadMethodSelector";
export { UploadProgress } from "../../screens/photos/UploadProgress";
export { PhotoBox } from "../../screens/photos/viewer/PhotoBox";
export { JobPicker } from "../../screens/pickers/JobPicker";
export { LocationPicker } from "../../screens/pickers/LocationPicker";
export { YourProfileDetails } from "../../screens/profile/details/YourProfileDetails";
export { ChooseAvatar } from "../../screens/profile/own/ChooseAvatar";
export { YourProfileScreen } from "../../screens/profile/own/YourProfileScreen";
export { ProfilePhotos } from "../../screens/profile/ProfilePhotos";
export { TheirProfileScreen } from "../../screens/profile/TheirProfileScreen";
export { AnswerQuestion } from "../../screens/questions/answer/AnswerQuestion";
export { YourProfileQuestions } from "../../screens/questions/own/YourProfileQuestions";
export { TheirProfileQuestions } from "../../screens/questions/theirs/TheirProfileQuestions";
export { ReportAbuse } from "../../screens/report/ReportAbuse";
export { SearchOptions } from "../../screens/search/options/SearchOptions";
export { SearchOptionsAdvanced } from "../../screens/search/options/SearchOptionsAdvanced";
export { SearchTabNavigator } from "../../screens/search/SearchTabNavigator";
export { AccountPasswordScreen } from "../../screens/settings/account/AccountPasswordScreen";
export { AccountScreen } from "../../screens/settings/account/AccountScreen";
export { AccountStatusScreen } from "../../screens/settings/account/AccountStatusScreen";
export { YourFeedbackScreen } from "../../screens/settings/account/YourFeedbackScreen";
export { MainSettingsScreen } from "../../screens/settings/menu/MainSettingsScreen";
export {
  MessageOptionsFirstContactWallScreen,
  MessageOptionsVerifiedOnlyScreen,
} from "../../screens/settings/messages/filterScreens";
export { MessageOptionsScreen } from "../../screens/settings/messages/MessageOptionsScreen";
export {
  MessageOptionsHiReplyScreen,
  MessageOptionsNotInterestedReplyScreen,
  MessageOptionsPhotoLikeReplyScreen,
} from "../../screens/settings/messages/replyScreens";
export { NotificationsScreen } from "../../screens/settings/notifications/NotificationsScreen";
export {
  NotificationsMailScreen,
  NotificationsPushScreen,
} from "../../screens/settings/notifications/notificationScreens";
export { PermissionsPrivacyScreen } from "../../screens/settings/PermissionsPrivacyScreen";
export { CreditsScreen } from "../../screens/settings/payments/CreditsScreen";
export { CreditsTopUpScreen } from "../../screens/settings/payments/CreditsTopUpScreen";
export { PremiumScreen, PremiumVipScreen } from "../../screens/settings/payments/membershipScreens";
export { ProductScreen } from "../../screens/settings/payments/ProductScreen";
export {
  PremiumRecurringScreen,
  PremiumVipRecurringScreen,
  ProductRecurringScreen,
} from "../../screens/settings/payments/renewalScreens";
export { SettingsPaymentMethod } from "../../screens/settings/payments/SettingsPaymentMethod";
export {
  PermissionsPrivacyBlockedUsersScreen,
  PermissionsPrivacyPrivatePhotoAccessScreen,
} from "../../screens/settings/privacyListScreens";
export { AccountBlockedScreen } from "../../screens/warnings/AccountBlockedScreen";
export { WebView } from "../../screens/webpage/WebView";
export { AccessBlocked } from "../../ui/kit/AccessBlocked";
export { MemberNews } from "../news/MemberNews";
export { HomeTabBar } from "./home/HomeTabBar";
export { PhotoPickerHeader } from "./PhotoPickerHeader";
