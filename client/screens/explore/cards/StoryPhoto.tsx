import { memo, useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { Photo } from "../../../model/photos";
import type { Picture } from "../../../ui/images/Picture";
import { RemotePicture } from "../../../ui/kit/RemotePicture";
import DefaultStyle from "../../../ui/theme";
import { fitPhoto, type Size } from "./fitPhoto";

const { color } = DefaultStyle;

/** A photo that comes sooner needs no sign that it is on its way. */
const PATIENCE_MS = 300;

function LateSpinner() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsLate, PATIENCE_MS, true);
    return () => clearTimeout(timer);
  }, []);
  return isLate && <ActivityIndicator color={color.white} style={StyleSheet.absoluteFill} />;
}

interface Props {
  readonly photo: Photo;
  /** Shown in place of a photo that can't be had. */
  readonly fallback: Picture;
  readonly page: Size;
  /** The photo is there, or can't be had. */
  readonly onSettle: () => void;
}

/** One photo in the middle of its page. */
export const StoryPhoto = memo(function StoryPhoto({ photo, fallback, page, onSettle }: Props) {
  const [isLoading, setIsLoading] = useState(true);
  const settle = () => {
    setIsLoading(false);
    onSettle();
  };
  return (
    <View style={[styles.page, page]}>
      {isLoading && <LateSpinner />}
      <RemotePicture
        picture={photo}
        fallback={fallback}
        resizeMode={photo.fullWidth && photo.fullHeight ? "cover" : "contain"}
        onSettle={settle}
        style={[styles.photo, fitPhoto(photo, page)]}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { alignItems: "center", justifyContent: "center" },
  photo: { backgroundColor: "transparent" },
});
