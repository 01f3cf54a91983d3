import { ActionSheetIOS } from "react-native";

/** The system's menu, which only iOS has. Answers the place of the chosen entry; null for none. */
export function chooseFromSheet(
  entries: readonly string[],
  cancel: string,
): Promise<number | null> {
  const last = entries.length;
  const options = {
    options: [...entries, cancel],
    cancelButtonIndex: last,
    destructiveButtonIndex: last,
  };
  return new Promise((resolve) => {
    ActionSheetIOS.showActionSheetWithOptions(options, (index) =>
      resolve(index === last ? null : index),
    );
  });
}
