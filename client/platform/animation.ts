import { Platform } from "react-native";

/**
 * For the toolkit's `useNativeDriver`: a browser has
 * no animation thread, and warns if it should use one.
 */
export const hasAnimationThread = Platform.OS !== "web";
