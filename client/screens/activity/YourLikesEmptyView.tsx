/*
 * Fills the place of the empty list with a picture, two texts and a button that navigates to the
 * game page. It loads and sells nothing, unlike the offer that stands in for an empty list of
 * matches.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../core/PageContext";
import { Path } from "../../core/Path";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import { ActivityCenterV2Resources } from "../../ui/images/ActivityCenterV2Resources";
import { NeutralButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** Sends a member who likes nobody yet to the explore game. */
export function YourLikesEmptyView() {
  // Comes from the page context, because `YourLikes` renders this view without props.
  const navigation = useNavigation();
  const { get } = Translation;
  return (
    <View style={styles.view}>
      <Image source={ActivityCenterV2Resources.images.emptyYourLikes()} style={styles.thumb} />
      <Text accessibilityRole="header" style={styles.title}>
        {get("whoyoulike.empty_title")}
      </Text>
      <Text style={styles.text}>{get("whoyoulike.get_more_likes")}</Text>
      <NeutralButton
        text={ViewHelper.strtoupper(get("whoyoulike.get_likes_btn"))}
        onPress={() => navigation.navigate(Path.PATH_GAME)}
        style={styles.button}
      />
    </View>
  );
}

/**
 * The view takes all the height its parent gives, so the content is centred on the page and not
 * just within itself. The button is at least 160 wide and grows with a longer translation.
 */
const styles = StyleSheet.create({
  view: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: spacing.x3,
    backgroundColor: color.white,
  },
  thumb: { width: 64, height: 64, marginBottom: spacing.x2 },
  title: { ...font.titleMedium, color: color.body, textAlign: "center" },
  text: { ...font.body, marginVertical: spacing.x1, color: color.grey, textAlign: "center" },
  button: { alignSelf: "center", minWidth: 160, marginTop: spacing.x1 },
});
