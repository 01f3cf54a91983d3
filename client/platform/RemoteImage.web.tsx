import type { CSSProperties, SyntheticEvent } from "react";
import { Image, StyleSheet, View, type ViewStyle } from "react-native";
import { keepImage } from "./imageCache.web";
import type { RemoteImageProps } from "./RemoteImage";

const ARRIVAL_MS = 150;

/** Hides a picture that is still loading, which would otherwise appear bit by bit from the top. */
function hideUntilThere(image: HTMLImageElement | null): void {
  if (image && !image.complete) {
    image.style.opacity = "0";
  }
}

function show(image: HTMLImageElement): void {
  if (image.style.opacity === "0") {
    image.style.opacity = "1";
    image.animate({ opacity: [0, 1] }, ARRIVAL_MS);
  }
}

/** A blur fades the edges of a picture: enlarged a little, it has them outside of its box. */
const blurredBy = (radius: number): CSSProperties | false =>
  radius > 0 && { filter: `blur(${radius}px)`, transform: "scale(1.05)" };

export function fetchImage(address: string): void {
  document.createElement("img").src = address;
}

export function RemoteImage(props: RemoteImageProps) {
  const { address, standIn, resizeMode, blurRadius, onArrive, onFail, style } = props;
  const arrive = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
    show(currentTarget);
    keepImage(currentTarget.src, currentTarget);
    onArrive();
  };
  return (
    <View style={[styles.box, style as ViewStyle]}>
      {standIn !== null && <Image source={standIn} style={styles.standIn} />}
      {address !== null && (
        <img
          key={address}
          ref={hideUntilThere}
          src={address}
          alt=""
          draggable={false}
          // Otherwise a picture from the cache would leave its place empty for a moment.
          decoding="sync"
          onLoad={arrive}
          onError={onFail}
          style={{ ...picture, objectFit: resizeMode, ...blurredBy(blurRadius) }}
        />
      )}
    </View>
  );
}

const picture: CSSProperties = { position: "absolute", inset: 0, width: "100%", height: "100%" };

const styles = StyleSheet.create({
  box: { overflow: "hidden" },
  standIn: { position: "absolute", width: "100%", height: "100%" },
});
