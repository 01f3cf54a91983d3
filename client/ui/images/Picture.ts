import type { ImageRequireSource } from "react-native";

/** A picture that ships with the app, as an image view takes it. */
export type Picture = ImageRequireSource;
