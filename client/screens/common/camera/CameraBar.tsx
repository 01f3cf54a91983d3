import type { ReactNode } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

const HEIGHT = 144;

/**
 * The flash has no name in the catalogues. Screen readers say this sign in the member's language.
 */
export const FLASH_NAME = "📸";

interface ControlProps {
  readonly label: string;
  readonly icon: Picture;
  /** Left out for a control that is no switch. */
  readonly isOn?: boolean;
  readonly isEnabled?: boolean;
  readonly isMirrored?: boolean;
  readonly onPress: () => void;
}

export function CameraControl(props: ControlProps) {
  const { label, icon, isOn, isEnabled = true, isMirrored = false, onPress } = props;
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole={isOn === undefined ? "button" : "switch"}
      aria-checked={isOn}
      aria-disabled={!isEnabled}
      onPress={isEnabled ? onPress : undefined}
      style={[styles.control, isMirrored && styles.mirrored, !isEnabled && styles.disabled]}
    >
      <Image source={icon} style={styles.icon} />
    </TouchableOpacity>
  );
}

interface Props {
  readonly before: ReactNode;
  /** The shutter, or the button that sends. */
  readonly children: ReactNode;
  readonly after?: ReactNode;
}

/** The controls along the lower edge of a camera. */
export const CameraBar = ({ before, children, after }: Props) => (
  <View style={styles.bar}>
    <View style={styles.side}>{before}</View>
    {children}
    <View style={styles.side}>{after}</View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: "row",
    alignItems: "center",
    minHeight: HEIGHT,
    paddingBottom: Utils.getFooterPadding(),
    backgroundColor: mixin.color(color.black, 0.38),
  },
  // Keeps its control on the screen, however long the hint below the shutter is.
  side: { flex: 1, minWidth: 48, alignItems: "center" },
  control: { padding: 8, ...whiteFocusRingInside },
  icon: { width: 32, height: 32, resizeMode: "contain", tintColor: color.white },
  mirrored: { transform: [{ scaleX: -1 }] },
  disabled: { opacity: 0.38 },
});
