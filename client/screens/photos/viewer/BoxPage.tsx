import { type ReactNode, useRef, useState } from "react";
import { type GestureResponderEvent, Image, StyleSheet, View } from "react-native";
import { useIsInFront } from "../../../core";
import type { Photo } from "../../../model/photos";
import { linearGradient } from "../../../platform/gradient";
import { LoopedVideo } from "../../../platform/LoopedVideo";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableWithoutFeedback } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { ViewedPicture } from "./ViewedPicture";

const { color, mixin } = DefaultStyle;

/** How far a finger may move in a tap, in points. */
const TAP_SIZE = 10;

const SHADE = mixin.color(color.black, 0.36);

interface Props {
  readonly photo: Photo;
  /** What a screen reader says for the photo. */
  readonly name: string;
  readonly isCurrent: boolean;
  readonly isSharp: boolean;
  readonly onSharp: () => void;
  readonly isPlaying: boolean;
  readonly onPress: () => void;
  readonly children?: ReactNode;
}

function Video({ photo, isPlaying }: { readonly photo: Photo; readonly isPlaying: boolean }) {
  const isInFront = useIsInFront();
  const [hasStarted, setHasStarted] = useState(isPlaying);
  if (isPlaying && !hasStarted) {
    setHasStarted(true);
  }
  return (
    <>
      {hasStarted && !!photo.fullUrl && (
        <LoopedVideo
          address={photo.fullUrl}
          isPlaying={isPlaying && isInFront}
          style={StyleSheet.absoluteFill}
        />
      )}
      {!isPlaying && (
        <Image source={SocialProfileResources.images.playButton.large()} style={styles.play} />
      )}
    </>
  );
}

/**
 * Tells a tap from a failed swipe, which the system also reports as a press. It may have tried to
 * turn to a photo that isn't there, and must not like this one.
 */
function useTap(onTap: () => void) {
  const start = useRef<readonly [x: number, y: number]>(null);
  return {
    onPressIn: ({ nativeEvent }: GestureResponderEvent) => {
      start.current = [nativeEvent.pageX, nativeEvent.pageY];
    },
    onPress: (event: GestureResponderEvent) => {
      const [x, y] = start.current ?? [];
      start.current = null;
      if (x === undefined || y === undefined) {
        // A press by key has no place.
        onTap();
        return;
      }
      const { pageX, pageY } = event.nativeEvent;
      if (Math.hypot(pageX - x, pageY - y) <= TAP_SIZE) {
        onTap();
      }
    },
  };
}

/** One photo or video over the whole page, with what lies over its foot. */
export function BoxPage(props: Props) {
  const { photo, name, isCurrent, isPlaying, onPress, children } = props;
  const { photoDescription, isVideo } = photo;
  const tap = useTap(onPress);
  return (
    <View style={styles.page}>
      <TouchableWithoutFeedback
        accessibilityRole={isVideo ? "button" : "image"}
        accessibilityLabel={[name, photoDescription].filter(Boolean).join(", ")}
        {...tap}
      >
        <View style={styles.media}>
          <ViewedPicture photo={photo} isSharp={props.isSharp} onSharp={props.onSharp} />
          {isVideo && <Video photo={photo} isPlaying={isCurrent && isPlaying} />}
        </View>
      </TouchableWithoutFeedback>
      <View style={[styles.shade, styles.top]} />
      <View style={[styles.shade, styles.bottom]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  media: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    ...whiteFocusRingInside,
  },
  play: { width: 48, height: 48 },
  shade: { position: "absolute", left: 0, right: 0, height: 80, pointerEvents: "none" },
  top: { top: 0, ...linearGradient([SHADE, "transparent"], 180) },
  bottom: { bottom: 0, ...linearGradient(["transparent", SHADE], 180) },
});
