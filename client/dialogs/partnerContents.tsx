/*
 * React components for the inside of the dialogs about partner apps. Each content draws its own
 * buttons and reports a press through `onDialogResolve`, so the caller learns the outcome only
 * from that answer. Names, posters and most button colours come from the `Partner` passed in, and
 * its key also selects some texts and pictures. Of the contents here only the feedback one has
 * state, which decides what button it shows; the others follow from their props.
 */
import { useState } from "react";
import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { openOutside } from "../core/openOutside";
import { Translation } from "../core/texts/Translation";
import type { DialogContentProps } from "../model/DialogContentProps";
import { choiceGroup, choiceStop } from "../platform/choiceGroups";
import { BuildSettings } from "../platform/constants";
import { MigrationResources } from "../ui/images/MigrationResources";
import { OrnuXSellResources } from "../ui/images/OrnuXSellResources";
import type { Picture } from "../ui/images/Picture";
import { NeutralButton } from "../ui/kit/styledButtons";
import { TouchableOpacity } from "../ui/kit/TouchableOpacity";
import DefaultStyle from "../ui/theme";
import { currentTheme } from "../ui/theme/currentTheme";
import type { Partner } from "./partners";
import { TimeUntilClosing } from "./TimeUntilClosing";

// What fills the dialogs about sibling apps, and answers them with "ok" or "cancel".

const { font, spacing } = DefaultStyle;

/**
 * Applied to the picture that wasn't chosen, so the choice stands out without a frame or a tick.
 */
const OTHER_ANSWER_OPACITY = 0.4;

/**
 * The dialog props plus the app being offered. `SunsetContent` does without it, as it names no
 * partner.
 */
interface PartnerContentProps extends DialogContentProps {
  readonly partner: Partner;
}

/**
 * `colors` has the shape of `Partner["button"]`: `body` is the background and `label` the text.
 * Contents with colours of their own pass an object of the same shape.
 */
interface AnswerProps {
  readonly text: string;
  readonly colors: Partner["button"];
  readonly isBold?: boolean;
  readonly onPress: () => Promise<void>;
}

/**
 * The label colour comes last in the list, so it wins over a colour in the bold font. Without
 * `isBold` the first entry is undefined or false, which React Native skips.
 */
const AnswerButton = ({ text, colors, isBold, onPress }: AnswerProps) => (
  <NeutralButton
    text={text}
    onPress={onPress}
    style={{ backgroundColor: colors.body }}
    textStyle={[isBold && font.bodyBold, { color: colors.label }]}
  />
);

/**
 * `shape` brings the aspect ratio from which the height follows, since the base style sets only
 * the width. It comes second and may thus override that width, as `crowd` does. `contain` keeps a
 * picture whole when its own proportions differ.
 */
const WidePicture = ({ of: picture, shape }: { of: Picture; shape: ImageStyle }) => (
  <Image source={picture} resizeMode="contain" style={[styles.picture, shape]} />
);

/**
 * `poster()` is called on each render, and the frame is the same for all partners: 290 wide gives
 * 220 high.
 */
const Poster = ({ of: partner }: { of: Partner }) => (
  <WidePicture of={partner.poster()} shape={styles.poster} />
);

/** The emoji are read out by their names, in the language of the phone. */
const OPINIONS = [
  { emoji: "😍", picture: MigrationResources.images.emojiHeart },
  { emoji: "😕", picture: MigrationResources.images.emojiNotGood },
] as const;
/**
 * An index into `OPINIONS`, so it must change if the order there does. As it is 0, a check for
 * "chosen" has to compare with null; a plain truth test would take the heart for no choice.
 */
const GREAT = 0;

