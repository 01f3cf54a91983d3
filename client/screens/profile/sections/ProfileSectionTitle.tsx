/*
 * Draws the translated title as a heading and, if asked, a pencil at the end of the row. The other
 * sections here put it above their content and decide what the pencil opens.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** The key of the title. */
  readonly translation: string;
  readonly showEdit?: boolean;
  /**
   * Belongs to the pencil alone: without `showEdit` it has no effect, since the title itself can't
   * be pressed.
   */
  readonly onEditPress?: () => void;
}

/** Opens a section of a profile. What the member can change there has a pencil. */
export function ProfileSectionTitle({ translation, showEdit, onEditPress }: Props) {
  // Used twice: the pencil is a picture without words, so a screen reader names it by the title.
  const title = Translation.get(translation);
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {showEdit && (
        <TouchableOpacity accessibilityLabel={title} onPress={onEditPress}>
          <Image
            source={SocialProfileResources.images.pencil()}
            tintColor={color.grey}
            style={styles.pencil}
          />
        </TouchableOpacity>
      )}
    </View>
  );
}

/**
 * The title takes all free width, which pushes the pencil to the far end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", marginBottom: spacing.x1 },
  title: { ...font.subheadingMedium, flex: 1, color: color.body },
  pencil: { width: 20, height: 20 },
});
