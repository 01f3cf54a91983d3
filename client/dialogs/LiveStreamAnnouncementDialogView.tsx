/*
 * Draws a card with a gradient, up to three texts, a column of buttons and a picture of a phone
 * with a video on its screen. The texts, the buttons and the video address all come from the
 * dialog request. A press on a button passes that button's key to `onDialogResolve`. The only
 * state is whether the video is still loading, which decides about the spinner on the phone.
 */
import { useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { Translation } from "../core/texts/Translation";
import type { DialogContentProps } from "../model/DialogContentProps";
import type { GenericDialogRequestText } from "../model/dialogs";
import { linearGradient } from "../platform/gradient";
import { SilentVideo } from "../platform/SilentVideo";
import { LiveMeResource } from "../ui/images/LiveMeResource";
import { NeutralButton } from "../ui/kit/styledButtons";
import DefaultStyle from "../ui/theme";
import { DialogTitle } from "./DialogTitle";
import { LiveDialogCard } from "./LiveDialogCard";

const { color, font, spacing } = DefaultStyle;

const DOWNWARDS = 180;
/**
 * Sizes both the box and the image in it, so that the offsets in SCREEN, which count from the box,
 * fit the picture. The screen spans 75 to 212 of the 303 across and leaves 20 of the 229 free at
 * the top.
 */
const PHONE = { width: 303, height: 229 };
/** Where the phone in the picture has its screen. */
const SCREEN = { left: 75, bottom: 0, width: 137, height: 209 };

/**
 * The gap under the title is given once. With a title, a subtitle and a message, the subtitle gets
 * it and the message follows directly; without a subtitle the message gets it.
 */
function Words({ of: words, isBelow }: { of: GenericDialogRequestText; isBelow: boolean }) {
  return (
    <View style={isBelow && styles.belowTitle}>
      <Translation
        process={words.text}
        style={{
          default: [styles.text, { color: words.color ?? undefined }],
          u: styles.underlined,
          b: font.subheadingMedium,
        }}
      />
    </View>
  );
}

/** Tells of live video, with a phone that shows some. */
export function LiveStreamAnnouncementDialogView({ dialog, onDialogResolve }: DialogContentProps) {
  // `data` has no fixed type, so the address is tested to be a string before a video is mounted.
  const { title, subtitle, message, buttons, data: address } = dialog;
  // Only `onReady` of the video ends the loading, and nothing sets it back to true.
  const [isLoading, setIsLoading] = useState(true);
  return (
    <LiveDialogCard style={linearGradient(["#3273ed", "#5017a1"], DOWNWARDS)}>
      <View style={styles.texts}>
        <DialogTitle title={title} style={styles.title} />
        {subtitle && <Words of={subtitle} isBelow={Boolean(title)} />}
        {message && <Words of={message} isBelow={Boolean(title) && !subtitle} />}
      </View>
      <View style={styles.buttons}>
        {buttons?.map((button, place) => (
          <NeutralButton
            key={button.key}
            text={button.text ?? ""}
            onPress={() => onDialogResolve(button.key ?? undefined)}
            style={[
              styles.button,
              { backgroundColor: button.backgroundColor ?? color.transparent },
              button.borderColor !== null && {
                borderColor: button.borderColor,
                borderWidth: StyleSheet.hairlineWidth,
              },
            ]}
            textStyle={[
              place === 0 ? font.subheading : font.body,
              { color: button.textColor ?? undefined },
            ]}
          />
        ))}
      </View>
      <View style={PHONE}>
        <Image source={LiveMeResource.images.liveAnnouncementPhone()} style={PHONE} />
        <View style={styles.screen}>
          {typeof address === "string" && (
            <SilentVideo
              address={address}
              onReady={() => setIsLoading(false)}
              style={StyleSheet.absoluteFill}
            />
          )}
          {isLoading && <ActivityIndicator size="small" color={color.white} />}
        </View>
      </View>
    </LiveDialogCard>
  );
}

/**
 * `screen` is absolute within the phone's box and is drawn after the image, so it lies on top. Its
 * hidden overflow cuts the video to the rounded upper corners.
 */
const styles = StyleSheet.create({
  texts: { paddingHorizontal: spacing.x2 },
  title: { ...font.titleSemiLarge, textAlign: "center" },
  belowTitle: { marginTop: spacing.x1_5 },
  text: { ...font.subheading, textAlign: "center" },
  underlined: { textDecorationLine: "underline" },
  buttons: { gap: spacing.x1, marginVertical: 14 },
  button: { minHeight: 40, borderRadius: 20, boxShadow: "none" },
  screen: {
    ...SCREEN,
    position: "absolute",
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderTopLeftRadius: 2,
    borderTopRightRadius: 2,
  },
});