/** What the member thinks of the app decides which answer they are offered. */
export function FeedbackContent({ partner, onDialogResolve }: PartnerContentProps) {
  // Null until the first tap: no answer button is shown, neither picture is faded and neither is
  // checked. `choiceStop` still gets true for index 0 then, so the group has one stop before
  // anything is chosen. After a tap on the second picture the state is 1, the first one fades and
  // the "cancel" answer appears. The member can change their mind, because a tap only sets the
  // state and the dialog is answered by the button below.
  const [opinion, setOpinion] = useState<number | null>(null);
  const values = { xsellName: partner.name };
  return (
    <View style={styles.column}>
      <View {...choiceGroup} style={styles.opinions}>
        {OPINIONS.map(({ emoji, picture }, index) => (
          <TouchableOpacity
            key={emoji}
            {...choiceStop(index === (opinion ?? 0))}
            accessibilityRole="radio"
            accessibilityLabel={emoji}
            aria-checked={index === opinion}
            onPress={() => setOpinion(index)}
          >
            <Image
              source={picture()}
              style={opinion !== null && index !== opinion && styles.otherOpinion}
            />
          </TouchableOpacity>
        ))}
      </View>
      {opinion === GREAT && (
        <AnswerButton
          text={Translation.get("migration.feedback_xsell_cta_ok", values)}
          colors={partner.button}
          onPress={() => onDialogResolve("ok")}
        />
      )}
      {opinion !== null && opinion !== GREAT && (
        <TouchableOpacity onPress={() => onDialogResolve("cancel")} style={styles.cancel}>
          <Text style={[styles.text, font.bodyBold, { color: currentTheme.get().color.black }]}>
            {Translation.get("migration.feedback_xsell_cta_cancel", values)}
          </Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

/** A button that leads on, above the app's poster. */
export function InvitationContent({
  partner,
  text,
  onDialogResolve,
}: PartnerContentProps & { readonly text: string }) {
  // `text` is a key, not finished wording. The partner's name is filled in as `xsellName`, so one
  // text can serve several partners.
  return (
    <View style={styles.column}>
      <AnswerButton
        text={Translation.get(text, { xsellName: partner.name })}
        colors={partner.button}
        onPress={() => onDialogResolve("ok")}
      />
      <Poster of={partner} />
    </View>
  );
}

const openClosureFaq = () => openOutside(`${BuildSettings.webOrigin}/faq?category=CLOSURE`);

/**
 * `vandufaq` is the name under which the text marks its link. Renaming it on one side only would
 * leave the link without its action and style.
 */
const Paragraph = ({ text }: { text: string }) => (
  <Translation
    get={text}
    style={{ default: styles.text }}
    link={{ vandufaq: { onPress: openClosureFaq, style: styles.link } }}
  />
);

/**
 * The notice of the closure itself. It offers nothing to refuse, so "ok" is its only answer, and
 * its button colours are fixed here for want of a partner.
 */
export function SunsetContent({ onDialogResolve }: DialogContentProps) {
  return (
    <View style={styles.column}>
      <Paragraph text="migration.sunset_description_1" />
      <Paragraph text="migration.sunset_description_2" />
      <AnswerButton
        text={Translation.get("migration.sunset_cta")}
        colors={{ body: "#FF5700", label: "#FFF" }}
        onPress={() => onDialogResolve("ok")}
      />
    </View>
  );
}

/** `gender` is the member's. */
export function SunsetRetryContent({
  partner,
  gender,
  onDialogResolve,
}: PartnerContentProps & { readonly gender: string | null }) {
  // The partner's key is part of the text key: "qel" leads to "migration.sunset_step2_cta_qel".
  // The decline text needs a gender, so null or an empty one falls back to a neutral text. At the
  // end every key but "qel" gets the `ornuBanner2` picture, so a further partner needs both its
  // own text and a case there.
  return (
    <View style={styles.column}>
      <AnswerButton
        isBold
        text={Translation.get(`migration.sunset_step2_cta_${partner.key}`)}
        colors={partner.lastButton}
        onPress={() => onDialogResolve("ok")}
      />
      <AnswerButton
        isBold
        text={
          gender
            ? Translation.get("migration.sunset_step2_decline", { gender })
            : Translation.get("boost.no_thanks_caps")
        }
        colors={partner.declineButton}
        onPress={() => onDialogResolve("cancel")}
      />
      {partner.key === "qel" ? (
        <Poster of={partner} />
      ) : (
        <WidePicture of={OrnuXSellResources.images.ornuBanner2()} shape={styles.banner} />
      )}
    </View>
  );
}

/**
 * The remaining time is left to `TimeUntilClosing`, which gets the same text style as the line
 * above it so that both read as one passage. The button text depends on the partner's key, but its
 * colours and the picture are the same for all.
 */
export function SunsetCountdownContent({ partner, onDialogResolve }: PartnerContentProps) {
  return (
    <View style={styles.column}>
      <Text style={styles.text}>{Translation.get("migration.sunset_countdown_modal_intro")}</Text>
      <TimeUntilClosing partner={partner} style={styles.text} />
      <AnswerButton
        text={Translation.get(`migration.sunset_countdown_modal_cta_${partner.key}`)}
        colors={{ body: "#00B241", label: "#FFF" }}
        onPress={() => onDialogResolve("ok")}
      />
      <WidePicture of={OrnuXSellResources.images.countdownModal()} shape={styles.crowd} />
    </View>
  );
}

/**
 * Declared last, yet used by the components above: they read it when they render, by which time
 * the module has loaded. Colours in here are fixed at that moment, which is why the "cancel" text
 * asks `currentTheme` during the render instead. In `crowd`, 120% centred means a tenth of the
 * column's width beyond each side: a column of 300 gives a picture 360 wide and 180 high.
 */
const styles = StyleSheet.create({
  column: { gap: spacing.x2, marginTop: spacing.x2 },
  text: {
    ...font.body,
    lineHeight: 20,
    textAlign: "center",
    color: DefaultStyle.color.secondaryText,
  },
  link: { ...font.bodyBold, textDecorationLine: "underline" },
  opinions: { flexDirection: "row", justifyContent: "space-around" },
  otherOpinion: { opacity: OTHER_ANSWER_OPACITY },
  cancel: { alignSelf: "center", padding: spacing.x1 },
  picture: { width: "100%", height: "auto" },
  poster: { aspectRatio: 290 / 220 },
  banner: { aspectRatio: 2 },
  // As wide as the card.
  crowd: { alignSelf: "center", width: "120%", aspectRatio: 2 },
});
