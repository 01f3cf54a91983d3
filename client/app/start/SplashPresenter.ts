import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { Config } from "../../model/configuration";
import { canOpenAddress, openAddress } from "../../platform/addresses";
import { fetchLoginPictures } from "../../screens/landing/loginPictures";
import { takeAnswers } from "./askAhead";
import { findFirstPage, mayUpdate, mustUpdate, reportTap, type StartLink } from "./startRoad";

interface State {
  readonly hasFailed: boolean;
  /** The service no longer accepts this build. */
  readonly mustUpdate: boolean;
}

/** Finds out what the member should see first, and opens it. */
export class SplashPresenter extends Presenter<State> {
  private config: Config | null = null;

  constructor(
    private readonly navigation: Navigation,
    private readonly startLink: StartLink | null,
  ) {
    super({ hasFailed: false, mustUpdate: false });
  }

  protected override onStart(): void {
    this.untilEnd(
      EventHandler.addListenerAppStateChanged(({ inForeground }) => {
        // The member may have switched the connection on in the system's settings.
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
      const { config, firstPage } = await takeAnswers(this.startLink);
      if (!firstPage) {
        fetchLoginPictures();
      }
      // The first page opens only if the configuration accepts this build.
      this.config = await this.whileHere(config);
      if (mustUpdate(this.config)) {
        this.change({ mustUpdate: true });
        return;
      }
      if (mayUpdate(this.config)) {
        this.offerUpdate();
      }
      // Another page may have replaced this one by now: the service has ended, or the account is
      // blocked.
      const { path, params } = await this.whileHere(firstPage ?? findFirstPage(this.startLink));
      if (path !== Path.PATH_LOGIN) {
        reportTap(this.startLink);
      }
      this.open(path, params);
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  private open(path: string, params: Readonly<Record<string, unknown>>): void {
    try {
      this.navigation.navigate(path, params);
    } catch (error) {
      console.error("Could not open the first page", error);
      this.navigation.navigate(Path.PATH_GAME);
    }
  }

  /** Not waited for: the dialog lies above all pages, so the start can go on. */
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
