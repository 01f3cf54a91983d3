import { ImageBackground, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/Translation";
import { Utils } from "../../core/Utils";
import { linearGradient } from "../../platform/gradient";
import { InviteResources } from "../../ui/images/InviteResources";
import { NeutralButton, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/** On a small phone the texts stand on a bright face. */
const SHADE = linearGradient([`${mixin.color(color.black, 0.6)} 60%`, "transparent"], 0);

interface Props {
  readonly isReading: boolean;
  readonly onFindOut: () => unknown;
  readonly onCancel: () => unknown;
}

/** Tells what the address book is wanted for before the system asks for it. */
export function InviteFindOutView({ isReading, onFindOut, onCancel }: Props) {
  const { get } = Translation;
  return (
    <ImageBackground
      source={InviteResources.images.background()}
      resizeMode="cover"
      style={styles.page}
      imageStyle={styles.picture}
    >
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
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  /** Like the picture, so that the white texts can be read before it is there. */
  page: { flex: 1, justifyContent: "flex-end", backgroundColor: color.brand },
  /** Otherwise a browser draws it in its own size. */
  picture: { width: "100%", height: "100%" },
  content: {
    alignItems: "center",
    ...SHADE,
    padding: spacing.x3,
    paddingTop: spacing.x8,
    paddingBottom: spacing.x3 + Utils.getFooterPadding(),
  },
  title: { ...font.titleBold, color: color.white, textAlign: "center" },
  text: { ...font.subheading, color: color.white, textAlign: "center" },
  button: { alignSelf: "stretch", marginTop: spacing.x3 },
  cancel: { minHeight: 44, justifyContent: "center", marginTop: spacing.x1 },
});
