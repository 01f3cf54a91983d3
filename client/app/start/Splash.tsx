import { Component, type ReactNode } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { SplashController } from "../../controllers/SplashController";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Translation } from "../../core/Translation";
import type { Config } from "../../model/configuration";
import { ApplicationModule } from "../../model/hostModules";
import { canOpenAddress, openAddress } from "../../platform/addresses";
import { ApplicationConstants } from "../../platform/constants";
import { keepStartUntilPageIsWhole } from "../../platform/startView";
import { LandingResources } from "../../ui/images/LandingResources";
import { GradientButton } from "../../ui/kit/GradientButton";
import DefaultStyle from "../../ui/theme";
import { findFirstPage, mayUpdate, mustUpdate, type StartLink } from "./startRoad";

const { color, font, mixin } = DefaultStyle;

interface Props {
  readonly navigation: Navigation;
  /** What started the app, or what the app has to be started anew for. */
  readonly deepLinking?: StartLink | null;
}

interface State {
  readonly error: boolean;
  readonly forceUpdate: boolean;
}

/** For testers: what the build at hand is meant for. */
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

/** Shows the logo while the app finds out what the member should see first. */
export class Splash extends Component<Props, State> {
  override state: State = { error: false, forceUpdate: false };

  private config: Config | null = null;
  private hasBeenMounted = false;
  private completelyRendered = false;
  private stopListening = () => {};

  override componentDidMount(): void {
    this.hasBeenMounted = true;
    this.stopListening = EventHandler.addListenerAppStateChanged(({ inForeground }) => {
      // Back from the system's settings, or online again in a browser.
      if (inForeground && this.state.error) {
        this.onRetryPress();
      }
    });
    this.onLaunch();
  }

  override componentWillUnmount(): void {
    this.hasBeenMounted = false;
    this.stopListening();
    this.onCompletelyRendered();
    keepStartUntilPageIsWhole();
  }

  /** The host, or the page in a browser, shows the logo by itself until it hears this. */
  private readonly onCompletelyRendered = () => {
    if (this.completelyRendered) {
      return;
    }
    this.completelyRendered = true;
    ApplicationModule.OnSplashScreenMounted().catch((error) =>
      console.debug("Could not tell the host that the splash is drawn", error),
    );
  };

  private async onLaunch(): Promise<void> {
    try {
      await SplashController.doVersionChecks();
      this.config = await SplashController.preload();
    } catch (error) {
      console.error("Could not load the configuration", error);
      this.setState({ error: true });
      return;
    }
    if (mustUpdate(this.config)) {
      this.setState({ forceUpdate: true });
      return;
    }
    if (mayUpdate(this.config)) {
      this.showUpdateTheAppDialog();
    }
    await this.startTheApp();
  }

  private async startTheApp(): Promise<void> {
    const { navigation, deepLinking = null } = this.props;
    try {
      const { path, params } = await findFirstPage(deepLinking);
      // The end of the service, or a block of the account, has taken the page's place.
      if (!this.hasBeenMounted) {
        return;
      }
      try {
        navigation.navigate(path, params);
      } catch (error) {
        console.error("Could not open the first page", error);
        navigation.navigate(Path.PATH_GAME);
      }
    } catch (error) {
      console.error("Could not start the app", error);
      this.setState({ error: true });
    }
  }

  /** The member goes on meanwhile: the dialog lies above all pages. */
  private async showUpdateTheAppDialog(): Promise<void> {
    try {
      const { accountDialogs } = await import("../../dialogs/accountDialogs");
      const { action } = await accountDialogs.createUpdateTheAppDialog().show();
      if (action) {
        await this.onUpdatePress();
      }
    } catch (error) {
      console.error("Could not offer the update", error);
    }
  }

  private readonly onUpdatePress = async () => {
    const { appStoreUrl, appStoreBrowserUrl } = this.config ?? {};
    try {
      const isInstalled = Boolean(appStoreUrl) && (await canOpenAddress(appStoreUrl ?? ""));
      await openAddress((isInstalled ? appStoreUrl : appStoreBrowserUrl) ?? "");
    } catch (error) {
      console.debug("Could not open the store", error);
      this.setState({ error: true });
    }
  };

  private readonly onRetryPress = () => {
    this.setState({ error: false });
    this.onLaunch();
  };

  override render() {
    const { error, forceUpdate } = this.state;
    const { get } = Translation;
    return (
      <View style={styles.screen}>
        <Image
          source={LandingResources.images.vanduLogoGradient()}
          accessibilityLabel={ApplicationConstants.appName}
          onLoadEnd={this.onCompletelyRendered}
          resizeMode="contain"
          style={styles.logo}
        />
        {error &&
          this.renderFooter(
            get("landing.splash_error_message"),
            <GradientButton
              text={get("landing.splash_button_retry")}
              onPress={this.onRetryPress}
            />,
          )}
        {forceUpdate &&
          !error &&
          this.renderFooter(
            get("landing.splash_forceupdate_message"),
            <GradientButton
              text={get("landing.splash_button_update")}
              onPress={this.onUpdatePress}
            />,
          )}
        {!error && !forceUpdate && this.renderFooter()}
      </View>
    );
  }

  private renderFooter(message?: string, button?: ReactNode) {
    return (
      <View style={styles.footer}>
        {message && (
          <Text accessibilityRole="alert" style={styles.message}>
            {message}
          </Text>
        )}
        {button}
        <Text style={styles.build}>{buildText()}</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.white,
  },
  logo: { width: 182, height: 48 },
  footer: {
    position: "absolute",
    bottom: 48,
    left: 24,
    right: 24,
    alignItems: "center",
    gap: 24,
  },
  message: { ...font.subheading, color: color.body, textAlign: "center" },
  build: { ...font.caption, color: mixin.color(color.black, 0.38), textAlign: "center" },
});
