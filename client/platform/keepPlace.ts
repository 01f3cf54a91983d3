import type { ScrollViewProps } from "react-native";

/**
 * For a list that grows above the member: what they look at stays where it is. Near its beginning they
 * want to see what comes.
 */
export const keepPlace = (isAway: boolean): ScrollViewProps => ({
  maintainVisibleContentPosition: isAway ? { minIndexForVisible: 0 } : undefined,
});
