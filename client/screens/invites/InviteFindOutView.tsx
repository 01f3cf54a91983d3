/*
 * Draws a picture that fades into a dark ground, with a title, an explanation and two ways on
 * below it. It keeps no state: the caller says whether the address book is being read and handles
 * both presses.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useLowerEdge } from "../../core/useLowerEdge";
import { linearGradient } from "../../platform/gradient";
import { InviteResources } from "../../ui/images/InviteResources";
import { NeutralButton, TouchableOpacity } from "../../ui/kit";
import { BackgroundPicture } from "../../ui/kit/BackgroundPicture";
import DefaultStyle from "../../ui/theme";

/**
 * The picture takes the height that the texts leave over, so longer translations make it smaller
 * and don't run into it.
 */
const { color, font, spacing } = DefaultStyle;

/** The colour into which the lower edge of the picture fades. */
const GROUND = "#1c0d08";

interface Props {
  /**
   * While true, the main button shows progress and takes no presses, so a second reading can't be
   * started from here.
   */
  readonly isReading: boolean;
  readonly onFindOut: () => unknown;
  /**
   * Stays available during the reading too, so the caller must cope with a member who leaves
   * before the contacts have arrived.
   */
  readonly onCancel: () => unknown;
}

/** Says what the address book is needed for, before the system asks for the permission. */
export function InviteFindOutView({ isReading, onFindOut, onCancel }: Props) {
  const { get } = Translation;
  useLowerEdge(GROUND);
  return (
    <View style={styles.page}>
      {/* The picture stands above the texts: behind them, a face would make them hard to read. */}
      <View style={styles.people}>
        <BackgroundPicture source={InviteResources.images.background()} resizeMode="cover" />
        <View style={styles.fade} />
      </View>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {get("invite.findOut_title")}
        </Text>
        <Text style={styles.text}>{get("invite.findOut_subTitle")}</Text>
        <NeutralButton
          text={get("invite.findOut_cta")}
          disabled={isReading}
          isLoading={isReading}
          onPress={onFindOut}
          style={styles.button}
        />
        <TouchableOpacity onPress={onCancel} style={styles.cancel}>
          <Text style={styles.text}>{get("invite.splash_findOut_cancel")}</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
}

/**
 * The fade lies at the lower end of the picture and has the colour of the page, which also shows
 * behind the texts; a different colour in one of them would leave a visible edge. The footer
 * padding comes on top of the usual space, to keep the last link clear of the bottom of the
 * screen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: GROUND },
  people: { flex: 1, justifyContent: "flex-end", backgroundColor: color.brand },
  fade: { height: spacing.x8, ...linearGradient([GROUND, "transparent"], 0) },
  content: {
    alignItems: "center",
    padding: spacing.x3,
    paddingTop: 0,
    paddingBottom: spacing.x3 + Utils.getFooterPadding(),
  },
  title: { ...font.titleBold, color: color.white, textAlign: "center" },
  text: { ...font.subheading, color: color.white, textAlign: "center" },
  button: { alignSelf: "stretch", marginTop: spacing.x3 },
  cancel: { minHeight: 44, justifyContent: "center", marginTop: spacing.x1 },
});
