/*
 * Maps the route names of the section behind the log-in to screens and their options. Nearly all
 * screens, and the tab bars as well, are picked through later from one piece, so the first of them
 * to open loads it for the rest; a new screen has to be exported there before it can be picked
 * here. Tabs may hold tabs: Activity lies within Home, which gives places such as
 * "LoggedIn/Home/Activity/More". The member's own profile is one entry under two names, and the
 * upload pages are entries shared with the section for visitors, so a change to either shows in
 * both spots.
 */
import { mediaSharingOptions } from "../../screens/conversation/camera/mediaSharingOptions";
import { mediaPlayOptions } from "../../screens/conversation/media/mediaPlayOptions";
import { addonOptions, paywallOptions } from "../../screens/paywall/paywallOptions";
import { pushNotificationAskOptions } from "../../screens/permissions/pushNotificationAskOptions";
import { photoBoxOptions } from "../../screens/photos/viewer/photoBoxOptions";
import {
  codeOfConductOptions,
  cookieOptions,
  helpdeskOptions,
  privacyOptions,
  safetyOptions,
  termsOptions,
} from "../../screens/settings/aboutOptions";
import { productOptions } from "../../screens/settings/payments/productOptions";
import { webViewOptions } from "../../screens/webpage/webViewOptions";
import { later } from "./later";
import { type Routes, screen, tabs } from "./routeEntries";
import { titled, titledAfter } from "./titled";
import { uploadScreens } from "./uploadScreens";

/**
 * Keeps the six pages about safety, help, conduct and legal matters out of the members' piece. The
 * section for visitors imports the same module, so someone who read the terms before logging in
 * already has it here. The import starts only when one of the entries is asked for its screen;
 * their options are imported above and are known before that.
 */
const aboutScreens = () => import("../../screens/settings/aboutScreens");

/** The member's own profile: a tab, or a page above the tabs for members with live video. */
const yourProfile = screen(
  later((all) => all.YourProfileScreen),
  titled("shared.tab_yourprofile"),
);

