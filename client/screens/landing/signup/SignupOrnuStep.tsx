/*
 * Draws the page that offers a second account and leaves the decisions to a presenter. The two
 * buttons, the back arrow and the text of the terms hand their presses to it, and its one state
 * value, sending, comes back to decide which button looks busy. The coins parameter affects the
 * wording, the size of the device only the styles.
 */
import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import DefaultStyle from "../../../ui/theme";
import { SignupHeader } from "./SignupHeader";
import { SignupOrnuStepPresenter } from "./SignupOrnuStepPresenter";
import { signupStyles } from "./signupStyles";
import { XSellTermsText } from "./XSellTermsText";

const { color, font, spacing } = DefaultStyle;
const { images } = OrnuXSellResources;

type Props = PageProps<typeof Path.PATH_SIGNUP_ORNU_STEP>;

/** Offers an account with the sibling service `Ornu` to somebody who has just joined. */
export function SignupOrnuStep({ navigation, coins = 0 }: Props) {
  const step = usePresenter(() => new SignupOrnuStepPresenter(navigation));
  // Holds one of three values: null while no answer is under way, true while a yes is being sent,
  // false while a no is. The buttons therefore compare with === true and === false; a test such as
  // !sending would show the second button as busy from the start.
  const { sending } = step.state;
  // On a small device the logo's style is replaced as a whole, while the small title and subtitle
  // are laid over the normal ones and change just the font size, from 24 to 20 and from 16 to 14.
  const isSmall = Utils.isSmallDevice();
  const coinSize = Utils.isAndroid() ? 32 : 16;
  const { get } = Translation;
  // Coins that are absent count as 0, and 0 picks the text whose key ends in "_no_coins"; with 50
  // coins the key has no such ending.
  return (
    <View style={signupStyles.page}>
      <SignupHeader onBackPress={step.leave} />
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <Image
          accessibilityLabel="Ornu"
          source={images.logoOrnuBig()}
          resizeMode="contain"
          style={isSmall ? styles.smallLogo : styles.logo}
        />
        <Text accessibilityRole="header" style={[styles.title, isSmall && styles.smallTitle]}>
          {get("registration.xsell_say_hello_to_the_world")}
        </Text>
        <Translation
          get={`registration.xsell_with_ornu_you_can_talk_to_new_people${coins > 0 ? "" : "_no_coins"}`}
          assigns={{ xSellSiteName: "Ornu", coins }}
          style={{ default: [styles.subtitle, isSmall && styles.smallSubtitle], b: styles.bold }}
          imageAssigns={{
            coin: {
              source: images.coin(),
              style: { width: coinSize, height: coinSize, transform: [{ translateY: 3 }] },
            },
          }}
        />
        <NeutralButton
          text={get("registration.xsell_continue")}
          isLoading={sending === true}
          onPress={step.accept}
          style={styles.accept}
          textStyle={styles.label}
        />
        <NeutralButton
          text={get("registration.xsell_no_thanks")}
          isLoading={sending === false}
          activityIndicatorColor={color.azure}
          onPress={step.decline}
          style={styles.decline}
          textStyle={[styles.label, styles.declineLabel]}
        />
        <XSellTermsText onOpen={step.open} />
        <Image source={images.footerGlobe()} style={styles.globe} />
      </ScrollView>
    </View>
  );
}

/**
 * The globe is positioned absolutely, so it takes up no room in the layout. The bottom padding of
 * 72 keeps the terms clear of its height of 56, with 16 to spare, and flexGrow stretches short
 * content so that the globe stands at the bottom of the screen.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: "center",
    paddingHorizontal: spacing.x3,
    paddingBottom: 72,
  },
  logo: { width: 99, height: 30, marginTop: spacing.x4, marginBottom: spacing.x3 },
  smallLogo: { width: 66, height: 20, marginTop: spacing.x2, marginBottom: spacing.x1 },
  title: { ...font.titleBold, color: color.body, fontSize: 24, textAlign: "center" },
  smallTitle: { fontSize: 20 },
  subtitle: {
    marginTop: spacing.x1,
    marginBottom: spacing.x2,
    color: color.grey,
    fontSize: 16,
    textAlign: "center",
  },
  smallSubtitle: { fontSize: 14 },
  bold: { fontWeight: "bold" },
  accept: { alignSelf: "stretch", backgroundColor: color.azure },
  decline: {
    alignSelf: "stretch",
    marginBottom: spacing.x2,
    backgroundColor: "transparent",
    boxShadow: "none",
  },
  label: { fontSize: 18 },
  declineLabel: { color: color.azure },
  globe: { position: "absolute", bottom: 0, alignSelf: "center", width: 234, height: 56 },
});
