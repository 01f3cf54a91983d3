/*
 * Draws a consent dialog as a horizontal pager with two pages inside a card. The scroll offset is
 * the source of truth: a swipe or the button of the first page moves the pager, onScroll turns the
 * offset into the page number, and the dots, the hiding of the other page and the short pause for
 * presses follow from that number. The first button merely scrolls on, while those of the second
 * page come from the request and resolve the dialog with their key.
 */
import { type ReactNode, useRef, useState } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { Translation } from "../core/texts/Translation";
import { useTakesPresses } from "../core/useTakesPresses";
import type { DialogContentProps } from "../model/DialogContentProps";
import { DeviceConstants } from "../platform/constants";
import { useWindowSize } from "../platform/useWindowSize";
import { LiveMeResource } from "../ui/images/LiveMeResource";
import { BackgroundPicture } from "../ui/kit/BackgroundPicture";
import { GradientButton } from "../ui/kit/GradientButton";
import { NeutralButton } from "../ui/kit/styledButtons";
import DefaultStyle from "../ui/theme";
import { LiveDialogCard, liveCardWidth } from "./LiveDialogCard";
import { liveTermsLinks } from "./liveTermsLinks";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Completes the key of a text: "page_1_message_1" is looked up as
 * "liveme.dialog_page_1_message_1". The styles named u and b apply to the marked parts within it.
 */
const Message = ({ text }: { text: string }) => (
  <View style={styles.message}>
    <Translation
      get={`liveme.dialog_${text}`}
      style={{ default: styles.text, u: styles.underlined, b: font.subheadingMedium }}
    />
  </View>
);

/**
 * Both pages stay mounted side by side, so each has to be told whether it is the one in front.
 * Presses need isShown and takesPresses together; if either is false, the page ignores touches,
 * while the pager around it can still be swiped.
 */
interface PageProps {
  readonly isShown: boolean;
  /** False while the page slides in: a second tap on "Continue" would already be the consent. */
  readonly takesPresses: boolean;
  /**
   * They stand apart from the children because the page spreads its two blocks: the buttons sit at
   * the lower end, level on both pages even if one has shorter texts.
   */
  readonly buttons: ReactNode;
  readonly children: ReactNode;
}

/** A page that isn't shown yet is neither read out nor reached with the keyboard. */
const Page = ({ isShown, takesPresses, buttons, children }: PageProps) => (
  <View
    aria-hidden={!isShown}
    style={[
      styles.page,
      {
        width: liveCardWidth(useWindowSize().width),
        pointerEvents: isShown && takesPresses ? "auto" : "none",
      },
    ]}
  >
    <View>{children}</View>
    <View style={styles.buttons}>{buttons}</View>
  </View>
);

