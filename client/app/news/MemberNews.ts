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

/** The popup points at a tab: it needs the tabs, but not where the member looks at that one anyway. */
const hasPopup = (page: string) => /^LoggedIn\/Home\/(?!Activity)/.test(page);

/** An alert never covers the page that sells. Returning from the store's own sheet asks for one, too. */
async function nextAlert(): Promise<SettingsAlert | null> {
  for (;;) {
    await purchasesAreOver();
    const alert = await SettingsModule.getAlerts();
    if (!isPurchaseUnderWay()) {
      return alert;
    }
  }
}

/** What the service has to tell a member. One that signs in next needs another. */
export class MemberNews {
  /** The codes of alerts that are being told. Until the server knows, it sends them again. */
  private readonly running = new Set<string>();
  /** Told, but the server could not be reached to hear of it. */
  private readonly unreported = new Set<string>();
  /** Grows whenever the server has heard that an alert was told. */
  private reports = 0;
  /** There was a reason to look while an alert was told, which hides those behind it. */
  private hasMore = false;

  constructor(private readonly shell: Shell) {}

  /** Tells what the server finds most important now. */
  async fetchAlert(): Promise<void> {
    const { reports } = this;
    try {
      const alert = await Session.during(nextAlert);
      if (!alert?.data) {
        return;
      }
      if (reports !== this.reports) {
        // A late answer may bring what was told meanwhile.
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
          // Whoever closed the app at the thanks would be made the same offer again, and pay for it.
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

  /** For a member who has just arrived at this page. */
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
      // Whoever has gone on meanwhile is asked the next time.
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
