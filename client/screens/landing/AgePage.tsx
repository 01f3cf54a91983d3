/*
 * Draws a full page with a picture, a title, a body text and a close button, and keeps no state of
 * its own. The texts come ready from the caller, and a press on the button does nothing but call
 * `onClose`, so leaving the page is up to the caller.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { LandingResources } from "../../ui/images/LandingResources";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin } = DefaultStyle;
const { images } = LandingResources;

interface Props {
  readonly title: string;
  readonly body: string;
  readonly onClose: () => void;
}

/** Tells somebody that they can't join at the age that they gave. */
export function AgePage({ title, body, onClose }: Props) {
  return (
    <View style={styles.page}>
      <Image source={images.monkey()} style={styles.monkey} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.body}>{body}</Text>
      <TouchableOpacity
        accessibilityLabel={Translation.get("permissions.close")}
        onPress={onClose}
        style={styles.close}
      >
        <Image source={images.close()} style={styles.closeIcon} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * Created once, when the module loads: the header padding in `close` is read then, not at each
 * render. `close` is positioned absolutely, so it takes no part in the centring of the other
 * elements.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 40,
    backgroundColor: color.white,
  },
  monkey: { width: 120, height: 120, marginBottom: 25 },
  title: {
    ...mixin.fontWeight(font.weight.medium),
    marginBottom: 12,
    color: color.body,
    fontSize: 22,
    textAlign: "center",
  },
  body: { ...font.body, color: color.body, textAlign: "center" },
  close: {
    position: "absolute",
    top: Utils.getHeaderPadding() + 12,
    right: 12,
    width: 30,
    height: 30,
    alignItems: "center",
    justifyContent: "center",
  },
  closeIcon: { width: 24, height: 24, tintColor: color.body },
});
