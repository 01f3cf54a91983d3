import { StyleSheet } from "react-native";

export const AVATAR_SIZE = 64;
/** The ring shows around the picture. */
const RING_WIDTH = 4;
export const PICTURE_SIZE = AVATAR_SIZE - 2 * RING_WIDTH;

const picture = { width: PICTURE_SIZE, height: PICTURE_SIZE, borderRadius: PICTURE_SIZE / 2 };

/** The styles of the picture at the beginning of each row. */
export const avatarStyles = StyleSheet.create({
  place: { width: AVATAR_SIZE, height: AVATAR_SIZE },
  /** A picture without a ring around it. */
  whole: { width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: AVATAR_SIZE / 2 },
  picture,
  pictureInRing: { position: "absolute", top: RING_WIDTH, left: RING_WIDTH, ...picture },
});