/** Two pages on what the live partner gets to know. Only the buttons of the second one answer. */
export function ConsentDialogView({ dialog, onDialogResolve }: DialogContentProps) {
  // Set by onScroll alone, and it flips halfway through the slide: with a width of 300, an offset
  // of 140 gives 0 and one of 160 gives 1.
  const [page, setPage] = useState(0);
  // The 0 says that the first page was there before, so its button works as soon as the dialog
  // opens. Any later change of page, in either direction, blocks the buttons of both pages for 400
  // ms.
  const takesPresses = useTakesPresses(page, 0);
  // Needed to move the pager from code: animated by the first button, and without animation when
  // the size of the contents changes.
  const pager = useRef<ScrollView>(null);
  // Page works out its own width by the same call, and the two must agree. Otherwise the rounding
  // in onScroll and the target of the first button would no longer meet the edge of a page.
  const width = liveCardWidth(useWindowSize().width);

  return (
    <LiveDialogCard style={styles.card}>
      <View style={[styles.contents, { width }]}>
        <BackgroundPicture
          source={LiveMeResource.images.backgroundConsent()}
          resizeMode="stretch"
        />
        <Text accessibilityRole="header" style={styles.title}>
          {dialog.title?.text}
        </Text>
        <ScrollView
          ref={pager}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={32}
          style={{ width }}
          // The same page stays in front when the card gets another width.
          onContentSizeChange={() => pager.current?.scrollTo({ x: page * width, animated: false })}
          onScroll={({ nativeEvent }) =>
            setPage(Math.round(Math.abs(nativeEvent.contentOffset.x) / width))
          }
        >
          <Page
            isShown={page === 0}
            takesPresses={takesPresses}
            buttons={
              <GradientButton
                type={GradientButton.TYPE_PURPLE}
                text={Translation.get("liveme.dialog_button_consent_continue")}
                onPress={() => pager.current?.scrollTo({ x: width })}
              />
            }
          >
            <Message text="page_1_message_1" />
            <Message text="page_1_message_2" />
            <Message text="page_1_message_3" />
          </Page>
          <Page
            isShown={page === 1}
            takesPresses={takesPresses}
            buttons={dialog.buttons?.map((button) => {
              // The key chooses the look as well as the answer: "ok" gets the gradient and any
              // other key the grey button. The colours that the request may hold for a button
              // aren't used here.
              const { key, text } = button;
              // A button may have null for its key, as cancel buttons do; the dialog is then
              // resolved with undefined.
              const onPress = () => onDialogResolve(key ?? undefined);
              return key === "ok" ? (
                <GradientButton
                  key={key}
                  type={GradientButton.TYPE_PURPLE}
                  text={text ?? ""}
                  onPress={onPress}
                />
              ) : (
                <NeutralButton
                  key={key}
                  text={text ?? ""}
                  onPress={onPress}
                  style={styles.otherButton}
                  textStyle={styles.otherLabel}
                />
              );
            })}
          >
            <Message text="page_2_message_1" />
            <Message text="page_2_message_2" />
            <View style={styles.message}>
              <Translation
                get="liveme.dialog_page_2_message_3"
                style={{
                  default: [styles.text, font.caption],
                  u: styles.underlined,
                  b: font.captionMedium,
                }}
                link={liveTermsLinks(styles.link)}
              />
            </View>
          </Page>
        </ScrollView>
        <View style={styles.dots}>
          {[0, 1].map((dot) => (
            <View key={dot} style={[styles.dot, dot !== page && styles.otherDot]} />
          ))}
        </View>
      </View>
    </LiveDialogCard>
  );
}

/**
 * The constant assertion keeps "center" a literal type; as a plain string it wouldn't fit the type
 * of a text style.
 */
const white = {
  color: color.white,
  textAlign: "center",
  textShadowColor: mixin.color(color.black, 0.25),
  textShadowOffset: { width: 0, height: 0.5 },
  textShadowRadius: 1,
} as const;

/**
 * Wherever a font and the white look are combined, the white look is spread last, so that its
 * colour and alignment win over those a font might bring.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 0 },
  contents: { alignItems: "center", paddingVertical: spacing.x3 },
  title: { ...font.titleSemiLargeMedium, ...white, paddingHorizontal: spacing.x2 },
  page: { justifyContent: "space-between", paddingHorizontal: spacing.x2_5 },
  message: { marginTop: spacing.x1_5 },
  text: { ...font.subheading, ...white },
  underlined: { textDecorationLine: "underline" },
  link: { ...font.captionMedium, color: color.white },
  // The first button of the dialog stands at the end of the row, where the thumb is.
  buttons: {
    flexDirection: "row-reverse",
    flexWrap: "wrap",
    justifyContent: "center",
    gap: 10,
    marginTop: spacing.x3,
  },
  otherButton: {
    alignSelf: "auto",
    minHeight: 40,
    borderRadius: 20,
    backgroundColor: "#dddddd",
  },
  otherLabel: {
    ...(DeviceConstants.isCompact ? font.caption : font.subheading),
    color: "#6d7c85",
  },
  dots: { flexDirection: "row", gap: spacing.x1, marginTop: spacing.x2 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: color.white },
  otherDot: { opacity: 0.5 },
});
