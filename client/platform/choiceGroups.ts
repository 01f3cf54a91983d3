import type { ViewProps } from "react-native";

/** For the view around the radio buttons of one choice. */
export const choiceGroup: ViewProps = { role: "radiogroup" };

/** For a radio button. In a browser the Tab key stops only once in a group, at the chosen one. */
export function choiceStop(_isStop: boolean): Pick<ViewProps, "tabIndex"> {
  return {};
}
