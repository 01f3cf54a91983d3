import { LiveMeApiModule } from "../../api/LiveMeApiModule";
import { settingsSlice } from "../../api/store/slices";
import { LiveMeController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { isInFront } from "../../core/inFront";
import type { Navigation } from "../../core/Navigation";
import { NewestWish } from "../../core/NewestWish";
import { Presenter } from "../../core/Presenter";
import type { LiveMeIsBlocked } from "../../model/liveStreams";
import { onHostEvent } from "../../platform/host";
import { livePartner } from "./LivePartner";
import { livePageOf, loadedAnew } from "./livePages";

/** How long the partner's part of the host application needs before it can open a page. */
const OPEN_AFTER_MS = 1200;
const LOG_EVERY_MS = 300_000;

const INBOX = "inbox";

/** What has brought the member here, by the partner's own numbers. */
const LIVE_TAB = 1;
const PUSH_NOTIFICATION = 3;
const REFERRERS: { readonly [source: number]: string } = {
  2: "announcement",
  [PUSH_NOTIFICATION]: "pushnotification",
  4: "email",
};

/** How the member has come to the Live tab. */
interface Way {
  /** A page of the partner: its inbox, or an address in Base64. */
  readonly path?: string | null;
  /** Takes the place of `source` in the statistics. */
  readonly referrer?: string | null;
  readonly source?: number;
}

interface State {
  /**
   * The address of the web page to show; null until the settings are loaded, or if there is none.
   */
  readonly page: string | null;
  /** Whether the partner has blocked the member, and why; null until it is known. */
  readonly blockedStatus: LiveMeIsBlocked | null;
}

/** Shows the live page of a sibling service, and leads to the pages of the live partner. */
export class LivePresenter extends Presenter<State> {
  private way: Way | null = null;
  private hasConsent = settingsSlice.last?.hasLiveStreamingConsent === true;
  private loggedAt: number | null = null;
  private reloads = 0;
  private readonly blockChecks = new NewestWish<symbol>();

  constructor(private readonly navigation: Navigation) {
    super({ page: livePageOf(settingsSlice.last), blockedStatus: null });
  }

  protected override onStart(): void {
    this.untilEnd(settingsSlice.watch(this.findPage));
    this.untilEnd(
      EventHandler.addListener("LIVEME_CONSENT_CHANGE", (value) => this.onConsent(value === 1)),
    );
    for (const event of ["LIVEME_BLOCKED", "LIVEME_UNBLOCKED"]) {
      this.untilEnd(onHostEvent("LiveMeModule", event, this.checkIsBlocked));
    }
    this.onEachShowing(this.navigation, this.onSeen);
    this.whileSeen(this.navigation, () => this.onLeft);
    this.openFirst();
  }

  /** Called when the member comes here. A link may lead here again while the page is open. */
  come(way: Way): void {
    const before = this.way;
    this.way = way;
    if (before && way.path !== before.path) {
      this.openPath();
    }
  }

  // The partner

  private async openFirst(): Promise<void> {
    await this.whileHere(this.getReady());
    this.checkIsBlocked();
    const timer = setTimeout(() => this.openPath(), OPEN_AFTER_MS);
    this.untilEnd(() => clearTimeout(timer));
  }

  /**
   * The settings are read first: that tells the host of the member's consent, before it gets keys.
   */
  private readonly getReady = this.action("get the keys to live video", async () => {
    await LiveMeController.getSettings();
    // Members who haven't agreed yet get no keys. The partner itself asks them to agree.
    await LiveMeController.getToken().catch(() => {});
  });

  /**
   * Only the newest answer counts: an older one would keep the member out,
   * or let them in, for good.
   */
  private readonly checkIsBlocked = (): Promise<void> =>
    this.blockChecks.follow(Symbol(), async (isNewest) => {
      try {
        const blockedStatus = await this.whileHere(LiveMeApiModule.isBlockedForLive());
        if (isNewest()) {
          this.change({ blockedStatus });
        }
      } catch (error) {
        console.error("Could not find out whether the member is blocked from live video", error);
      }
    });

  /** Opens the partner's page for an appeal: only there do blocked members learn the reason. */
  readonly appeal = (): void => {
    const { openId, blockType, reason } = this.state.blockedStatus ?? {};
    LiveMeApiModule.onAppealDecisionPress(openId ?? "", blockType ?? 0, reason ?? "");
  };

  private openPath(): void {
    const { path } = this.way ?? {};
    if (!path) {
      return;
    }
    if (path === INBOX) {
      LiveMeApiModule.onInboxPress();
    } else {
      LiveMeApiModule.navigateTo(path);
    }
    this.way = { ...this.way, path: null };
    this.navigation.setParams({ path: null });
  }

  private onConsent(hasConsent: boolean): void {
    if (hasConsent === this.hasConsent) {
      return;
    }
    this.hasConsent = hasConsent;
    this.loggedAt = null;
    if (isInFront(this.navigation)) {
      this.logView();
    }
  }

  private async logView(): Promise<void> {
    const { path, referrer, source: known } = this.way ?? {};
    const isFirst = this.loggedAt === null;
    const source = isFirst ? (known ?? (path ? PUSH_NOTIFICATION : LIVE_TAB)) : LIVE_TAB;
    this.loggedAt = Date.now();
    try {
      const from = referrer || (REFERRERS[source] ?? "live");
      await LiveMeController.logLiveTabView(this.hasConsent, from, source);
    } catch (error) {
      console.error("Could not report a view of live video", error);
    }
  }

  // The page

  private readonly onSeen = (): void => {
    livePartner().allowNewKeys();
    if (this.loggedAt === null || this.loggedAt < Date.now() - LOG_EVERY_MS) {
      this.logView();
    }
    if (settingsSlice.last === null) {
      this.getReady();
    }
    if (this.state.blockedStatus?.show) {
      this.checkIsBlocked();
    }
  };

  /** Loads the page anew once the member has left it: next time they see who is live then. */
  private readonly onLeft = (): void => {
    const page = livePageOf(settingsSlice.last);
    if (page) {
      this.change({ page: loadedAnew(page, this.reloads++) });
    }
  };

  /** A page that is shown stays until the member leaves, whatever the settings say. */
  private readonly findPage = (): void => {
    if (!this.state.page) {
      this.change({ page: livePageOf(settingsSlice.last) });
    }
  };
}
