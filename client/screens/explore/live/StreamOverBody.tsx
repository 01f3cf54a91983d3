/*
 * Gives the pages after a stream their common frame: a close button at the top and the given
 * content below. The button and the back key both call onClose, and the caller decides where that
 * leads.
 */
import type { ReactNode } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { useBackKey } from "../../../core/useBackKey";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { liveStyles } from "./liveStyles";

const { color } = DefaultStyle;

interface Props {
  readonly onClose: () => void;
  /**
   * Laid out in a column that fills the page, so a child with flex 1, such as liveStyles.middle,
   * pushes those after it to the bottom.
   */
  readonly children: ReactNode;
}

/** A page that comes after the member's own stream, with a button that closes it. */
export function StreamOverBody({ onClose, children }: Props) {
  useBackKey(onClose);
  return (
    <View style={liveStyles.page}>
      <TouchableOpacity
        accessibilityLabel={Translation.get("permissions.close")}
        hitSlop={12}
        onPress={onClose}
        style={styles.close}
      >
        <Image source={ExploreResources.images.closeIcon()} style={styles.cross} />
      </TouchableOpacity>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  close: { ...whiteFocusRingInside, alignSelf: "flex-end" },
  cross: { width: 24, height: 24, tintColor: color.white },
});
