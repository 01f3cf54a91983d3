/*
 * Shows one photo or video on a black page and closes it when its time is over. The presenter
 * fetches the clip; then the picture or the player reports back through `onPicture` or `onThere`,
 * which sets `isThere`. That flag removes the spinner of a photo and starts the video or the
 * countdown of an expiring photo. The close button, the end of the video and the end of the
 * countdown all lead to the same `close`, which acts only once.
 */
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useIsInFront } from "../../../core/PageContext";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useLowerEdge } from "../../../core/useLowerEdge";
import { usePresenter } from "../../../core/usePresenter";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { IconsResources } from "../../../ui/images/IconsResources";
import { RemotePicture, TouchableOpacity, VideoPlayer } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { MediaPlayPresenter } from "./MediaPlayPresenter";
import { MediaProgressBar, SIDE_MARGIN } from "./MediaProgressBar";

const { color } = DefaultStyle;

/**
 * Counted from when the photo is in sight, since the bar stays paused until `isThere`; a slow
 * download costs the viewer nothing. The bar doesn't ask about `isOwner`, so the page also closes
 * by itself for the sender of an expiring photo.
 */
const EXPIRING_PHOTO_MS = 10_000;
const BAR_TOP = 20;
/**
 * Worked out once, when the module loads, and used for the close button on iOS alone.
 */
const IOS_TOP = Utils.hasNotch() ? 46 : 28;

/** A photo or video that one of the two has sent, over the whole screen. */
export function MediaPlay(given: PageProps<typeof Path.PATH_INBOX_MEDIAPLAY>) {
  const presenter = usePresenter(() => new MediaPlayPresenter(given));
  // A video plays only while this and `isThere` are both true, so it starts paused and waits for
  // `onLoad`.
  const isInFront = useIsInFront();
  useLowerEdge(color.black);
  // `close` is an arrow function held in a field, so it keeps its `this` when taken off the
  // presenter and handed to several children.
  const { isVideo, close } = presenter;
  const { media, isThere } = presenter.state;
  const address = media?.attachmentUrl ?? "";
  return (
    <View style={styles.page}>
      {!isThere && !(media && isVideo) && (
        <ActivityIndicator size="large" color={color.white} style={StyleSheet.absoluteFill} />
      )}
      {media && !isVideo && (
        <RemotePicture
          picture={address}
          isPrivate={media.expiring === true}
          resizeMode="contain"
          onSettle={presenter.onPicture}
          style={styles.photo}
        />
      )}
      {media && isVideo && (
        <VideoPlayer
          source={{ uri: address }}
          paused={!isThere || !isInFront}
          disablePlayPause
          showProgressbar={!given.isOwner}
          onLoad={presenter.onThere}
          onEnd={close}
        />
      )}
      <Image
        source={ExploreResources.images.overlayGradient()}
        resizeMode="stretch"
        style={styles.shade}
      />
      <TouchableOpacity
        accessibilityLabel={Translation.get("permissions.close")}
        onPress={close}
        style={styles.close}
      >
        <Image source={IconsResources.images.close()} tintColor={color.white} style={styles.icon} />
      </TouchableOpacity>
      {media?.expiring && !isVideo && (
        <View style={styles.bar}>
          <MediaProgressBar duration={EXPIRING_PHOTO_MS} paused={!isThere} onEnded={close} />
        </View>
      )}
    </View>
  );
}

/**
 * The shade and the bar let touches through, as they lie over the photo or the player.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.black },
  photo: { ...StyleSheet.absoluteFill, backgroundColor: "transparent" },
  shade: {
    position: "absolute",
    top: 0,
    left: 0,
    width: "100%",
    height: 159,
    pointerEvents: "none",
  },
  bar: { position: "absolute", top: BAR_TOP, left: SIDE_MARGIN, pointerEvents: "none" },
  close: {
    position: "absolute",
    top: Utils.isIos() ? IOS_TOP : 28,
    left: 6,
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
    ...whiteFocusRingInside,
  },
  icon: { width: 24, height: 24 },
});
