/*
 * Lists the proofs of identity that `verificationsOf` finds for a member, each as a coloured icon,
 * its name and a check mark. That function decides what counts and in which order; the code here
 * only draws its rows. Of the member, only `verified` is read, which is why it alone is picked out
 * for `memo`.
 */
import { memo } from "react";
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import DefaultStyle from "../../../ui/theme";
import { ProfileSectionTitle } from "./ProfileSectionTitle";
import { verificationsOf } from "./verifications";
import { whenChanged } from "./whenChanged";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly user: Person | null;
  /**
   * Asks for a line above the section. It appears only together with rows, so the caller needn't
   * know whether there are any.
   */
  readonly showSeperator?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

/** How another member has proved who they are; nothing for those who have not. */
export const Verification = memo(
  function Verification({ user, showSeperator, style }: Props) {
    const rows = verificationsOf(user?.verified);
    // Leaving before the title, the line and the caller's `style` are drawn means that an empty
    // section takes no room at all.
    if (rows.length === 0) {
      return null;
    }
    // The fragment keeps the line outside the view that gets `style`, so the caller's margins or
    // padding don't shorten it.
    return (
      <>
        {showSeperator && <View style={styles.line} />}
        <View style={style}>
          <ProfileSectionTitle translation="socialprofile.title_verification" />
          {rows.map(({ key, icon, color: own }) => (
            <View key={key} accessible style={styles.row}>
              <View style={[styles.badge, { backgroundColor: own }]}>
                <Image source={icon()} tintColor={color.white} style={styles.badge} />
              </View>
              <View style={styles.texts}>
                <Text style={styles.name}>
                  {Translation.get(`socialprofile.verification_${key}`)}
                </Text>
                <Text style={styles.verified}>{Translation.get("socialprofile.verified")}</Text>
              </View>
              <Image
                source={SocialProfileResources.images.checkThin()}
                tintColor={color.green}
                style={styles.check}
              />
            </View>
          ))}
        </View>
      </>
    );
  },
  whenChanged(({ user, ...others }) => [others, user?.verified]),
);

const styles = StyleSheet.create({
  line: { height: 1, marginVertical: spacing.x3, backgroundColor: color.border },
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x2, paddingVertical: spacing.x1 },
  badge: { width: 32, height: 32, borderRadius: 16 },
  texts: { flex: 1 },
  name: { ...font.body, color: color.body },
  verified: { ...font.caption, color: color.secondaryText },
  check: { width: 16, height: 14 },
});
