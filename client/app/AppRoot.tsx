import { Component, type ContextType, useEffect, useSyncExternalStore } from "react";
import { StyleSheet } from "react-native";
import { configSlice } from "../api/store/slices";
import { useStoreEntry } from "../api/store/useStored";
import { ApplicationController } from "../controllers/ApplicationController";
import { LoginController } from "../controllers/LoginController";
import { PushNotificationController } from "../controllers/PushNotificationController";
import { SplashController } from "../controllers/SplashController";
import { Zorrin } from "../controllers/Zorrin";
import type { AppEventListener } from "../core/AppEvents";
import { EventHandler } from "../core/EventHandler";
import { Path } from "../core/Path";
import { purchasesAreOver } from "../core/purchasesUnderWay";
import { tryForAMinute } from "../core/tryForAMinute";
import { Utils } from "../core/Utils";
import { DialogHost } from "../dialogs/DialogHost";
import { PickerDialogHost } from "../dialogs/PickerDialogHost";
import { ApplicationDeepLinking, type AppState } from "../model/applicationEvents";
import { type Config, Theme } from "../model/configuration";
import { ApplicationModule } from "../model/hostModules";
import { CoveredView } from "../platform/CoveredView";
import { onConnectionChange } from "../platform/connection";
import { BuildSettings } from "../platform/constants";
import { FurtherDown } from "../platform/FurtherDown";
import { removeAllNotifications, setIconBadge } from "../platform/notifications";
import { Webpage } from "../ui/kit/Webpage";
import { currentTheme, getTheme, ThemeContext, type ThemeName } from "../ui/theme/currentTheme";
import { Confetti } from "./Confetti";
import { LinkFollower } from "./LinkFollower";
import { Chunk, onceLoaded } from "./navigation/Chunk";
import { later, memberScreens } from "./navigation/later";
import type { Place } from "./navigation/Place";
import { pathMapping as memberPages } from "./navigation/pathTable";
import { RootNavigator } from "./navigation/RootNavigator";
import type { MemberNews } from "./news/MemberNews";
import type { Shell } from "./news/Shell";
import { NOTICE_HEIGHT, OfflineNotice } from "./OfflineNotice";
import { leavePressesToNextRoot, startPushMessages } from "./pushMessages";
import { type StartProperties, startLinkOf } from "./start/startRoad";

interface Props extends StartProperties {
  readonly config: Config | null;
  readonly isLoggedIn: boolean;
  readonly isConnected: boolean;
}

interface State {
  readonly look: ContextType<typeof ThemeContext>;
  readonly hasConfetti: boolean;
  /** Counts the sign-outs. Each one closes all dialogs, which aren't meant for the next member. */
  readonly signOuts: number;
}

/** After so much time in the background, a phone may have lost its connections without telling. */
const SLEEP_MS = 60_000;

/** Logs the failure of something for which nobody waits. */
const log = (what: string) => (error: unknown) => console.error(`Could not ${what}`, error);

/**
 * Holds all that the member sees, and reacts to the signals of the host, the phone and the server.
 */
class Root extends Component<Props, State> {
  override state: State = {
    look: { theme: getTheme(Theme.THEME_DEFAULT) },
    hasConfetti: false,
    signOuts: 0,
  };

  private readonly startLink = startLinkOf(this.props);
  private readonly links = new LinkFollower();
  private ends: (() => void)[] = [];
  /**
   * Counts how often the member has come back. What was
   * missed is then read anew, and an earlier read stops.
   */
  private returns = 0;
  /** When the app went to the background; null while it is in front. */
  private leftAt: number | null = null;
  /** The page that the member sees, such as "LoggedIn/Home/Explore". */
  private page = "";
  /** The paywall is open, or about to open: `page` changes only afterwards. */
  private isAtPaywall = false;
  private news = this.newsOfNextMember();

