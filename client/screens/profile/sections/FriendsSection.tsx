/*
 * Draws a title, a line of text and a button, one below the other, whose texts are looked up by
 * fixed keys. Pressing the button navigates to the friends page. Nothing is loaded or kept here,
 * so the section looks the same for each member.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import { ArrowButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ProfileSectionTitle } from "./ProfileSectionTitle";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Leads the member to those of their friends who are here already, and lets them invite the others.
 */
export function FriendsSection({ style }: { readonly style?: StyleProp<ViewStyle> }) {
  const navigation = useNavigation();
  return (
    <View style={style}>
      <ProfileSectionTitle translation="socialprofile.title_friends" />
      <Text style={styles.text}>{Translation.get("socialprofile.friends_copy")}</Text>
      <ArrowButton
        text={Translation.get("socialprofile.friends_button")}
        onPress={() => navigation.navigate(Path.PATH_FRIENDS)}
      />
    </View>
  );
}

/**
 * The copy is black at 54 percent opacity, so it stands back behind the title.
 */
const styles = StyleSheet.create({
  text: { ...font.body, marginBottom: spacing.x1_5, color: mixin.color(color.black, 0.54) },
});
