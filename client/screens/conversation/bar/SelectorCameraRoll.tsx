/*
 * Lets the member pick a photo or video from the phone, inside the panel below the bar. A
 * `CameraRoll` presenter holds the permission, the current kind and the list, and the buttons call
 * its handlers. Where the platform has no camera roll, a single button takes the place of
 * everything else. Otherwise the panel goes from a spinner, while the permission is unknown, to
 * either a request button or the strip with two round buttons over it.
 */
import { memo } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import { HAS_CAMERA_ROLL } from "../../../platform/cameraRoll";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { NeutralButton, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { CameraRoll } from "./CameraRoll";
import { CameraRollAssetList } from "./CameraRollAssetList";
import { panelStyles } from "./panelStyles";

const { color } = DefaultStyle;

/**
 * Nine dots make a grid of three by three. The button is 40 wide with a padding of 12 on each
 * side, which leaves 16: three dots of 4 and two gaps of 2.
 */
const DOTS = [0, 1, 2, 3, 4, 5, 6, 7, 8];

interface Props {
  readonly threadId: number;
  readonly onShareMediaClose: () => void;
  readonly onSendMedia: () => void;
}

/** The photos and videos of the phone in the place of the keyboard. */
export const SelectorCameraRoll = memo(function SelectorCameraRoll(props: Props) {
  const { threadId, onShareMediaClose, onSendMedia } = props;
  const { get } = Translation;
  const navigation = useNavigation();
  const roll = usePresenter(
    () => new CameraRoll(navigation, threadId, onShareMediaClose, onSendMedia),
  );
  const { hasPermissions, kind, isTaking } = roll.state;
  // Comes before the permission checks, so this button doesn't wait for an answer about
  // permissions. It shares its handler with the grid button below.
  if (!HAS_CAMERA_ROLL) {
    return (
      <View style={panelStyles.middle}>
        <NeutralButton
          text={get("notificationcenter.FILTER_PHOTOS_AND_VIDEOS")}
          isLoading={isTaking}
          onPress={roll.onPressCameraRollButton}
          style={styles.alone}
        />
      </View>
    );
  }
  // Null means not answered yet. It has to be caught before the next check, which null would pass
  // as well, and the request button would show before the answer is known.
  if (hasPermissions === null) {
    return (
      <View style={panelStyles.middle}>
        <ActivityIndicator size="small" color={color.brand} />
      </View>
    );
  }
  if (!hasPermissions) {
    const request = Utils.isIos() ? "request_permissions" : "request_permissions_android";
    return (
      <View style={panelStyles.middle}>
        <NeutralButton
          text={get(`conversation.${request}`)}
          onPress={roll.onPressDeniedPermissions}
          style={styles.alone}
        />
      </View>
    );
  }
  // The switch button announces what a press leads to, not what is shown: the clip icon while
  // photos are listed, the camera icon while videos are.
  const isPhotos = kind === "photo";
  const { camera, notificationClip } = MessagesResources.images;
  // The `key` mounts a new list for each kind, so the scroll position and the set of cells in
  // sight don't carry over from photos to videos.
  return (
    <View style={panelStyles.panel}>
      <CameraRollAssetList
        key={kind}
        list={roll.list}
        onPressSelectAsset={roll.onPressSelectAsset}
      />
      <View style={styles.buttons}>
        <TouchableOpacity
          accessibilityLabel={get("socialprofile.photo_upload_library")}
          onPress={roll.onPressCameraRollButton}
          style={[styles.button, styles.grid]}
        >
          {DOTS.map((dot) => (
            <View key={dot} style={styles.dot} />
          ))}
        </TouchableOpacity>
        <TouchableOpacity
          accessibilityLabel={get(
            isPhotos
              ? "notificationcenter.FILTER_PHOTOS_AND_VIDEOS"
              : "socialprofile.their_profile_photos_title",
          )}
          onPress={roll.onPressSwitchCameraRoll}
          style={styles.button}
        >
          <Image source={isPhotos ? notificationClip() : camera()} style={styles.icon} />
        </TouchableOpacity>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  alone: { alignSelf: "center" },
  buttons: { position: "absolute", bottom: 8, left: 8, flexDirection: "row", gap: 5 },
  button: {
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 20,
    backgroundColor: "rgba(0, 0, 0, 0.54)",
  },
  /** The padding leaves room for three dots in a row. */
  grid: { flexDirection: "row", flexWrap: "wrap", alignContent: "center", gap: 2, padding: 12 },
  dot: { width: 4, height: 4, backgroundColor: color.white },
  icon: { width: 18, height: 16, resizeMode: "contain", tintColor: color.white },
});
