import { ActionSheetIOS } from "react-native";

/**
 * Shows a menu of the system, which only iOS has. Returns the index of the chosen entry, or null.
 */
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
