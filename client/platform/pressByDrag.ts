import type { ViewProps } from "react-native";

/** On phones a press that ends elsewhere on the same view is a press all the same. */
export function pressByDrag(_onPress: () => void): ViewProps {
  return {};
}
