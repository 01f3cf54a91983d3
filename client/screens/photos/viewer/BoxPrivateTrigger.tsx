/*
 * Fills a page with a tiled pattern, the number of private photos and one button. Which button
 * appears depends on the user record: one asks for access to the photos, the other leads to a
 * chat. The page keeps no state of its own, so after a press it changes only when the parent
 * passes a new user or isRequesting.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core";
import type { Person } from "../../../model/members";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { NeutralAzureButton, RepeatedImage } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;
const { photoTypePrivate, tilePrivate } = SocialProfileResources.images;

/**
 * Width and height of one square tile, in points.
 */
const TILE = 23;

interface Props {
  readonly user: Person;
  /**
   * Shows as loading on the request button only; the chat button takes no such state.
   */
  readonly isRequesting: boolean;
  readonly onPressRequestPrivatePhotoAccess: () => unknown;
  readonly onPressChatTrigger: () => void;
}

/** The page before the photos when some are private. The member can ask to see those. */
export function BoxPrivateTrigger(props: Props) {
  const { user, isRequesting, onPressRequestPrivatePhotoAccess, onPressChatTrigger } = props;
  const { photos, firstName, hasConversation } = user;
  const { get } = Translation;
  // With no photos record this is false, so the page treats access as not yet asked for.
  const isAsked = photos?.hasAskedPrivateAccess === true;
  // Ends the key of the button's text, so a request that was made changes the words as well as the
  // look. There are three cases: already asked gives the disabled request button, with or without
  // a conversation; not asked but with a conversation gives the enabled one; neither gives the
  // chat button.
  const state = isAsked ? "Disabled" : "Enabled";
  return (
    <RepeatedImage source={tilePrivate()} tileWidth={TILE} tileHeight={TILE} style={styles.page}>
      <View style={styles.row}>
        <Image source={photoTypePrivate()} tintColor={color.white} style={styles.icon} />
        <Text style={styles.title}>
          {get("socialprofile.screen_photobox_privatetrigger_title", {
            amount: photos?.photoCountPrivate,
          })}
        </Text>
      </View>
      <Text style={styles.info}>
        {get("socialprofile.screen_photobox_privatetrigger_info", { firstName })}
      </Text>
      {isAsked || hasConversation ? (
        <NeutralAzureButton
          text={get(`socialprofile.screen_photobox_privatetrigger_button${state}`)}
          disabled={isAsked}
          isLoading={isRequesting}
          {...(isAsked && { style: styles.asked })}
          onPress={onPressRequestPrivatePhotoAccess}
        />
      ) : (
        <NeutralAzureButton
          text={get("socialprofile.screen_photobox_chattrigger")}
          onPress={onPressChatTrigger}
        />
      )}
    </RepeatedImage>
  );
}

/**
 * The page brings its own black ground, on which all its texts are white.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: "center",
    paddingHorizontal: spacing.x6,
    backgroundColor: color.black,
  },
  // On this dark ground, the usual look of a disabled button couldn't be read.
  asked: { borderWidth: 1, borderColor: color.white, backgroundColor: color.black },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
  icon: { width: 18, height: 18, marginRight: spacing.x2 },
  title: { ...font.subtitleMedium, color: color.white, textAlign: "center" },
  info: {
    ...font.bodyMedium,
    marginVertical: spacing.x2_5,
    color: color.white,
    textAlign: "center",
  },
});
