import { CounterModule } from "../../api/CounterModule";
import { CacheHelper } from "../../api/cache/CacheHelper";
import { offerNote } from "../../api/cache/MemberNote";
import { Session } from "../../api/Session";
import { SettingsModule } from "../../api/SettingsModule";
import { ClipsController } from "../../controllers/ClipsController";
import { PushNotificationController } from "../../controllers/PushNotificationController";
import { Path } from "../../core/Path";
import { isPurchaseUnderWay, purchasesAreOver } from "../../core/purchasesUnderWay";
import { PopupFactory } from "../../dialogs/PopupFactory";
import type { SettingsAlert } from "../../model/memberSettings";
import { ExploreCardConstants } from "../../screens/explore/ExploreCardConstants";
import { isDiscover } from "../../screens/explore/StoryTable";
import { tell } from "./alerts";
import { tellOfPartners } from "./partnerNews";
import type { Shell } from "./Shell";

/**
 * Whether the popup with new likes and visits can be shown: it
 * points at the Activity tab, so another tab has to be open.
 */
const hasPopup = (page: string) => /^LoggedIn\/Home\/(?!Activity)/.test(page);

/**
 * The next alert, once the page that sells is closed. The member's
 * return from the store's own payment sheet also asks for alerts.
 */
async function nextAlert(): Promise<SettingsAlert | null> {
  for (;;) {
    await purchasesAreOver();
    const alert = await SettingsModule.getAlerts();
    if (!isPurchaseUnderWay()) {
      return alert;
    }
  }
}

/** Shows what the service has to tell a member. Each member needs a new instance. */
export class MemberNews {
  /**
   * The codes of the alerts that are shown now. The server
   * sends them again until it knows that they were.
   */
  private readonly running = new Set<string>();
  /** Alerts that were shown, but the server could not be told so. */
  private readonly unreported = new Set<string>();
  /** Counts how often the server was told that an alert has been shown. */
  private reports = 0;
  /** Somebody has asked for alerts while one was shown. There may be more behind that one. */
  private hasMore = false;

  constructor(private readonly shell: Shell) {}

  /** Shows what the server finds most important now. */
  async fetchAlert(): Promise<void> {
    const { reports } = this;
    try {
      const alert = await Session.during(nextAlert);
      if (!alert?.data) {
        return;
      }
      if (reports !== this.reports) {
        // A late answer may bring an alert that has been shown meanwhile.
        return this.fetchAlert();
      }
      const { promoCode } = alert.data;
      if (!promoCode) {
        await tell(alert, this.shell);
      } else if (this.running.has(promoCode)) {
        this.hasMore = true;
      } else {
        await this.tellOnce(alert, promoCode);
        if (this.hasMore) {
          this.hasMore = false;
          await this.fetchAlert();
        }
      }
    } catch (error) {
      console.error("Could not tell the member what is new", error);
    }
  }

  private async tellOnce(alert: SettingsAlert, promoCode: string): Promise<void> {
    this.running.add(promoCode);
    const taken = offerNote(promoCode);
    let isRead: Promise<boolean> = Promise.resolve(false);
    try {
      if (!this.unreported.has(promoCode) && !taken.get()) {
        await tell(alert, this.shell, {
          isTaken: () => taken.get() === true,
          // The server is told at once. A member who closes the app at the
          // thanks would otherwise get the same offer again, and pay for it.
          onTaken: () => {
            taken.set(true);
            isRead = this.markAsRead(promoCode).then(
              () => true,
              () => false,
            );
          },
        });
        this.unreported.add(promoCode);
      }
      if (!(await isRead)) {
        await this.markAsRead(promoCode);
      }
      this.unreported.delete(promoCode);
    } finally {
      this.running.delete(promoCode);
    }
  }

  private async markAsRead(promoCode: string): Promise<void> {
    await SettingsModule.markPromoAsRead(promoCode);
    this.reports++;
  }

  /** To be called when a member arrives at this page from the log-in or the start. */
  async greet(page: string): Promise<void> {
    const session = await Session.now();
    ClipsController.tellBegun().catch((error) =>
      console.error("Could not tell that a video was seen", error),
    );
    await tellOfPartners(this.shell).catch((error) =>
      console.error("Could not read what to tell of sibling apps", error),
    );
    if (session.isCurrent && !(await this.offerNotifications(page)) && hasPopup(page)) {
      await this.showLikesAndVisits();
    }
    await CacheHelper.sweep();
  }

  private async offerNotifications(page: string): Promise<boolean> {
    const isWanted =
      (await PushNotificationController.shouldShowRequestScreen()) &&
      // A member who has gone on to another page is asked the next time.
      this.shell.currentPage() === page;
    if (isWanted) {
      await PushNotificationController.setHasSeenRequestScreen();
      this.shell.navigate(Path.PATH_PUSHNOTIFICATION_ASKPERMISSION);
    }
    return isWanted;
  }

  private async showLikesAndVisits(): Promise<void> {
    try {
      const [counters, settings] = await Promise.all([CounterModule.get(), SettingsModule.get()]);
      const { likesTab, viewsTab } = counters ?? {};
      // The member may have gone on meanwhile.
      const page = this.shell.currentPage();
      if (likesTab && viewsTab && hasPopup(page)) {
        const hasLive = settings?.hasLiveStreaming === true;
        const hasButtons = /\/Explore$/.test(page) && isDiscover();
        const height = hasButtons ? ExploreCardConstants.DISCOVER_BUTTONS_HEIGHT : 0;
        await PopupFactory.createLikeAndVisitPopup(likesTab, viewsTab, hasLive, height).show();
      }
    } catch (error) {
      console.error("Could not show the new likes and visits", error);
    }
  }
}
