/*
 * Shows a numbered guide of pictures and texts that leads through the iPhone's settings. The
 * permission type picks one of the fixed lists of steps; without a type the guide to the
 * notification center appears, and the button to the settings is left out.
 */
import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import type { Path } from "../../core/Path";
import { Permissions } from "../../core/Permissions";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { PermissionResources } from "../../ui/images/PermissionResources";
import type { Picture } from "../../ui/images/Picture";
import { NeutralButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;
const { images } = PermissionResources;

/** The picture of a step, and the end of its text's key. */
type Step = readonly [picture: () => Picture, text: string];
type Props = Pick<PageProps<typeof Path.PATH_IOS_PERMISSIONS>, "permissionType">;

/**
 * The picture is kept as a function and called only while a step is drawn. The text also serves as
 * the step's React key, so it must not occur twice in one guide.
 */
const SETTINGS: Step = [images.settings, "notifications_step1"];
const PRIVACY: Step = [images.privacy, "privacy"];

/**
 * The Record type demands a guide for every permission type that the page's parameters allow:
 * adding one there without steps here doesn't compile.
 */
const GUIDES: Readonly<Record<NonNullable<Props["permissionType"]>, readonly Step[]>> = {
  camera: [
    SETTINGS,
    PRIVACY,
    [images.camera, "notifications_camera"],
    [images.microphone, "notifications_microphone"],
  ],
  photo: [SETTINGS, PRIVACY, [images.photos, "notifications_photos"]],
  notifications: [
    SETTINGS,
    [images.notifications, "notifications_step2"],
    [images.toggle, "notifications_step3"],
  ],
};
const NOTIFICATION_CENTER: readonly Step[] = [
  SETTINGS,
  [images.notifications, "notifications_open_notificationcenter"],
  [images.logo, "notifications_select"],
];

/**
 * The key "privacy" becomes "shared.iospermissions_privacy". Being a function, it looks texts up
 * at drawing time and not when the module loads.
 */
const textOf = (key: string) => Translation.get(`shared.iospermissions_${key}`);

/**
 * A failure is only logged. The member stays on the guide and can still follow the steps by hand.
 */
const openSettings = () =>
  Permissions.openSettings().catch((error) => console.error("Could not open the settings", error));

/** How to give the app a permission in the settings of an iPhone, step by step. */
export function IOSPermissions({ permissionType }: Props) {
  const steps = permissionType ? GUIDES[permissionType] : NOTIFICATION_CENTER;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        {textOf("notifications_title")}
      </Text>
      {steps.map(([picture, text], index) => (
        <View key={text} style={styles.step}>
          <View style={styles.sign}>
            <Text style={styles.text}>{`${index + 1}. `}</Text>
            <Image source={picture()} />
          </View>
          <Text style={[styles.text, styles.grow]}>{textOf(text)}</Text>
        </View>
      ))}
      {permissionType && (
        <NeutralButton
          text={textOf("notifications_settings")}
          onPress={openSettings}
          style={styles.button}
        />
      )}
    </ScrollView>
  );
}

/**
 * The sign takes at least a seventh of the row, about 14.3%, so that texts start at the same place
 * beside pictures of different widths. The text fills the rest and wraps there.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { padding: spacing.x2, paddingBottom: Utils.getFooterPadding() + spacing.x2 },
  title: { ...font.subheading, marginVertical: spacing.x2, color: color.body, textAlign: "center" },
  step: { flexDirection: "row", alignItems: "center", gap: spacing.x2, marginTop: spacing.x2 },
  sign: { flexDirection: "row", alignItems: "center", gap: spacing.x0_5, minWidth: `${100 / 7}%` },
  text: { ...font.body, color: color.body },
  grow: { flex: 1 },
  button: { marginTop: spacing.x3 },
});