  override componentDidMount(): void {
    currentTheme.set(Theme.THEME_DEFAULT);
    this.ends = [
      EventHandler.addListenerAppStateChanged(this.onAppState),
      EventHandler.addNativeListener("DEEP_LINKING", this.onDeepLinkingEvent),
      EventHandler.addListener("APPLICATION_NAVIGATE", this.onApplicationNavigate),
      EventHandler.addListener("LAUNCH_PAYWALL", this.onLaunchPaywall),
      Zorrin.addListenerModeratorWarning(this.fetchAlert),
      Zorrin.addListenerPhotoImportComplete(this.onUpdateUser),
      Zorrin.addListenerTimeout(this.fetchTimeout),
      Zorrin.addListenerUpdateSettings(this.updateSettings),
      onConnectionChange(ApplicationController.setIsConnected),
      leavePressesToNextRoot,
    ];
    if (this.props.config?.vanduWasSunsetted) {
      // The start screen, which tells this otherwise, is left out.
      ApplicationModule.OnSplashScreenMounted().catch(log("tell the host that the app is drawn"));
    }
    this.initApplication();
  }

  override componentDidUpdate(before: Props): void {
    if (before.isLoggedIn && !this.props.isLoggedIn) {
      this.onLoggedOut();
    }
  }

  override componentWillUnmount(): void {
    for (const end of this.ends) {
      end();
    }
  }

  private async initApplication(): Promise<void> {
    // The start screen tells the member of a failure, and logs it.
    await SplashController.loadConfig().catch(() => {});
    await startPushMessages().catch(log("get ready for push messages"));
  }

  /** The news for one member. Their code comes with the screens of members, so it loads later. */
  private newsOfNextMember(): Chunk<MemberNews> {
    const create = later((all) => all.MemberNews);
    const shell: Shell = {
      navigate: (...page) => this.links.navigation?.navigate(...page),
      currentPage: () => this.page,
      changeTheme: (theme) => this.changeTheme(theme),
      showConfetti: (hasConfetti) => this.setState({ hasConfetti }),
      updateUser: () => this.onUpdateUser(),
    };
    return new Chunk(() => onceLoaded(create(), (News) => new News(shell)));
  }

  private changeTheme(theme: ThemeName): void {
    currentTheme.set(theme);
    this.setState({ look: { theme: getTheme(theme) } });
  }

  private readonly fetchAlert = async () => {
    try {
      await (await this.news.get()).fetchAlert();
    } catch (error) {
      console.error("Could not load what tells the news", error);
    }
  };

  private readonly greet = async ({ pathMapping }: Place) => {
    this.tellWhatHappened();
    await (await this.news.get()).greet(pathMapping);
  };

  private onLoggedOut(): void {
    this.setState(({ signOuts }) => ({ signOuts: signOuts + 1 }));
    this.news = this.newsOfNextMember();
    this.links.showLogin();
    // Notifications quote what others wrote to the member.
    removeAllNotifications().catch(log("remove the notifications"));
    if (Utils.isIos()) {
      setIconBadge(0).catch(log("clear the badge"));
    }
  }

  private readonly onAppState = ({ inForeground }: AppState): void => {
    if (!inForeground) {
      this.leftAt ??= Date.now();
      return;
    }
    if (this.leftAt !== null && Date.now() - this.leftAt >= SLEEP_MS) {
      // The connection may be gone without the phone knowing it.
      Zorrin.disconnect();
    }
    this.leftAt = null;
    const { isLoggedIn, isConnected } = this.props;
    if (isLoggedIn) {
      this.readWhatWasMissed();
    }
    // If the connection was begun without a network, it would
    // still pause between two tries when the network is back.
    if (isLoggedIn && isConnected) {
      Zorrin.connect();
    }
  };

  /** Reads what has happened while the app was in the background or had no network. */
  private async readWhatWasMissed(): Promise<void> {
    this.returns++;
    const { returns } = this;
    const isOver = () => returns !== this.returns || !this.props.isLoggedIn;
    try {
      await tryForAMinute(LoginController.preloadAfterLogin, isOver);
      if (!isOver()) {
        this.tellWhatHappened();
      }
    } catch (error) {
      console.error("Could not read what was missed", error);
    }
  }

  /** Tells what has happened while the member was away. */
  private tellWhatHappened(): void {
    this.fetchAlert();
    this.fetchTimeout();
    this.checkPurchases();
  }

  /** Has everything delivered that was paid before the app ended or the connection was lost. */
  private async checkPurchases(): Promise<void> {
    try {
      const { PaywallController } = await memberScreens.get();
      await PaywallController.checkPendingTransactions();
    } catch (error) {
      console.error("Could not look for open purchases", error);
    }
  }

  private readonly fetchTimeout = async () => {
    try {
      await purchasesAreOver();
      const timeout = await ApplicationController.getTimeouts();
      if (timeout?.show) {
        this.links.navigation?.navigate(Path.PATH_TIMEOUT, { timeout });
      }
    } catch (error) {
      console.error("Could not read whether the member is blocked", error);
    }
  };