/** The pages behind the log-in. */
export const loggedInRoutes: Routes = {
  Home: tabs(
    {
      Explore: screen(
        later((all) => all.ExploreScreen),
        titled("shared.tab_explore"),
      ),
      Search: screen(
        later((all) => all.SearchTabNavigator),
        titled("shared.tab_search"),
      ),
      Live: screen(
        later((all) => all.LiveScreen),
        titled("shared.tab_live"),
      ),
      Inbox: screen(
        later((all) => all.InboxScreen),
        titled("shared.tab_inbox"),
      ),
      Activity: tabs(
        {
          Likes: screen(
            later((all) => all.LikesTab),
            titled("activitycenter.tab_likes_ios"),
          ),
          Views: screen(
            later((all) => all.ViewsTab),
            titled("activitycenter.tab_views_ios"),
          ),
          More: screen(
            later((all) => all.MoreTab),
            titled("activitycenter.tab_more_ios"),
          ),
        },
        {
          bars: later(({ ActivityCenterTabBar }) => ({ top: ActivityCenterTabBar })),
          ...titled("shared.tab_activity"),
        },
      ),
      YourProfile: yourProfile,
    },
    { bars: later(({ HomeTabBar }) => ({ bottom: HomeTabBar })) },
  ),
  Conversation: screen(
    later((all) => all.ConversationScreen),
    titledAfter("otherUser", "shared.tab_inbox"),
  ),
  MediaPlay: screen(
    later((all) => all.MediaPlay),
    mediaPlayOptions,
  ),
  ClipRecorder: screen(
    later((all) => all.ClipRecorder),
    titled("permissions.camera_access_title"),
  ),
  MediaSharing: screen(
    later((all) => all.MediaSharing),
    mediaSharingOptions,
  ),
  ReportAbuse: screen(
    later((all) => all.ReportAbuse),
    titled("abuse.report"),
  ),
  SendGifts: screen(
    later((all) => all.SendGifts),
    titled("paywall.title_token_feature_gift"),
  ),
  Stickers: screen(
    later((all) => all.Stickers),
    titled("stickerstore.title"),
  ),
  StickersPage: screen(
    later((all) => all.StickersPage),
    titled("stickerstore.title"),
  ),
  MessageBomb: screen(
    later((all) => all.MessageBomb),
    titled("messages.bomb_header_title"),
  ),
  Paywall: screen(
    later((all) => all.Paywall),
    paywallOptions,
  ),
  Addon: screen(
    later((all) => all.AddonScreen),
    addonOptions,
  ),
  PaywallPerks: screen(
    later((all) => all.PaywallPerks),
    paywallOptions,
  ),
  YourProfileHasLiveStreaming: yourProfile,
  YourProfileDetails: screen(
    later((all) => all.YourProfileDetails),
    titled("socialprofile.screen_profiledetails_title"),
  ),
  YourProfileQuestions: screen(
    later((all) => all.YourProfileQuestions),
    titled("socialprofile.screen_qa_title"),
  ),
  AnswerQuestion: screen(
    later((all) => all.AnswerQuestion),
    titled("questions.answer_question"),
  ),
  SearchOptions: screen(
    later((all) => all.SearchOptions),
    titled("socialprofile.screen_searchoptions_title"),
  ),
  SearchOptionsAdvanced: screen(
    later((all) => all.SearchOptionsAdvanced),
    titled("socialprofile.screen_searchoptions_advanced_title"),
  ),
  LocationPicker: screen(
    later((all) => all.LocationPicker),
    titled("shared.title_locationpicker"),
  ),
  JobPicker: screen(
    later((all) => all.JobPicker),
    titled("shared.title_jobpicker"),
  ),
  LiveMeConfirmScreen: screen(
    later((all) => all.LiveMeConfirmScreen),
    titled("liveme.dialog_title_consent"),
  ),
  ChooseAvatar: screen(
    later((all) => all.ChooseAvatar),
    titled("socialprofile.screen_chooseavatar_title"),
  ),
  ProfilePhotos: screen(
    later((all) => all.ProfilePhotos),
    titled("socialprofile.their_profile_photos_title"),
  ),
  PhotoBox: screen(
    later((all) => all.PhotoBox),
    photoBoxOptions,
  ),
  MatchesAndYourLikes: tabs(
    {
      Matches: screen(
        later((all) => all.MatchesScreen),
        titled("matches.tab_ios"),
      ),
      YourLikes: screen(
        later((all) => all.YourLikes),
        titled("whoyoulike.tab_ios"),
      ),
    },
    {
      bars: later(({ MatchesAndYourLikesTabBar }) => ({ top: MatchesAndYourLikesTabBar })),
      mountsAll: true,
    },
  ),
  Friends: screen(
    later((all) => all.Friends),
    { ...titled("socialprofile.screen_friends_title"), hasHeader: true },
  ),
  Boost: screen(
    later((all) => all.BoostProgressScreen),
    titled("boost.boost_progress"),
  ),
  ExplorePhotoPicker: tabs(
    {
      Library: screen(
        later((all) => all.PhotoPickerSelectorScreenLiveTab),
        titled("explore.screen_photopicker_tab_library"),
      ),
      Photo: screen(
        later((all) => all.PhotoPickerSelectorScreenPhotoTab),
        titled("explore.screen_photopicker_tab_photo"),
      ),
      Vandu: screen(
        later((all) => all.PhotoPickerSelectorScreenVanduTab),
        titled("explore.screen_photopicker_tab_vandu"),
      ),
    },
    {
      bars: later(({ PhotoPicker, PhotoPickerHeader, PhotoPickerTabBar }) => ({
        around: PhotoPicker,
        top: PhotoPickerHeader,
        bottom: PhotoPickerTabBar,
      })),
    },
  ),
  ExplorePhotoPickerConfirmScreen: screen(
    later((all) => all.PhotoPickerConfirmScreen),
    titled("explore.title_add_caption"),
  ),
  Settings: screen(
    later((all) => all.MainSettingsScreen),
    titled("settings.title_main"),
  ),
  SettingsAccount: screen(
    later((all) => all.AccountScreen),
    titled("settings.title_account"),
  ),
  SettingsNotifications: screen(
    later((all) => all.NotificationsScreen),
    titled("settings.title_notifications"),
  ),
  SettingsNotificationsPush: screen(
    later((all) => all.NotificationsPushScreen),
    titled("settings.title_pushnotifications"),
  ),
  SettingsNotificationsMail: screen(
    later((all) => all.NotificationsMailScreen),
    titled("settings.title_mailnotifications"),
  ),
  SettingsMessages: screen(
    later((all) => all.MessageOptionsScreen),
    titled("settings.title_messageOptions"),
  ),
  SettingsPrivacy: screen(
    later((all) => all.PermissionsPrivacyScreen),
    titled("settings.title_permissionsPrivacy"),
  ),
  SettingsCredits: screen(
    later((all) => all.CreditsScreen),
    titled("settings.title_credits"),
  ),
  SettingsCreditsTopUp: screen(
    later((all) => all.CreditsTopUpScreen),
    titled("settings.title_credits"),
  ),
  SettingsProduct: screen(
    later((all) => all.ProductScreen),
    productOptions,
  ),
  SettingsProductRecurring: screen(
    later((all) => all.ProductRecurringScreen),
    productOptions,
  ),
  SettingsPremium: screen(
    later((all) => all.PremiumScreen),
    titled("settings.title_premium"),
  ),
  SettingsPremiumRecurring: screen(
    later((all) => all.PremiumRecurringScreen),
    titled("settings.title_premium"),
  ),
  SettingsPremiumVip: screen(
    later((all) => all.PremiumVipScreen),
    titled("settings.title_premiumvip"),
  ),
  SettingsSafety: screen(async () => (await aboutScreens()).SafetyScreen, safetyOptions),
  SettingsHelpdesk: screen(async () => (await aboutScreens()).SettingsHelpdesk, helpdeskOptions),
  SettingsPrivacyPolicy: screen(
    async () => (await aboutScreens()).PrivacyPolicyScreen,
    privacyOptions,
  ),
  SettingsCode: screen(
    async () => (await aboutScreens()).CodeOfConductScreen,
    codeOfConductOptions,
  ),
  SettingsPaymentMethod: screen(
    later((all) => all.SettingsPaymentMethod),
    titled("settings.title_paymentmethod"),
  ),
  SettingsTerms: screen(async () => (await aboutScreens()).TermsConditionsScreen, termsOptions),
  SettingsCookie: screen(async () => (await aboutScreens()).SettingsCookie, cookieOptions),
  SettingsAccountPassword: screen(
    later((all) => all.AccountPasswordScreen),
    titled("settings.item_password"),
  ),
  SettingsAccountStatus: screen(
    later((all) => all.AccountStatusScreen),
    titled("settings.item_status"),
  ),
  SettingsFirstContactWall: screen(
    later((all) => all.MessageOptionsFirstContactWallScreen),
    titled("settings.title_messageoptions_firstContactWall"),
  ),
  SettingsHiReply: screen(
    later((all) => all.MessageOptionsHiReplyScreen),
    titled("settings.title_messageoptions_hireply"),
  ),
  SettingsPhotoLikeReply: screen(
    later((all) => all.MessageOptionsPhotoLikeReplyScreen),
    titled("settings.title_messageoptions_likereply"),
  ),
  SettingsNotInterested: screen(
    later((all) => all.MessageOptionsNotInterestedReplyScreen),
    titled("settings.title_messageoptions_notinterestedreply"),
  ),
  SettingsVerified: screen(
    later((all) => all.MessageOptionsVerifiedOnlyScreen),
    titled("settings.title_messageoptions_verifiedOnly"),
  ),
  SettingsPermissionsPrivatePhoto: screen(
    later((all) => all.PermissionsPrivacyPrivatePhotoAccessScreen),
    titled("settings.item_permissions_privatephoto"),
  ),
  SettingsPermissionsBlockedUsers: screen(
    later((all) => all.PermissionsPrivacyBlockedUsersScreen),
    titled("settings.item_permissions_blockedusers"),
  ),
  SettingsPremiumVipRecurring: screen(
    later((all) => all.PremiumVipRecurringScreen),
    titled("settings.title_premiumvip"),
  ),
  SettingsFeedback: screen(
    later((all) => all.YourFeedbackScreen),
    titled("settings.feedback_title"),
  ),
  TheirProfile: screen(
    later((all) => all.TheirProfileScreen),
    titledAfter("user", "shared.tab_yourprofile"),
  ),
  TheirProfileQuestions: screen(
    later((all) => all.TheirProfileQuestions),
    titled("socialprofile.screen_qa_title"),
  ),
  UploadMethodSelector: uploadScreens.methodSelector,
  UploadProgress: uploadScreens.progress,
  UploadServiceLogin: uploadScreens.serviceLogin,
  UploadServiceSelector: uploadScreens.serviceSelector,
  WebView: screen(
    later((all) => all.WebView),
    webViewOptions,
  ),
  PushNotificationAsk: screen(
    later((all) => all.PushNotificationAsk),
    pushNotificationAskOptions,
  ),
  InviteSplash: screen(
    later((all) => all.InviteSplash),
    titled("invite.registration_header_text"),
  ),
  AccountBlockedScreen: screen(
    later((all) => all.AccountBlockedScreen),
    titled("warnings.title_ban_warning"),
  ),
  IOSPermissions: screen(
    later((all) => all.IOSPermissions),
    { hasHeader: true },
  ),
};
