import { Image, StyleSheet, Text } from "react-native";
import { ApplicationConstants } from "../../platform/constants";
import { LandingResources } from "../../ui/images/LandingResources";
import DefaultStyle from "../../ui/theme";

const { color, font } = DefaultStyle;

/** The logo above a text, in white for the coloured headers of the landing pages. */
export function LogoWithText({ text }: { readonly text: string }) {
  return (
    <>
      <Image
        accessibilityLabel={ApplicationConstants.appName}
        source={LandingResources.images.vanduLogo()}
        style={styles.logo}
      />
      {/* The headers have fixed heights, so their text grows only a little with the phone's. */}
      <Text maxFontSizeMultiplier={1.15} style={styles.text}>
        {text}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  logo: { width: 120, height: 32, tintColor: color.white },
  text: { ...font.bodyMedium, marginTop: 12, color: color.white, textAlign: "center" },
});
