/*
 * Shows a picture and a text in the middle of an empty screen, and for as long as it is mounted
 * takes every press of the back key that reaches its listener.
 */
import { useEffect } from "react";
import { Image, StyleSheet, View } from "react-native";
import { EventHandler } from "../../core/EventHandler";
import { Translation } from "../../core/texts/Translation";
import { dismissKeyboard } from "../../platform/keyboard";
import { LandingResources } from "../images/LandingResources";
import DefaultStyle from "../theme";

const { color, font, spacing } = DefaultStyle;
const IMAGE_SIZE = 120;

/**
 * Says that the service has left the member's country. The page has no way out, forward or back.
 */
export function AccessBlocked() {
  useEffect(() => {
    // A keyboard left open by the page before would cover part of this one, which has no field to
    // leave.
    dismissKeyboard();
    // True marks the press as handled, so listeners added earlier aren't asked. The returned
    // function removes the listener on unmount; without it the key would stay dead on later pages.
    return EventHandler.addBackAndroidListener(() => true);
  }, []);
  return (
    <View style={styles.screen}>
      <Image source={LandingResources.images.monkey()} style={styles.image} />
      <Translation get="landing.blocked" style={{ default: styles.text }} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.white,
  },
  image: { width: IMAGE_SIZE, height: IMAGE_SIZE, marginBottom: spacing.x4 },
  text: { ...font.subheading, marginHorizontal: spacing.x4, textAlign: "center" },
});
