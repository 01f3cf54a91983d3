/*
 * Turns a palette into the full set of colours that a theme offers, most of them named by their
 * use. Each theme calls it once with its own palette, so a role that reads from the palette
 * follows the theme, while a role with a literal value looks the same in all of them. Qel's other
 * `orange`, for instance, changes `brand` too, but leaves `loginGreen` alone. The type of a theme
 * is inferred from the object returned here, so a role that is added or removed changes that type
 * without a separate declaration.
 */
import { withAlpha } from "./mixin";
import type { Palette } from "./palette";

/** Colours by role. Where a role and a palette colour share a name, the role wins. */
export function colorsFrom(palette: Palette) {
  // The palette has to be spread first, because a later key replaces an earlier one of the same
  // name. Roles read from `palette` and not from each other, so they get the palette's colour even
  // where a role has taken over its name. `facebook` is #1777f1, for example, but
  // `verificationFacebook` is the palette's #425caf; `borderGrey` is #F0F0F0, but `border` is the
  // palette's #F0F2F5. Colours that go through `withAlpha` must be written as # and six hex
  // digits, since it reads the channels at fixed places; its own result can't be passed to it
  // again.
  return {
    ...palette,

    // Brand, text and badges
    brand: palette.orange,
    primaryText: "#212121",
    secondaryText: "#757575",
    lightText: "#9E9E9E",
    badgeCounter: palette.matchRed,
    loadingGrey: "#F0F0F0",
    unread: "#edf3fa",
    borderGrey: "#F0F0F0",
    tokenColor: palette.electricViolet,

    // Premium
    premiumColor: palette.fruitSalad,
    premiumColorLight: palette.tara,
    premiumCarouselIndicator: "#49af51",
    premiumHeader: palette.lighterBlack,
    premiumBackgroundColor: "#283740",
    premiumVipColor: "#fed831",
    premiumVipTextColor: "#1e2a31",
    premiumVipColorLight: palette.bajaWhite,

    // Question types
    questionsTypeLifestyle: palette.orangePeel,
    questionsTypeEthics: palette.purple,
    questionsTypeDating: palette.azureRadiance,
    questionsTypeReligion: palette.mountainMeadow,
    questionsTypeSex: palette.pomegranate,
    questionsAnswerQuestionTitles: palette.mountainMeadow,

    // Controls
    toggleButtonBorder: palette.alto,
    neutralButtonDisabledBg: palette.emperor,
    settingsLabelText: withAlpha(palette.black, 0.87),
    unchecked: withAlpha(palette.black, 0.54),

    // Premium VIP carousel and credits
    premiumVipCarouselBackgroundColor: "#fef9e2",
    premiumVipCarouselIndicator: "#febe25",
    creditOrange: "#fabe43",
    creditOrangeText: "#72561d",
    comboCreditsLight: palette.zumthor,
    creditsHeaderYellow: "#f9bb4c",

    // Login
    loginGreen: "#1ABA44",
    loginGreenSelected: "#17A73D",

    // Paid products
    pickmeColor: palette.caribbeanGreen,
    pickmeColorLight: palette.polar,
    boostColor: palette.deepskyBlue,
    boostColorV2: palette.darkTurquoise,
    boostColorLight: palette.lilyWhite,
    boostColorDark: palette.seaBlue,
    spotlightColor: palette.radicalRed,
    spotlightColorLight: palette.lavenderBlush,
    clipsbombColor: palette.navyBlue,
    clipsbombColorLight: palette.aquaHaze,
    messageBombColor: "#3e50b6",
    messageBombColorLight: palette.aquaHaze,
    fisColor: palette.lavenderInigo,
    fisColorLight: palette.whisper,
    superLikeBlue: palette.toreaBay,
    superLikeGreen: palette.malachite,

    // Verification badges
    verificationPhoto: "#45c000",
    verificationCreditcard: "#ffda00",
    verificationWindowsLive: palette.windowsLive,
    verificationPremium: palette.fruitSalad,
    verificationFacebook: palette.facebook,
    verificationTwitter: palette.twitter,
    verificationInstagram: palette.instagram,
    verificationLinkedIn: palette.linkedin,
    verificationPhone: palette.black,
    verificationGoogle: palette.google,

    // Explore, virality and invite
    explore: "#01d0af",
    premiumViralityBackground: "#e7f4e7",
    inviteHeader: "#e6f2fe",

    // Outside services
    facebook: "#1777f1",
    google: "#dd4b39",
    instagram: "#125688",
    windowsLive: "#00adef",
    twitter: "#00b0ed",
    paypal: "#ffbf0b",
    linkedin: "#0076b6",
    hotmail: "#39abf0",
    yahoo: "#62006c",
    whatsapp: "#25d366",

    // Surfaces and states
    inputBackgroundColor: "#F0F2F5",
    colorOverlay: withAlpha(palette.overlay, 0.9),
    error: palette.red,
    success: palette.forestGreen,
    body: palette.lighterBlack,
    link: palette.blue,
    border: palette.borderGrey,
    anonymousColor: palette.mediumOrchid,
    anonymousColorLight: palette.blueChalk,
    backgroundColor: palette.alabaster,
    backgroundColorDark: palette.wildSand,
    online: "#00ef29",
    expiringMatch: palette.coralRed,
    selectedOverlayColor: palette.sanMarino,
    filterColor: palette.wildSand,
    pressFeedback: withAlpha(palette.black, 0.2),
    cardBackground: palette.white,
    defaultBackground: palette.alabaster2,

    // Answers and match scores
    questionsMyAnswer: palette.forestGreen,
    questionsUnacceptedAnswer: palette.guardsmanRed,
    matchScoreHigh: palette.forestGreen,
    theirProfileMatchPercentage: palette.paleSky,
    theirProfileMatchPercentageHigh: palette.forestGreen,
    theirProfileMatchCircle1: palette.mountainMeadow,
    theirProfileMatchCircle2: palette.pomegranate,
    theirProfileMatchCircle3: palette.orangePeel,
    theirProfileMatchCircle4: palette.azureRadiance,
    theirProfileMatchCircle5: palette.purple,

    // Messages and photo picker
    messagesBalloonOwner: palette.azureRadiance2,
    messagesBalloonOther: palette.mercury,
    photoPickerBackground: palette.mirage,
    photoPickerHeader: palette.white,

    // Profile, tab bar, progress and search cards
    mathscoreGreen: "#1dc123",
    theirProfileChat: "#00a6ff",
    bottomBarIcon: palette.lighterBlack,
    progressBarFilled: palette.royalBlue,
    progressBarUnfilled: palette.perano,
    searchCardOverlay: "#1a4781",
    searchCardPromoInvisible: "#0983e0",
    searchCardPromoBorder: "#cccccc",
  };
}
