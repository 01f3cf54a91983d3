/*
 * Shows the consent text for live video in a scrolling area, with the two answers fixed below it.
 * The scroll view reports its own height, the height of its content and the offset to the
 * presenter, which works out whether the text has been read. That state comes back and decides how
 * the upper button looks, while both buttons hand their presses to the presenter. The presenter in
 * turn scrolls the text to its end through a callback, and leaves the page through the navigation.
 */
import { useRef } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import type { Navigation } from "../../core/Navigation";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useMayMove } from "../../core/useMayMove";
import { usePresenter } from "../../core/usePresenter";
import { liveTermsLinks } from "../../dialogs/liveTermsLinks";
import { FittingText } from "../../platform/FittingText";
import { linearGradient } from "../../platform/gradient";
import { SilentVideo } from "../../platform/SilentVideo";
import { LiveMeResource } from "../../ui/images/LiveMeResource";
import { BackgroundPicture } from "../../ui/kit/BackgroundPicture";
import { GradientButton } from "../../ui/kit/GradientButton";
import { NeutralButton } from "../../ui/kit/styledButtons";
import DefaultStyle from "../../ui/theme";
import { LiveMeConfirmPresenter } from "./LiveMeConfirmPresenter";

const { color, font, mixin, spacing } = DefaultStyle;
const { get } = Translation;

const DOWNWARDS = 180;

/**
 * The texts are the ends of translation keys. Each is translated by itself and the results are
 * joined with a space, so "2_message_1" and "2_message_2" read as one paragraph.
 */
const Paragraph = ({ texts, isSmall = false }: { texts: readonly string[]; isSmall?: boolean }) => (
  <View style={styles.paragraph}>
    <Translation
      process={texts.map((text) => get(`liveme.dialog_page_${text}`)).join(" ")}
      style={{
        default: [styles.text, isSmall && font.caption],
        u: styles.underlined,
        b: isSmall ? font.captionMedium : font.bodyMedium,
      }}
      link={liveTermsLinks(styles.link)}
    />
  </View>
);

/** A step after the log-in: asks whether the partner for live video may know the member. */
export function LiveMeConfirmScreen({ navigation }: { readonly navigation: Navigation }) {
  const text = useRef<ScrollView>(null);
  // The callback looks up the ref when it is called, not when the presenter is created: at that
  // time the scroll view isn't mounted and the ref is still null.
  const consent = usePresenter(
    () => new LiveMeConfirmPresenter(navigation, () => text.current?.scrollToEnd()),
  );
  // For sending, false and null differ: true turns the upper button to loading, false the lower
  // one, null neither. Hence the strict comparisons below; a mere test for falsy would show the
  // lower button as loading while nothing is sent.
  const { videoUrl, hasReadAll, sending } = consent.state;
  const mayMove = useMayMove();
  // Until the text is read, the upper button looks closed but still takes presses: accept then
  // asks with a dialog instead of sending an answer. The band around the video is there even
  // without an address or while mayMove is false, so a video that arrives late doesn't change the
  // height of the content, which could make a text that was read count as unread.
  return (
    <View style={styles.page}>
      <BackgroundPicture source={LiveMeResource.images.backgroundConfirm()} resizeMode="contain" />
      <View style={styles.header}>
        <FittingText accessibilityRole="header" style={styles.title}>
          {get("liveme.dialog_title_consent")}
        </FittingText>
      </View>
      <ScrollView
        ref={text}
        scrollEventThrottle={32}
        onLayout={({ nativeEvent }) => consent.measure("area", nativeEvent.layout.height)}
        onContentSizeChange={(_, height) => consent.measure("text", height)}
        onScroll={({ nativeEvent }) => consent.onScroll(nativeEvent.contentOffset.y)}
        style={styles.area}
        contentContainerStyle={styles.texts}
      >
        <View style={styles.band}>
          {videoUrl && mayMove && (
            <SilentVideo address={videoUrl} onReady={() => {}} style={styles.video} />
          )}
        </View>
        <Text accessibilityRole="header" style={styles.headline}>
          {get("liveme.partner_title")}
        </Text>
        <Paragraph texts={["1_message_2"]} />
        <Paragraph texts={["1_message_3"]} />
        <Paragraph texts={["2_message_1", "2_message_2"]} />
        <Paragraph texts={["2_message_3"]} isSmall />
      </ScrollView>
      <View style={styles.shade} />
      <View style={styles.buttons}>
        {hasReadAll ? (
          <GradientButton
            text={get("liveme.continue")}
            isLoading={sending === true}
            onPress={consent.accept}
          />
        ) : (
          <NeutralButton
            text={get("liveme.continue")}
            onPress={consent.accept}
            style={styles.closed}
            textStyle={styles.closedLabel}
          />
        )}
        <NeutralButton
          text={get("liveme.skip")}
          isLoading={sending === false}
          onPress={consent.skip}
          style={styles.skip}
          textStyle={styles.skipLabel}
        />
      </View>
    </View>
  );
}

/**
 * The area takes the height that the header and the buttons leave, so the height it reports
 * depends on the device. The video is 480 high in a band of 240 that centres and clips it: 120 are
 * cut off at the top and 120 at the bottom. The padding of the texts is part of the content's
 * height and thus of what has to be scrolled.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: Utils.getHeaderPadding(), backgroundColor: color.white },
  header: { height: 64, justifyContent: "center", paddingHorizontal: spacing.x2 },
  title: { ...font.titleBold, color: mixin.color(color.black, 0.87), fontSize: 24 },
  area: { flex: 1 },
  texts: { paddingHorizontal: spacing.x3, paddingBottom: spacing.x2 },
  band: { height: 240, alignItems: "center", justifyContent: "center", overflow: "hidden" },
  video: { width: 270, height: 480 },
  headline: { ...font.titleBold, marginTop: 25, color: color.body },
  paragraph: { marginTop: 12 },
  text: { ...font.body, color: color.body },
  underlined: { textDecorationLine: "underline" },
  link: { color: color.body },
  shade: {
    height: 3,
    ...linearGradient([color.transparent, mixin.color(color.black, 0.15)], DOWNWARDS),
  },
  buttons: {
    gap: spacing.x1,
    paddingTop: spacing.x2,
    paddingHorizontal: spacing.x3,
    paddingBottom: spacing.x1 + Utils.getFooterPadding(),
    backgroundColor: color.white,
  },
  closed: { minHeight: 40, borderRadius: 20, backgroundColor: "#eef0f2", boxShadow: "none" },
  closedLabel: { color: "#acb1b9" },
  skip: { minHeight: 40, backgroundColor: "transparent", boxShadow: "none" },
  skipLabel: { ...font.titleBold, color: color.body, fontSize: 17 },
});
