import { memo, useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { whenChanged } from "./whenChanged";

const { color, font, spacing } = DefaultStyle;

/** A higher text is folded: only its beginning is shown. */
const MOST_HEIGHT = 80;
const FADE_HEIGHT = 72;

/** What another member says about themselves. */
export const AboutMeTheirProfile = memo(
  function AboutMeTheirProfile({ user }: { readonly user: Person | null }) {
    const text = user?.profileDetails?.myInformation;
    const [isLong, setIsLong] = useState(false);
    const [seesAll, setSeesAll] = useState(false);
    if (!text) {
      return null;
    }
    return (
      <TouchableOpacity
        aria-expanded={isLong ? seesAll : undefined}
        onPress={isLong ? () => setSeesAll(!seesAll) : undefined}
        style={styles.section}
      >
        {/* Folded from the start: a long text doesn't push the photos down before it is measured. */}
        <View style={!seesAll && styles.folded}>
          <Text
            onLayout={({ nativeEvent }) => setIsLong(nativeEvent.layout.height > MOST_HEIGHT)}
            style={styles.text}
          >
            {text}
          </Text>
          {isLong && !seesAll && (
            <Image
              source={SocialProfileResources.images.gradientWhite()}
              resizeMode="stretch"
              style={styles.fade}
            />
          )}
        </View>
        {isLong && (
          <Text style={styles.more}>
            {Translation.get(`socialprofile.photo_see${seesAll ? "less" : "more"}`)}
          </Text>
        )}
      </TouchableOpacity>
    );
  },
  whenChanged(({ user }) => user?.profileDetails?.myInformation),
);

const styles = StyleSheet.create({
  section: { marginHorizontal: spacing.x3, marginBottom: spacing.x3 },
  // One point more than the limit: a phone measures a text only as far as it has room, and would
  // find none too high.
  folded: { maxHeight: MOST_HEIGHT + 1, overflow: "hidden" },
  text: { ...font.body, flexShrink: 0, color: color.body },
  fade: { position: "absolute", bottom: 0, width: "100%", height: FADE_HEIGHT },
  more: { ...font.bodyMedium, marginTop: spacing.x1, color: color.azure, textAlign: "center" },
});