  private readonly updateSettings = () => {
    ApplicationController.getSettings(true).catch(log("read the new settings"));
  };

  private readonly onUpdateUser = async () => {
    try {
      await ApplicationController.getUser(true);
      await ApplicationController.deleteSelfAndAllPersons();
    } catch (error) {
      console.error("Could not read the member's new photos", error);
    }
  };

  private readonly onApplicationNavigate: AppEventListener<"APPLICATION_NAVIGATE"> = (page) => {
    try {
      if (page) {
        this.links.navigation?.navigate(page.url, { ...page.params });
      }
    } catch (error) {
      console.error("Could not open a page", error);
    }
  };

  /**
   * Opens the paywall, which then answers the request. If it can't open, the request is
   * answered here, since its sender would otherwise wait for ever. A second paywall never
   * opens above the first: that one would go on selling what the member has just paid for.
   */
  private readonly onLaunchPaywall: AppEventListener<"LAUNCH_PAYWALL"> = (request) => {
    const { navigation } = this.links;
    if (navigation && this.props.isLoggedIn && !this.isAtPaywall) {
      navigation.navigate(Path.PATH_PAYWALL, { ...request });
      this.isAtPaywall = true;
    } else {
      request?.resolve?.(false);
    }
  };

  private readonly onDeepLinkingEvent = (payload: unknown) => {
    if (!payload) {
      return;
    }
    const link = ApplicationDeepLinking.fromJson(payload);
    this.links.follow(link);
    if (link.deepLinkingType === "push" && link.eventType) {
      PushNotificationController.doPushNotificationAction(link.eventType);
    }
  };

  private readonly onNavigated = ({ pathMapping }: Place) => {
    this.isAtPaywall = pathMapping === memberPages[Path.PATH_PAYWALL];
    if (pathMapping !== this.page) {
      this.page = pathMapping;
      EventHandler.emit("PAGE_CHANGE");
    }
    this.links.onNavigated({
      isStarting: pathMapping.startsWith(RootNavigator.APP_SECTION_SPLASH),
      isAmongMembers: pathMapping.startsWith(RootNavigator.APP_SECTION_LOGGEDIN),
    });
  };

  override render() {
    const { config, isLoggedIn, isConnected } = this.props;
    const { look, hasConfetti, signOuts } = this.state;
    if (config?.vanduWasSunsetted) {
      // The service has been retired. This page is all that is left of it.
      return <Webpage uri={config.vanduSunsetUrl || BuildSettings.webOrigin} />;
    }
    return (
      <ThemeContext.Provider value={look}>
        <FurtherDown by={isConnected ? 0 : NOTICE_HEIGHT}>
          <CoveredView style={[styles.app, !isConnected && styles.belowNotice]}>
            <RootNavigator
              isLoggedIn={isLoggedIn}
              deepLinking={this.startLink}
              navigationRef={(navigation) => {
                this.links.navigation = navigation;
              }}
              onNavigated={this.onNavigated}
              onNavigateToLoggedIn={this.greet}
            />
          </CoveredView>
        </FurtherDown>
        {!isConnected && <OfflineNotice />}
        <DialogHost key={`dialogs ${signOuts}`} />
        <PickerDialogHost key={`pickers ${signOuts}`} />
        {hasConfetti && <Confetti />}
      </ThemeContext.Provider>
    );
  }
}

/** What the host mounts as "Vandu". */
export function AppRoot(properties: StartProperties) {
  const isLoggedIn = useStoreEntry("CACHE_IS_LOGGED_IN");
  const isConnected = useStoreEntry("CACHE_IS_CONNECTED");
  const config = useSyncExternalStore(configSlice.watch, () => configSlice.last);
  // The connection of an earlier root may have been lost without anybody noticing.
  useEffect(Zorrin.disconnect, []);
  const mayChat = isLoggedIn && isConnected;
  useEffect(() => {
    if (mayChat) {
      Zorrin.connect();
    } else {
      // Without a network, the connection would seem open, and stay silent for good.
      Zorrin.disconnect();
    }
  }, [mayChat]);
  return <Root {...properties} config={config} isLoggedIn={isLoggedIn} isConnected={isConnected} />;
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  belowNotice: { marginTop: NOTICE_HEIGHT },
});
