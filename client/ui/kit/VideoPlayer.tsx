/*
 * Plays one video and keeps track of whether it is paused, how far it is and whether it has
 * failed. Both the owner, through `paused`, and the member, through the button around the video,
 * set the same `isPaused`, which is handed to `PlayedVideo`. That component reports progress, end
 * and failure back, and these reports decide between spinner, progress bar and retry text.
 */
import { useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { PlayedVideo } from "../../platform/PlayedVideo";
import { useWindowSize } from "../../platform/useWindowSize";
import DefaultStyle from "../theme";
import { whiteFocusRingInside } from "./focusRing";
import { ProgressBar } from "./ProgressBar";
import { TouchableOpacity } from "./TouchableOpacity";
import { VideoButton } from "./VideoButton";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly source: { readonly uri: string };
  /** Each change starts or stops the video. Until the next one the member may do the same. */
  readonly paused?: boolean;
  readonly muted?: boolean;
  /** Only `paused` starts and stops the video, not the member. */
  readonly disablePlayPause?: boolean;
  readonly showProgressbar?: boolean;
  readonly onLoad?: () => void;
  /** Called when the video has ended. By then it is back at its start. */
  readonly onEnd?: () => void;
}

/** A video on a black background, without anything cut off. */
export function VideoPlayer({ source, paused = true, muted = false, ...props }: Props) {
  const { disablePlayPause = false, showProgressbar = true, onLoad, onEnd } = props;
  // The last `paused` seen from the owner, kept apart from `isPaused` so that a press by the
  // member isn't undone by the next drawing.
  const [wish, setWish] = useState(paused);
  const [isPaused, setIsPaused] = useState(paused);
  const [progress, setProgress] = useState(0);
  const [hasPlayed, setHasPlayed] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  // React draws again at once when state is set here, before the children see the old value.
  // `setWish` has to be part of it, or the condition would stay true and the drawing would never
  // end.
  if (wish !== paused) {
    setWish(paused);
    setIsPaused(paused);
  }
  const { width } = useWindowSize();

  // `PlayedVideo` is gone while this shows, so clearing the flag mounts a new one, which loads the
  // address again.
  if (hasFailed) {
    return (
      <View style={styles.page}>
        <TouchableOpacity onPress={() => setHasFailed(false)} style={styles.retry}>
          <Text style={styles.text}>{Translation.get("shared.videoPlayer_retry")}</Text>
        </TouchableOpacity>
      </View>
    );
  }
  // The owner's `paused` may still be false here. As it hasn't changed, the video stays stopped
  // until a press or the next change. `hasPlayed` keeps the spinner away once the progress is back
  // at 0.
  const end = () => {
    setIsPaused(true);
    setHasPlayed(true);
    onEnd?.();
  };
  const video = (
    <PlayedVideo
      address={source.uri}
      isPlaying={!isPaused}
      isMuted={muted}
      onLoad={() => onLoad?.()}
      onProgress={setProgress}
      onEnd={end}
      onFail={() => setHasFailed(true)}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <View style={styles.page}>
      {disablePlayPause ? (
        video
      ) : (
        <VideoButton
          accessibilityLabel={Translation.get("notificationcenter.FILTER_PHOTOS_AND_VIDEOS")}
          action={isPaused ? "play" : "pause"}
          onPress={() => setIsPaused(!isPaused)}
          style={styles.button}
        >
          {video}
        </VideoButton>
      )}
      {!hasPlayed && progress === 0 && (
        <ActivityIndicator size="large" color={color.white} style={styles.over} />
      )}
      {showProgressbar && progress > 0 && (
        <View style={styles.progress}>
          <ProgressBar progress={progress} width={width} />
        </View>
      )}
    </View>
  );
}

/**
 * Spinner and progress bar let presses through, as they lie over the button.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.black },
  button: whiteFocusRingInside,
  over: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  progress: {
    position: "absolute",
    top: Utils.getFooterPadding() + 20,
    left: 0,
    pointerEvents: "none",
  },
  retry: { flex: 1, alignItems: "center", justifyContent: "center", padding: spacing.x3 },
  text: { ...font.subheading, color: color.white, textAlign: "center" },
});
