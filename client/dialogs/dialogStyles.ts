import DefaultStyle from "../ui/theme";

/** What a colour is for. A style that lacks one leaves that part without a colour of its own. */
export type ColorEntry =
  | "title"
  | "subtitle"
  | "message"
  | "footer"
  | "highlightButtonText"
  | "highlightButtonBackground"
  | "defaultButtonText"
  | "defaultButtonBorder"
  | "cancelButton"
  | "cancelButtonBackground"
  | "cancelButtonBorder"
  | "belowDefaultButtonsText";

type DialogColors = { readonly [Entry in ColorEntry]?: string };

// The present theme isn't asked: a product keeps its own colours in all themes.
const { color } = DefaultStyle;

const onCard = {
  title: color.primaryText,
  message: color.secondaryText,
  footer: color.secondaryText,
  belowDefaultButtonsText: color.lightText,
};

const brand: DialogColors = {
  ...onCard,
  highlightButtonText: color.white,
  highlightButtonBackground: color.brand,
  defaultButtonText: color.brand,
  defaultButtonBorder: color.brand,
  cancelButton: color.brand,
};

const product = (background: string, text = color.white): DialogColors => ({
  ...onCard,
  highlightButtonText: text,
  highlightButtonBackground: background,
  defaultButtonText: color.azure,
  defaultButtonBorder: color.azure,
  cancelButton: color.azure,
});

const onPicture = {
  title: color.white,
  message: color.white,
  footer: color.white,
  belowDefaultButtonsText: color.lightText,
  defaultButtonBorder: color.transparent,
};

const sibling = { cancelButton: color.primaryText, cancelButtonBackground: color.greyIsh };

/** By the number of the style, as `DialogBuilder` names them. */
export const DIALOG_STYLES: readonly DialogColors[] = [
  /* DEFAULT */ brand,
  /* FIRST_IN_SEARCH */ product(color.fisColor),
  /* SPOTLIGHT */ product(color.spotlightColor),
  /* BOOST */ product(color.boostColorV2),
  /* PREMIUM */ product(color.premiumColor),
  /* PICK_ME */ product(color.pickmeColor),
  /* MESSAGEBOMB */ product(color.messageBombColor),
  /* VIP */ product(color.premiumVipColor, color.premiumVipTextColor),
  /* CREDITS */ product(color.creditOrange),
  /* DESTRUCTIVE */ product(color.red),
  /* SUPERLIKE */ product(color.superLikeBlue),
  /* EMAIL_PREFERENCES */ { ...brand, defaultButtonBorder: color.transparent },
  /* LIVE_ME_CONSENT */ {
    ...onPicture,
    highlightButtonText: color.white,
    highlightButtonBackground: color.blue,
    defaultButtonText: color.grey,
    cancelButton: "#dddddd",
  },
  /* LIVE_ME_ANNOUNCEMENT */ {
    ...onPicture,
    subtitle: color.white,
    highlightButtonText: "#1862ef",
    highlightButtonBackground: color.white,
    defaultButtonText: color.white,
    cancelButton: color.white,
    cancelButtonBorder: color.transparent,
  },
  /* BRAND */ { ...brand, title: "#1d222a", message: color.grey, footer: color.grey },
  /* QEL */ {
    ...brand,
    ...sibling,
    highlightButtonText: color.primaryText,
    highlightButtonBackground: color.qelBlue,
  },
  /* XSELL */ { ...brand, ...sibling },
  /* ORNU */ {
    ...brand,
    highlightButtonText: "#8909FF",
    highlightButtonBackground: "#FFE200",
    cancelButton: "#FFF",
    cancelButtonBackground: "#8909FF",
  },
];
