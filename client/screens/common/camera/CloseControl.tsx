/*
 * Draws a white cross-shaped control from an icon and a translated label, and hands each press to
 * the caller, which decides what closing means.
 */
import { Image, StyleSheet } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";

/** The button in the corner of a picture that closes the page. */
export const CloseControl = ({ onPress }: { readonly onPress: () => void }) => (
  <TouchableOpacity
    accessibilityLabel={Translation.get("permissions.close")}
    onPress={onPress}
    style={styles.control}
  >
    <Image source={MessagesResources.images.close()} style={styles.icon} />
  </TouchableOpacity>
);

/**
 * The padding enlarges the area to press: 26 for the icon and 16 on either side make 58.
 */
const styles = StyleSheet.create({
  control: { padding: 16, ...whiteFocusRingInside },
  icon: { width: 26, height: 26, resizeMode: "contain", tintColor: DefaultStyle.color.white },
});
