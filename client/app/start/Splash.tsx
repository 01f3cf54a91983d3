import { useLayoutEffect, useRef } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { usePresenter } from "../../core/usePresenter";
import { ApplicationModule } from "../../model/hostModules";
import { ApplicationConstants } from "../../platform/constants";
import { fetchLaterScripts } from "../../platform/laterScripts";
import { keepStartUntilPageIsWhole } from "../../platform/startView";
import { LandingResources } from "../../ui/images/LandingResources";
import { GradientButton } from "../../ui/kit/GradientButton";
import DefaultStyle from "../../ui/theme";
import { SplashPresenter } from "./SplashPresenter";

const { color, font, mixin } = DefaultStyle;

const LOGO_HEIGHT = 48;

/** Loads what later pages need. Any earlier, it would have delayed the first page. */
async function loadRest(): Promise<void> {
  await TranslationHelper.loadBase();
  fetchLaterScripts();
}

/** Tells testers which build they have, and what it is for. */
function buildText(): string {
  const { buildType, buildVersion } = ApplicationConstants;
  const uses: { readonly [type: string]: string } = {
    preview: "Use for all pre-release testing.",
    staging: "Use for all testing.",
  };
  return buildType === "release"
    ? buildVersion
    : `${buildVersion}\nThis is a ${buildType}-build. ${uses[buildType] ?? "Only use for developer testing."}`;
}

/**
 * Returns what tells the host that this screen is drawn. Until then the host, or the page in a
 * browser, shows the logo itself.
 */
function useSplashIsDrawn(): () => void {
  const isTold = useRef(false);
  const tell = useRef(() => {
    if (!isTold.current) {
      isTold.current = true;
      ApplicationModule.OnSplashScreenMounted().catch((error) =>
        console.debug("Could not tell the host that the splash is drawn", error),
      );
    }
  }).current;
  // The cleanup of a `useEffect` would run too late: only after the next page has been shown.
  useLayoutEffect(
    () => () => {
      tell();
      keepStartUntilPageIsWhole().then(loadRest);
    },
    [tell],
  );
  return tell;
}

interface NoticeProps {
  readonly message: string;
  readonly button: string;
  readonly onPress: () => void;
}

/** Says why the app can't start, with a button that leads on. */
const Notice = ({ message, button, onPress }: NoticeProps) => (
  <>
    <Text accessibilityRole="alert" style={styles.message}>
      {message}
    </Text>
    <GradientButton text={button} onPress={onPress} />
  </>
);

/** Shows the logo while the app finds out what the member should see first. */
export function Splash({ navigation, deepLinking = null }: PageProps<typeof Path.PATH_SPLASH>) {
  const start = usePresenter(() => new SplashPresenter(navigation, deepLinking));
  const onDrawn = useSplashIsDrawn();
  const { hasFailed, mustUpdate } = start.state;
  const { get } = Translation;
  return (
    <View style={styles.screen}>
      <View style={styles.upperHalf}>
        <Image
          source={LandingResources.images.vanduLogoGradient()}
          accessibilityLabel={ApplicationConstants.appName}
          onLoadEnd={onDrawn}
          resizeMode="contain"
          style={styles.logo}
        />
      </View>
      <View style={styles.footer}>
        {hasFailed && (
          <Notice
            message={get("landing.splash_error_message")}
            button={get("landing.splash_button_retry")}
            onPress={start.launch}
          />
        )}
        {mustUpdate && !hasFailed && (
          <Notice
            message={get("landing.splash_forceupdate_message")}
            button={get("landing.splash_button_update")}
            onPress={start.openStore}
          />
        )}
        <Text style={styles.build}>{buildText()}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: color.white },
  /**
   * The logo lies in the middle of the screen, and higher where the footer needs more than half.
   */
  upperHalf: {
    flexBasis: "50%",
    flexShrink: 1,
    minHeight: LOGO_HEIGHT,
    alignItems: "center",
    justifyContent: "flex-end",
  },
  logo: { width: 182, height: LOGO_HEIGHT, marginBottom: -LOGO_HEIGHT / 2 },
  footer: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "flex-end",
    gap: 24,
    paddingTop: LOGO_HEIGHT / 2 + 24,
    paddingHorizontal: 24,
    paddingBottom: 48,
  },
  message: { ...font.subheading, color: color.body, textAlign: "center" },
  build: { ...font.caption, color: mixin.color(color.black, 0.38), textAlign: "center" },
});
