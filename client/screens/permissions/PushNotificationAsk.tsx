/*
 * Offers to turn notifications on, with one button that skips and one that asks the phone and
 * registers the device. Both ways end in `leave`, which acts only while the page has the focus, so
 * that pressing both doesn't move the member on twice. Errors are logged and hold nobody up.
 */
import { useEffect, useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { PushNotificationController } from "../../controllers/PushNotificationController";
import { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { SplashResources } from "../../ui/images/SplashResources";
import { BackgroundPicture } from "../../ui/kit/BackgroundPicture";
import { NeutralButton } from "../../ui/kit/styledButtons";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;
const { images } = SplashResources;

type Props = PageProps<typeof Path.PATH_PUSHNOTIFICATION_ASKPERMISSION>;

/** Invites the member to turn notifications on, and lets them go on whatever they answer. */
export function PushNotificationAsk({ navigation, startPage = Path.PATH_GAME }: Props) {
  const [isAllowing, setIsAllowing] = useState(false);
  const { get } = Translation;

  // Remembered as soon as the page appears and not when a button is pressed, so leaving in another
  // way counts too.
  useEffect(() => {
    PushNotificationController.setHasSeenRequestScreen().catch((error) =>
      console.error("Could not remember that notifications were offered", error),
    );
  }, []);

  const leave = () => {
    // The member may have skipped while the phone was still asking.
    if (!navigation.isFocused()) {
      return;
    }
    // This page closes first: otherwise it would be there again on the way back from the next one.
    navigation.goBack();
    // The default applies only when `startPage` is undefined; with null or an empty text the page
    // just closes.
    if (startPage) {
      navigation.navigate(startPage);
    }
  };

  const allow = async () => {
    // Not set back afterwards, because `leave` closes the page.
    setIsAllowing(true);
    try {
      const isAllowed = await PushNotificationController.requestPermissions();
      console.log("#PERMISSION", isAllowed);
      if (isAllowed) {
        // The two steps run one after the other: if the token can't be registered, `register`
        // isn't called.
        await PushNotificationController.registerPushNotificationToken();
        await PushNotificationController.register();
      }
    } catch (error) {
      console.error("Could not turn notifications on", error);
    }
    // Stands after the `try`, so it is reached after a yes, a no and an error alike.
    leave();
  };

  return (
    <View style={styles.page}>
      <BackgroundPicture source={images.bkgNotificationScreen()} resizeMode="cover" />
      <Text accessibilityRole="header" style={styles.title}>
        {get("settings.notification_screen_title")}
      </Text>
      <Image source={images.phone()} resizeMode="contain" style={styles.phone} />
      <View style={styles.buttons}>
        <NeutralButton
          text={get("settings.notification_screen_skip")}
          onPress={leave}
          style={[styles.button, styles.skip]}
        />
        <NeutralButton
          text={get("settings.notification_screen_allow")}
          isLoading={isAllowing}
          onPress={allow}
          style={styles.button}
        />
      </View>
    </View>
  );
}

/**
 * The header and footer paddings are read once, when this module loads, and not at each render.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", paddingTop: Utils.getHeaderPadding() + spacing.x3 },
  title: {
    ...font.titleMedium,
    marginHorizontal: spacing.x3,
    color: color.white,
    textAlign: "center",
  },
  phone: { flex: 1, width: "80%", marginVertical: spacing.x3 },
  buttons: {
    flexDirection: "row",
    alignSelf: "stretch",
    gap: spacing.x2,
    paddingHorizontal: spacing.x2,
    paddingBottom: Utils.getFooterPadding() + spacing.x2,
  },
  /** The little room at the sides makes both as wide, and lets "Überspringen" stand in one line. */
  button: { flex: 1, paddingHorizontal: spacing.x1 },
  skip: {
    borderWidth: 1,
    borderColor: color.white,
    backgroundColor: "transparent",
    boxShadow: "none",
  },
});
