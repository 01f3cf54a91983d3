import { Image, type ImageStyle, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { FLASH_NAME } from "../../common/camera/CameraBar";
import { usePhotoPicker } from "./PhotoPicker";

const { color, mixin } = DefaultStyle;
const { images } = ExploreResources;

interface ControlProps {
  readonly label: string;
  readonly isEnabled: boolean;
  /** For a control that is on or off. */
  readonly isOn?: boolean;
  readonly icon: Picture;
  readonly iconStyle: ImageStyle;
  readonly onPress: () => void;
}

function Control({ label, isEnabled, isOn, icon, iconStyle, onPress }: ControlProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole={isOn === undefined ? "button" : "switch"}
      aria-checked={isOn}
      aria-disabled={!isEnabled}
      onPress={isEnabled ? onPress : undefined}
      style={[styles.control, !isEnabled && styles.disabled]}
    >
      <Image source={icon} tintColor={color.grey} style={iconStyle} />
    </TouchableOpacity>
  );
}

/**
 * Flash, shutter and the switch to the other camera. `isShown`: the member is on the camera's tab.
 */
export function PhotoPickerCameraControls({ isShown }: { readonly isShown: boolean }) {
  const picker = usePhotoPicker();
  const { flashOn, record } = picker.state;
  const camera = isShown && !record ? picker.state.camera : null;
  const { get } = Translation;
  return (
    <View style={styles.row}>
      <Control
        label={FLASH_NAME}
        isEnabled={camera?.hasFlash === true}
        isOn={flashOn}
        icon={flashOn ? images.flashCameraOn() : images.flashCameraOff()}
        iconStyle={styles.flash}
        onPress={picker.onToggleFlash}
      />
      <TouchableOpacity
        accessibilityLabel={get("socialprofile.screen_uploadphotocamera_title")}
        aria-disabled={!camera}
        aria-busy={record}
        onPress={camera ? picker.onPressRecord : undefined}
        style={[styles.control, styles.record, !camera && styles.disabled]}
      >
        <View style={styles.ring}>
          <View style={styles.dot} />
        </View>
      </TouchableOpacity>
      <Control
        label={get("permissions.camera_access_title")}
        isEnabled={camera?.canSwitch === true}
        icon={images.switchCamera()}
        iconStyle={styles.switch}
        onPress={picker.onPressToggleCameraType}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", height: 80 },
  control: { ...focusRingInside, flex: 3, alignItems: "center", justifyContent: "center" },
  record: { flex: 2 },
  disabled: { opacity: 0.5 },
  flash: { width: 17, height: 20 },
  switch: { width: 22, height: 18 },
  ring: { padding: 6, borderRadius: 25, borderWidth: 3, borderColor: mixin.color(color.grey, 0.7) },
  dot: { width: 32, height: 32, borderRadius: 16, backgroundColor: color.grey },
});
