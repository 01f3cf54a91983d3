import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  StackActions,
} from "@react-navigation/core";
import { Component } from "react";
import { settingsSlice } from "../../api/store/slices";
import { isSame } from "../../core/isSame";
import type { Navigation } from "../../core/Navigation";
import { tellPages } from "../../core/notePress";
import { Path } from "../../core/Path";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import type {
  ApplicationDeepLinking,
  ApplicationPushNotification,
} from "../../model/applicationEvents";
import { leaveApp, showSystemToast } from "../../platform/backKey";
import { followHistory, showPages, showStartPage, takeLastPages } from "../../platform/pageHistory";
import { setStatusBar } from "../../platform/statusBar";
import { askForStories } from "../start/askAhead";
import { addressesOf, addressOf } from "./addressOf";
import { type Open, OpenContext } from "./OpenContext";
import type { PathDefinition } from "./PathRouter";
import type { Params, Place } from "./Place";
import { getLandingPath, pathMapping } from "./pathTable";
import { RouteParams } from "./RouteParams";
import { router } from "./router";
import {
  findRoute,
  openPlace,
  openScreens,
  optionsAt,
  placesOf,
  type TreeState,
} from "./routeState";
import { routeTree } from "./routeTree";
import { SwitchNavigator } from "./SwitchNavigator";

/** A second press of the back key within this time leaves the app. */
const LEAVE_WITHIN_MS = 2_000;

interface Props {
  readonly isLoggedIn: boolean;
  /** The link or push message that has started the app. */
  readonly deepLinking?: ApplicationDeepLinking | ApplicationPushNotification | null;
  /** Receives what opens pages, for callers outside of them. */
  readonly navigationRef?: (navigation: Pick<Navigation, "navigate">) => void;
  /** Called when the member gets to another place; `previous` is null at the start. */
  readonly onNavigated?: (next: Place, previous: Place | null) => void;
  /** Called when the member arrives in the section behind the log-in. */
  readonly onNavigateToLoggedIn?: (next: Place, previous: Place | null) => unknown;
}

const withoutOperations = (params: Params): Params =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => typeof value !== "function"));

const isSamePlace = (a: Place, b: Place): boolean =>
  a.pathMapping === b.pathMapping &&
  isSame(withoutOperations(a.params), withoutOperations(b.params));

const isMembers = (place: Place | null): boolean =>
  place?.pathMapping.startsWith(RootNavigator.APP_SECTION_LOGGEDIN) ?? false;

/** The screens of the app, and all ways to them: paths, links, the back key and the browser. */
export class RootNavigator extends Component<Props> {
  static readonly APP_SECTION_SPLASH = "Splash";
  static readonly APP_SECTION_LANDING = "Landing";
  static readonly APP_SECTION_LOGGEDIN = "LoggedIn";

  private readonly container = createNavigationContainerRef();
  private readonly firstState: TreeState = {
    routes: [
      {
        name: RootNavigator.APP_SECTION_SPLASH,
        params: new RouteParams({ deepLinking: this.props.deepLinking }),
      },
    ],
  };
  /** The place of which `onNavigated` was last told. */
  private place: Place | null = null;
  private lastAndroidBackOnRootPress = 0;
  private stopHistory = () => {};

  override componentDidMount(): void {
    this.props.navigationRef?.({ navigate: this.open });
    tellPages(() => openScreens(this.treeState));
    this.stopHistory = followHistory({
      goBack: this.goBack,
      open: this.reopen,
      onBackAtRoot: this.handleAndroidBackPressOnRoot,
    });
    this.showStartLink();
    this.onStateChange();
  }

  override componentDidUpdate(before: Props): void {
    if (this.props.isLoggedIn && !before.isLoggedIn) {
      this.loadAhead();
    }
  }

  override componentWillUnmount(): void {
    this.stopHistory();
  }

  /** Loads what a member will see while the way in still waits for answers of the server. */
  private loadAhead(): void {
    const isStarting = this.currentPlace?.pathMapping === RootNavigator.APP_SECTION_SPLASH;
    askForStories((isStarting && this.props.deepLinking) || null);
  }

  private showStartLink(): void {
    const { url } = this.props.deepLinking ?? {};
    if (!url || !router.find(url)) {
      return;
    }
    try {
      const place = router.placesTo(url).at(-1);
      const address = place && addressOf(router, place);
      if (address) {
        showStartPage(address);
      }
    } catch {
      // The failure is reported when the link is to be followed.
    }
  }

  private get treeState(): TreeState {
    // `getState` would leave out the keys of nested routes, and every tab would be built anew.
    return this.container.getRootState() ?? this.firstState;
  }

  private get currentPlace(): Place | null {
    return placesOf(routeTree, this.treeState).at(-1) ?? null;
  }

  /** The member has been let in, but no page behind the log-in is open yet. */
  private get isOnTheWayIn(): boolean {
    return this.props.isLoggedIn && !isMembers(this.currentPlace);
  }

  private readonly open: Open = (target, params = {}, isCovered = false) => {
    if (isCovered && !this.isOnTheWayIn) {
      return;
    }
    const state = this.treeState;
    const opened = this.asBeforeReload(this.placesTo(target, params)).reduce(
      (current, place) => openPlace(routeTree, current, place) ?? current,
      state,
    );
    if (opened !== state) {
      this.container.resetRoot(opened);
    } else if (this.isOnTheWayIn) {
      // This build doesn't know the page that a bookmark or the server has named.
      this.open(Path.PATH_GAME);
    }
  };

