import { Platform } from "react-native";

/** The toolkit's `useNativeDriver`: a browser has no animation thread and warns when asked for it. */
export const hasAnimationThread = Platform.OS !== "web";
