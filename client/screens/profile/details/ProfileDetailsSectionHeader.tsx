/*
 * Shows the title of a section, whose translation key ends with the section's id, so each id needs
 * a text of its own.
 */
import { StyleSheet, Text } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

export const ProfileDetailsSectionHeader = ({ sectionId }: { readonly sectionId: string }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {Translation.get(`socialprofile.profile_details_${sectionId}`)}
  </Text>
);

/**
 * SectionList keeps headers at the top on iOS by default, and the background hides the rows that
 * pass beneath.
 */
const styles = StyleSheet.create({
  title: {
    ...font.bodyMedium,
    paddingHorizontal: spacing.x2,
    paddingTop: spacing.x2,
    paddingBottom: spacing.x1,
    color: color.brand,
    backgroundColor: color.white,
  },
});
