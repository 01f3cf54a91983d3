/*
 * Draws one sharing tool as a round picture with a label below. A press runs through useOneChoice,
 * and while the handler's promise runs a spinner takes the picture's place. Both picture and label
 * are looked up by the tool's name, which has to be in the small letters that toolsOf gives.
 */
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { FittingText } from "../../platform/FittingText";
import { InviteResources } from "../../ui/images/InviteResources";
import type { Picture } from "../../ui/images/Picture";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { useOneChoice } from "../common/useOneChoice";

const { color, font, spacing } = DefaultStyle;
const { images } = InviteResources;

/**
 * Limits the width of the whole button as well as the bubble; half of it, 36, as the radius makes
 * the bubble a circle.
 */
const SIZE = 72;

/**
 * Holds functions, so a picture is asked for only when it is drawn.
 */
const ICONS = new Map<string, () => Picture>([
  ["whatsapp", images.whatsApp_40],
  ["sms", images.sms_40],
  ["mail", images.mail_40],
  ["facebook", images.facebook_40],
  ["copy", images.copylink_40],
]);

interface Props {
  readonly tool: string;
  /** While the returned promise runs, further presses are ignored. */
  readonly onPress: () => Promise<void>;
}

export function ShareToolButton({ tool, onPress }: Props) {
  const { isBusy, once } = useOneChoice();
  // "more" and "messenger" pass toolsOf but have no entry above, so they get the general picture.
  const icon = ICONS.get(tool) ?? images.share_more_40;
  return (
    <TouchableOpacity aria-busy={isBusy} onPress={once(onPress)} style={styles.tool}>
      <View style={styles.bubble}>
        {isBusy ? (
          <ActivityIndicator color={color.brand} style={styles.icon} />
        ) : (
          <Image source={icon()} style={[styles.icon, tool === "facebook" && styles.facebook]} />
        )}
      </View>
      <FittingText style={styles.label}>{Translation.get(`invite.tool_${tool}`)}</FittingText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tool: { maxWidth: SIZE, alignItems: "center" },
  bubble: {
    width: SIZE,
    height: SIZE,
    alignItems: "center",
    justifyContent: "center",
    marginBottom: spacing.x1,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: "#e6e8eb",
    borderRadius: SIZE / 2,
  },
  icon: { width: 40, height: 40 },
  facebook: { tintColor: "#005ef3" },
  label: { ...font.caption, color: "#1d222a", textAlign: "center" },
});
