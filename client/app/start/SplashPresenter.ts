import { SplashController } from "../../controllers/SplashController";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { DealtStories } from "../../core/pageParams";
import type { Config } from "../../model/configuration";
import { canOpenAddress, openAddress } from "../../platform/addresses";
import {
  findFirstPage,
  isMemberKnown,
  mayUpdate,
  mustUpdate,
  reportTap,
  type StartLink,
} from "./startRoad";

interface State {
  readonly hasFailed: boolean;
  /** This build may go no further. */
  readonly mustUpdate: boolean;
}

/** Finds out what the member should see first, and opens it. */
export class SplashPresenter extends Presenter<State> {
  private config: Config | null = null;

  constructor(
    private readonly navigation: Navigation,
    private readonly startLink: StartLink | null,
    /** Asks for the first cards of explore. */
    private readonly dealAhead: () => Promise<DealtStories | null>,
  ) {
    super({ hasFailed: false, mustUpdate: false });
  }

  protected override onStart(): void {
    this.untilEnd(
      EventHandler.addListenerAppStateChanged(({ inForeground }) => {
        // Back from the system's settings, or online again.
        if (inForeground && this.state.hasFailed) {
          this.launch();
        }
      }),
    );
    this.launch();
  }

  readonly launch = this.action("start the app", async () => {
    this.change({ hasFailed: false });
    try {
      await SplashController.doVersionChecks();
      // Its answer counts only once the configuration lets this build go on.
      const ahead = (await isMemberKnown(this.startLink)) ? findFirstPage(this.startLink) : null;
      const cards = ahead && this.isLikelyInExplore ? this.dealAhead() : null;
      for (const early of [ahead, cards]) {
        // Nobody waits for it yet, or will at all.
        early?.catch(() => {});
      }
      this.config = await this.whileHere(SplashController.preload());
      if (mustUpdate(this.config)) {
        this.change({ mustUpdate: true });
        return;
      }
      if (mayUpdate(this.config)) {
        this.offerUpdate();
      }
      // The end of the service, or a block of the account, may take the page's place meanwhile.
      const { path, params } = await this.whileHere(ahead ?? findFirstPage(this.startLink));
      if (path !== Path.PATH_LOGIN) {
        reportTap(this.startLink);
      }
      this.open(
        path,
        cards && path === Path.PATH_GAME ? { ...params, dealt: () => cards } : params,
      );
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  /** Nothing leads the member elsewhere but the server, which seldom does. */
  private get isLikelyInExplore(): boolean {
    return (this.startLink?.url || Path.PATH_GAME) === Path.PATH_GAME;
  }

  private open(path: string, params: Readonly<Record<string, unknown>>): void {
    try {
      this.navigation.navigate(path, params);
    } catch (error) {
      console.error("Could not open the first page", error);
      this.navigation.navigate(Path.PATH_GAME);
    }
  }

  /** The member goes on meanwhile: the dialog lies above all pages. */
  private async offerUpdate(): Promise<void> {
    try {
      const { accountDialogs } = await import("../../dialogs/accountDialogs");
      const { action } = await accountDialogs.createUpdateTheAppDialog().show();
      if (action) {
        await this.openStore();
      }
    } catch (error) {
      console.error("Could not offer the update", error);
    }
  }

  readonly openStore = this.action("open the store", async () => {
    const { appStoreUrl, appStoreBrowserUrl } = this.config ?? {};
    try {
      const isInstalled = Boolean(appStoreUrl) && (await canOpenAddress(appStoreUrl ?? ""));
      await openAddress((isInstalled ? appStoreUrl : appStoreBrowserUrl) ?? "");
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });
}