  /**
   * Finds all places before the first one is opened: a failure leaves the member where they are.
   */
  private placesTo(target: string, params: Params): Place[] {
    if (!target.includes("://")) {
      const found = this.findInSection(target);
      if (!found) {
        console.error(`Tried to navigate to unknown route: "${target}"`);
        return [];
      }
      return [{ pathMapping: found, params }];
    }
    const path = router.find(target);
    if (!path) {
      // Logged without its query, which may hold the keys of an account.
      console.error(`Tried to navigate to unknown path: "${target.replace(/\?.*/, "")}"`);
      return [];
    }
    const [allowed, allowedParams] = this.redirect(target, path, params);
    return router.placesTo(allowed, allowedParams, this.visibleParent);
  }

  /**
   * Finds a route by its name, but only in the section that
   * is shown: a visitor could otherwise get past the log-in.
   */
  private findInSection(name: string): string | null {
    const [section = ""] = this.currentPlace?.pathMapping.split("/") ?? [];
    const entry = routeTree[section];
    return entry?.kind === "stack" ? findRoute(entry.routes, name, `${section}/`) : null;
  }

  /**
   * After a reload, going back has to lead through the same screens as before. So these
   * take the place of the page's parents, over which it may not have been opened.
   */
  private asBeforeReload(places: Place[]): Place[] {
    const place = places.at(-1);
    if (!place || !isMembers(place) || isMembers(this.currentPlace)) {
      return places;
    }
    const pages = takeLastPages();
    if (addressOf(router, place) !== pages.at(-1)) {
      return places;
    }
    const below = pages.slice(0, -1);
    return [...below.flatMap((page) => this.placesTo(`vandu://${page}`, {}).slice(-1)), place];
  }

  /**
   * Keeps visitors out of the section for members,
   * and leads them to their own copies of some pages.
   */
  private redirect(target: string, path: PathDefinition, params: Params): [string, Params] {
    const { isLoggedIn } = this.props;
    const isLanding = this.currentPlace?.pathMapping.startsWith(RootNavigator.APP_SECTION_LANDING);
    if (Object.hasOwn(pathMapping, getLandingPath(path.definition)) && (isLanding || !isLoggedIn)) {
      return [getLandingPath(target), params];
    }
    if (isLoggedIn || !path.pathMapping.startsWith(RootNavigator.APP_SECTION_LOGGEDIN)) {
      return [target, params];
    }
    console.log(
      "NAVIGATION",
      `Not allowed to go to "${path.definition}" as user is not logged in.`,
    );
    return [Path.PATH_LOGIN, {}];
  }

  /**
   * For members with live video, their own profile is
   * no tab but a page: going back has to lead there.
   */
  private readonly visibleParent = (parent: string): string =>
    parent === Path.PATH_MYPROFILE && settingsSlice.last?.hasLiveStreaming
      ? Path.PATH_MYPROFILE_HASLIVESTREAMING
      : parent;

  private readonly goBack = (screens: number): boolean => {
    if (placesOf(routeTree, this.treeState).length <= screens) {
      return false;
    }
    this.container.dispatch(StackActions.pop(screens));
    return true;
  };

  private readonly reopen = (link: string) => {
    try {
      this.open(link);
    } catch (error) {
      console.error("Could not open a page of the browser's history", error);
    }
  };

  private readonly handleAndroidBackPressOnRoot = () => {
    const now = Date.now();
    if (now < this.lastAndroidBackOnRootPress + LEAVE_WITHIN_MS) {
      leaveApp();
      return;
    }
    this.lastAndroidBackOnRootPress = now;
    showSystemToast(Translation.get("shared.tapagaintoclosetheapp"));
  };

  private readonly onStateChange = () => {
    const places = placesOf(routeTree, this.treeState);
    const place = places.at(-1);
    if (!place) {
      return;
    }
    const { statusBar, title } = optionsAt(routeTree, place.pathMapping);
    const ownLook = typeof statusBar === "function" ? statusBar(place.params) : statusBar;
    const { hidden = false, ...look } = ownLook ?? {};
    setStatusBar({ style: "dark-content", ...look, ...(Utils.isIos() && { hidden }) });
    // While the app starts, the browser's address still
    // shows the link by which the member has come.
    if (!place.pathMapping.startsWith(RootNavigator.APP_SECTION_SPLASH)) {
      showPages(addressesOf(router, places), title?.(place.params));
    }
    const previous = this.place;
    if (previous && isSamePlace(previous, place)) {
      return;
    }
    this.place = place;
    this.onNavigated(place, previous);
  };

  private onNavigated(next: Place, previous: Place | null): void {
    const { onNavigated, onNavigateToLoggedIn } = this.props;
    onNavigated?.(next, previous);
    if (isMembers(next) && !isMembers(previous)) {
      Promise.resolve()
        .then(() => onNavigateToLoggedIn?.(next, previous))
        .catch((error) => console.error("Could not greet the member", error));
    }
  }

  override render() {
    return (
      <OpenContext.Provider value={this.open}>
        <BaseNavigationContainer
          ref={this.container}
          initialState={this.firstState}
          onStateChange={this.onStateChange}
          onUnhandledAction={() => {}}
        >
          <SwitchNavigator routes={routeTree} />
        </BaseNavigationContainer>
      </OpenContext.Provider>
    );
  }
}
