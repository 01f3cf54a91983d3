/*
 * Offers search pictures in three groups: images for general symbols, promo for promotional ones,
 * and icons for profile traits. Each entry loads its file when called, and only haircolor takes an
 * argument. The keys boost and firstInSearch occur in both images and promo with different files
 * behind them, so the group matters as much as the key. The files are spread over several folders,
 * some of them used by other resource objects, so moving one can affect more than search.
 */
import type { Picture } from "./Picture";

export const SearchResources = {
  images: {
    filter: (): Picture => require("../../../resources/images/messages/filter.png"),
    // Not the small icon: this loads shared/firstInSearch.png, as SettingsResources does, while
    // firstinsearch_16 below loads icons/ic_fis_16.png. The keys differ in case as well, and
    // property names are case-sensitive.
    firstInSearch: (): Picture => require("../../../resources/images/shared/firstInSearch.png"),
    camera: (): Picture => require("../../../resources/images/messages/camera.png"),
    match: (): Picture => require("../../../resources/images/icons/ic_match_16.png"),
    like: (): Picture => require("../../../resources/images/icons/ic_like_16.png"),
    firstinsearch_16: (): Picture => require("../../../resources/images/icons/ic_fis_16.png"),
    boost: (): Picture => require("../../../resources/images/icons/ic_boost_16.png"),
    // Loaded from the icons folder; SettingsResources and SocialProfileResources use a file of the
    // same name in the shared folder, so a new picture has to go to both places.
    premiumvip: (): Picture => require("../../../resources/images/icons/ic_premium_vip_24.png"),
    premium: (): Picture => require("../../../resources/images/icons/ic_premium_16.png"),
    new: (): Picture => require("../../../resources/images/icons/ic_new_user_16.png"),
    verified: (): Picture => require("../../../resources/images/icons/ic_verify_shield_24.png"),
    mobile: (): Picture => require("../../../resources/images/icons/ic_smartphone_16.png"),
    bin: (): Picture => require("../../../resources/images/shared/ic_delete_24.png"),
    hideUser: (): Picture => require("../../../resources/images/icons/ic_hide_24.png"),
    blockUser: (): Picture => require("../../../resources/images/icons/ic_block_24.png"),
    reportUser: (): Picture => require("../../../resources/images/icons/ic_report_24.png"),
    cancel: (): Picture => require("../../../resources/images/icons/ic_cancel_16.png"),
    // Borrowed from the landing folder, so a change to that landing picture reaches search too.
    photoUpload: (): Picture =>
      require("../../../resources/images/landing/ic_feature_profile_48.png"),
    premiumBadge: (): Picture =>
      require("../../../resources/images/shared/sprite_badge_premium.png"),
    chevron: (): Picture => require("../../../resources/images/messages/ic_chevron_down_24.png"),
  },
  promo: {
    panda: (): Picture => require("../../../resources/images/search/sprite_panda_64.png"),
    stickersLeft: (): Picture =>
      require("../../../resources/images/search/sprite_stickers_left_122.png"),
    stickersRight: (): Picture =>
      require("../../../resources/images/search/sprite_stickers_right_122.png"),
    // Different from images.boost: this loads sprite_feature_boost_48.png and that one
    // ic_boost_16.png.
    boost: (): Picture => require("../../../resources/images/search/sprite_feature_boost_48.png"),
    facebookInvite: (): Picture =>
      require("../../../resources/images/search/sprite_feature_facebook_invite_48.png"),
    firstInSearch: (): Picture =>
      require("../../../resources/images/search/sprite_feature_fis_48.png"),
    pickMe: (): Picture => require("../../../resources/images/search/sprite_feature_pickme_48.png"),
    stickers: (): Picture =>
      require("../../../resources/images/search/sprite_feature_stickers_48.png"),
    invisible: (): Picture =>
      require("../../../resources/images/search/sprite_feature_invisible_48.png"),
  },
  icons: {
    education: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_education_24.png"),
    // Shows the appearance icon, while the silhouette entry in detailIcons.ts loads
    // ic_profile_body_type_24.png.
    silhouette: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_appearance_24.png"),
    length: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_height_24.png"),
    // The comparison is exact, and everything except the string MALE gets the female picture:
    // haircolor("MALE") loads the male file, while haircolor("male"), haircolor("FEMALE") and
    // haircolor() all load the female one. A caller with an unknown gender therefore still gets a
    // picture.
    haircolor: (gender?: string): Picture =>
      gender === "MALE"
        ? require("../../../resources/images/socialprofile/ic_profile_hair_male_24.png")
        : require("../../../resources/images/socialprofile/ic_profile_hair_female_24.png"),
    eyecolor: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_eye_24.png"),
    ethnicity: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_ethnicity_24.png"),
    lovestate: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_relationship_24.png"),
    children: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_kids_24.png"),
    zodiacsign: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_zodiac_24.png"),
    orientation: (): Picture =>
      require("../../../resources/images/socialprofile/ic_orientation_24.png"),
    drinking: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_drink_24.png"),
    smoking: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_smoke_24.png"),
    religion: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_religion_24.png"),
    sports: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_sport_24.png"),
    travelling: (): Picture =>
      require("../../../resources/images/socialprofile/ic_profile_travel_24.png"),
    // Uses ic_private_16.png, the file that also serves as SettingsResources.images.lock and
    // SocialProfileResources.images.photoTypePrivate.
    photos: (): Picture => require("../../../resources/images/socialprofile/ic_private_16.png"),
    // The spelling in the path has to stay as it is, since it must equal the name of the file on
    // disk.
    cuteness: (): Picture => require("../../../resources/images/search/ic_attractiveveness_24.png"),
    responsiveness: (): Picture =>
      require("../../../resources/images/search/ic_responsiveness_24.png"),
    videos: (): Picture => require("../../../resources/images/search/ic_clip_24.png"),
  },
};
