import { LiveMeApiModule } from "../../api/LiveMeApiModule";
import { perSession } from "../../api/perSession";
import { ApplicationController, DialogFactory, LiveMeController } from "../../controllers";
import { EventHandler, type RecordType } from "../../core/EventHandler";
import { Presenter } from "../../core/Presenter";
import { ApplicationDeepLinking } from "../../model/applicationEvents";
import type { Event } from "../../model/Event";
import {
  LiveMeConsent,
  LiveMeDataTrackFollow,
  LiveMeDataTrackSendGift,
  LiveMeDataTrackWatchLive,
} from "../../model/liveStreams";
import { onHostEvent } from "../../platform/host";
import { answerTo } from "../../rules/answerTo";
import { changeLiveConsent } from "../common/changeLiveConsent";

const HOST_PART = "LiveMeModule";

/** For the statistics: whether a push message has opened the app. */
function sourceOfVisit(): string | undefined {
  const link = ApplicationController.deepLinking;
  const isPush = link instanceof ApplicationDeepLinking && link.deepLinkingType === "push";
  return isPush ? "pushnotification" : undefined;
}

/**
 * Does what the partner's part of the host application asks for, and counts for the
 * statistics what members do on the partner's pages. The host may ask before the member has
 * ever opened the Live tab.
 */
class LivePartner extends Presenter<object> {
  private mayRenewKeys = true;

  constructor() {
    super({});
  }

  protected override onStart(): void {
    this.untilEnd(onHostEvent(HOST_PART, "SHOW_CONSENT_DIALOG", this.askForConsent));
    this.untilEnd(onHostEvent(HOST_PART, "LIVEME_LOGIN_FAILED", this.renewKeys));
    this.report("LIVEME_DATA_TRACK_WATCH_LIVE", LiveMeDataTrackWatchLive, (watched) => {
      const { gender, age, nickname, videoId } = watched;
      return LiveMeController.logLiveStreamView(gender, age, nickname, videoId, sourceOfVisit());
    });
    this.report("LIVEME_DATA_TRACK_FOLLOW", LiveMeDataTrackFollow, ({ isFollow, gender, age }) =>
      LiveMeController.logLiveFollowing(isFollow === true, gender, age),
    );
    this.report("LIVEME_DATA_TRACK_SEND_GIFT", LiveMeDataTrackSendGift, ({ giftId, giftPrice }) =>
      LiveMeController.logLiveGift(giftId, giftPrice),
    );
  }

  private report<Model>(
    event: Event,
    type: RecordType<Model>,
    log: (done: Model) => Promise<unknown>,
  ): void {
    const hear = (done: Model | null) => done && log(done);
    this.untilEnd(EventHandler.addNativeListener(event, hear, type, HOST_PART));
  }

  /** Called whenever the member gets to see the Live tab. */
  allowNewKeys(): void {
    this.mayRenewKeys = true;
  }

  /**
   * Once for each look at the Live tab: the partner refuses some members for good, and would ask
   * for new keys again after every answer.
   */
  private readonly renewKeys = this.action("renew the keys to live video", async () => {
    if (this.mayRenewKeys) {
      this.mayRenewKeys = false;
      await LiveMeController.getToken(true);
    }
  });

  private readonly askForConsent = this.action("ask for the consent to live video", async () => {
    LiveMeController.logShowConsentDialog().catch(() => {});
    if ((await answerTo(DialogFactory.createLiveMeConsentDialog())) === "ok") {
      await changeLiveConsent(LiveMeController.giveConsent(LiveMeController.SOURCE_LIVEME_SCREEN));
      await LiveMeController.logAcceptConsentDialog();
    } else {
      LiveMeApiModule.setConsentPermission(LiveMeConsent.LIVEME_CONSENT_DENIED);
      await LiveMeController.logCancelConsentDialog();
    }
  });
}

export const livePartner = perSession(() => new LivePartner());
