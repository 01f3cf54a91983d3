import type { ScrollViewProps, ViewStyle } from "react-native";

const [KEPT, FREE] = ["auto", "none"].map((overflowAnchor) => ({ overflowAnchor }) as ViewStyle);

/** Browsers do it by themselves, and would also follow a row that moves to the top. */
export const keepPlace = (isAway: boolean): ScrollViewProps => ({ style: isAway ? KEPT : FREE });
