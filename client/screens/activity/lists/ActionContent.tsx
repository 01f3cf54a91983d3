/*
 * Draws what stands at the end of an entry and makes it pressable. The content's type decides the
 * form: a button handles its own press, while an icon or a picture first goes through `draw` and
 * is then wrapped in a touch target. Content that yields nothing to draw gets no target either, so
 * the row has no empty spot that reacts to a press.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { ActivityCenterConstants as constants } from "../../../api/ActivityCenterConstants";
import { Translation } from "../../../core/texts/Translation";
import type { ActivityActionContent } from "../../../model/activities";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import type { Picture } from "../../../ui/images/Picture";
import { GradientButton, RemotePicture, TouchableWithoutFeedback } from "../../../ui/kit";
import { BackgroundPicture } from "../../../ui/kit/BackgroundPicture";
import DefaultStyle from "../../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;
const { images } = ActivityCenterV2Resources;

/**
 * Holds the functions, not their pictures, so an icon is fetched only when it is drawn. A value
 * that isn't listed here draws nothing.
 */
const ICONS = new Map<string | null, () => Picture>([
  [constants.ICON_PENCIL, images.actionEdit],
  [constants.ICON_CHECKMARK, images.actionGrant],
  [constants.ICON_PHOTO, images.actionCamera],
  [constants.ICON_CHAT, images.actionChat],
]);

/** What a screen reader says for a picture or an icon: where it leads. */
const NAMES = new Map<string | null, string>([
  [constants.ACTION_GOTO_YOURPROFILE, "shared.tab_yourprofile"],
  [constants.ACTION_GOTO_YOURPROFILE_PHOTOS, "shared.tab_yourprofile"],
  [constants.ACTION_GOTO_YOURPROFILE_QUESTIONS, "shared.tab_yourprofile"],
  [constants.ACTION_GOTO_THEIRPROFILE, "messages.conversation_moreoption_profile"],
  [constants.ACTION_GOTO_THEIRPROFILE_PHOTOS, "socialprofile.their_profile_photos_title"],
  [constants.ACTION_GOTO_CONVERSATION, "socialprofile.floatingbutton_chat"],
  [constants.ACTION_HANDLEYES, "socialprofile.floatingbutton_acceptlike"],
  [constants.ACTION_HANDLENO, "socialprofile.floatingbutton_declinelike"],
]);

interface Props {
  readonly content: ActivityActionContent;
  readonly onPress: () => void;
}

/**
 * Gives null or undefined when there is nothing to show: for an unknown icon, a picture without a
 * value, or any other type. The caller relies on this to leave out the touch target.
 */
function draw({ type, value, overlayValue }: ActivityActionContent) {
  if (type === constants.ACTIONCONTENT_TYPE_ICON) {
    const icon = ICONS.get(value);
    return icon && <Image source={icon()} style={styles.icon} />;
  }
  const hasCaption = type === constants.ACTIONCONTENT_TYPE_THUMB_OVERLAY;
  // An empty `value` counts as no picture, so neither the picture nor its caption band appears.
  if ((hasCaption || type === constants.ACTIONCONTENT_TYPE_THUMB) && value) {
    return (
      <>
        <RemotePicture picture={value} style={styles.thumb} />
        {hasCaption && (
          <View style={styles.band}>
            <BackgroundPicture source={images.exploreLiveGradient()} resizeMode="cover" />
            <Text numberOfLines={1} style={styles.caption}>
              {overlayValue}
            </Text>
          </View>
        )}
      </>
    );
  }
  return null;
}

/** The picture, icon or button at the end of an entry. */
export function ActionContent({ content, onPress }: Props) {
  const { type, value, action } = content;
  // Comes before `draw`, which doesn't know this type and would return null for it.
  if (type === constants.ACTIONCONTENT_TYPE_BUTTON) {
    return (
      <GradientButton
        numberOfLines={2}
        text={value ?? ""}
        onPress={onPress}
        style={styles.button}
      />
    );
  }
  const drawn = draw(content);
  // An action that isn't in `NAMES` leaves the label undefined, but the picture can still be
  // pressed.
  const name = NAMES.get(action);
  return drawn ? (
    <TouchableWithoutFeedback accessibilityLabel={name && Translation.get(name)} onPress={onPress}>
      <View style={styles.target}>{drawn}</View>
    </TouchableWithoutFeedback>
  ) : null;
}

/**
 * Shared by the touch target and the picture, so a picture fills its target, while the icon of 24
 * is centred in it with 12 free on each side.
 */
const SIZE = 48;

const styles = StyleSheet.create({
  target: { width: SIZE, height: SIZE, alignItems: "center", justifyContent: "center" },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.38) },
  thumb: { width: SIZE, height: SIZE, borderRadius: 2 },
  band: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    minHeight: 16,
    justifyContent: "center",
  },
  caption: {
    ...mixin.fontWeight("700"),
    fontSize: 11,
    color: color.white,
    textAlign: "center",
  },
  button: { maxWidth: 120, minHeight: 32, paddingHorizontal: spacing.x2, borderRadius: 16 },
});
