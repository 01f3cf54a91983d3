import type { ViewProps } from "react-native";

/** For the view around the radio buttons of one choice. */
export const choiceGroup: ViewProps = { role: "radiogroup" };

/** For the view around tabs. */
export const tabGroup: ViewProps = { role: "tablist" };

/**
 * For a radio button or tab. In a browser the Tab key stops only once in a group, at the chosen
 * one.
 */
export function choiceStop(_isStop: boolean): Pick<ViewProps, "tabIndex"> {
  return {};
}
