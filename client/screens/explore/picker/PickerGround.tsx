import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { RemotePicture } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/** The member's own picture, blurred, behind what a tab of the picker shows. */
export function PickerGround({ children }: { readonly children: ReactNode }) {
  const avatar = useStored(ownUserSlice).value?.avatar;
  return (
    <View style={styles.ground}>
      {avatar && <RemotePicture picture={avatar} blurred style={StyleSheet.absoluteFill} />}
      <View style={styles.shade} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, justifyContent: "center", overflow: "hidden" },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.75) },
});
