import { LogModule } from "../../api/LogModule";
import { Session } from "../../api/Session";
import { SettingsModule } from "../../api/SettingsModule";
import { UserModule } from "../../api/UserModule";
import { openOutside } from "../../core/openOutside";
import { purchasesAreOver } from "../../core/purchasesUnderWay";
import { Utils } from "../../core/Utils";
import { DialogFactory } from "../../dialogs/DialogFactory";
import { XSellDestination } from "../../model/crossSells";
import type { Settings } from "../../model/memberSettings";
import type { User } from "../../model/members";
import { answerTo } from "../../rules/answerTo";
import type { Shell } from "./Shell";

const CONFETTI_AFTER_ANSWER_MS = 2000;

const { DESTINATION_QEL, DESTINATION_ORNU } = XSellDestination;

/** How far a dialog has come, as the server counts it. */
const SHOWN = 1;
const CLOSED = 2;
const ACCEPTED = 3;
const DECLINED = 4;
const ACCEPTED_LATER = 5;
/** The farewell has another number for "shown". */
const FAREWELL_SHOWN = 2;

type Report = "logXSellFeedback" | "logXSellWOM" | "logSunsetModal";

/** Reports to the server's statistics how far a dialog has come. A failure doesn't matter. */
const reporter =
  (report: Report, { userid }: User, destination: XSellDestination) =>
  (status: number): void => {
    LogModule[report](userid ?? 0, Utils.toXSellId(destination), status).catch(() => {});
  };

/** Opens the partner's page. `campaign` tells it what has brought the member there. */
async function openPartner({ sitelinks }: Settings, campaign: string): Promise<void> {
  if (sitelinks?.xsell) {
    await openOutside(`${sitelinks.xsell}&campaign=${campaign}`);
  }
}

async function askForFeedback(settings: Settings, user: User): Promise<void> {
  const destination = Utils.toXSellEnum(settings.feedbackModal?.id);
  const report = reporter("logXSellFeedback", user, destination);
  report(SHOWN);
  const answer = await answerTo(DialogFactory.createXsellFeedbackDialog(user, destination));
  if (answer === "ok") {
    report(ACCEPTED);
    await openPartner(settings, "CONVERTED&source");
  } else if (answer) {
    const retry = DialogFactory.createXsellFeedbackDialogRetry(destination);
    if ((await answerTo(retry)) === "ok") {
      report(ACCEPTED_LATER);
      await openPartner(settings, "5&source=5");
    } else {
      report(DECLINED);
    }
  }
  report(CLOSED);
}

async function offerRing({ womConsentModal }: Settings, user: User): Promise<void> {
  const destination = Utils.toXSellEnum(womConsentModal?.id);
  const report = reporter("logXSellWOM", user, destination);
  const ring = Object(womConsentModal?.avatarRing?.assets);
  report(SHOWN);
  const answer = await answerTo(DialogFactory.createXsellWOMDialog(user, destination, ring));
  if (answer) {
    report(answer === "yes" ? ACCEPTED : DECLINED);
  }
  report(CLOSED);
}

async function sayFarewell(settings: Settings, user: User): Promise<void> {
  const destination = Utils.toXSellEnum(settings.xsell);
  const report = reporter("logSunsetModal", user, destination);
  report(FAREWELL_SHOWN);
  if ((await answerTo(DialogFactory.createSunsetDialog())) !== "ok") {
    return;
  }
  report(ACCEPTED);
  if (destination === DESTINATION_QEL || destination === DESTINATION_ORNU) {
    const invitation = DialogFactory.createSunsetDialogRetry(user, destination);
    if ((await answerTo(invitation)) === "ok") {
      await openPartner(settings, "11&source=5");
    }
  }
}

async function countDown(settings: Settings, user: User): Promise<void> {
  LogModule.logSunsetCountdownModal(user.userid ?? 0).catch(() => {});
  const destination = Utils.toXSellEnum(settings.xsell);
  const dialog = DialogFactory.createSunsetCountdownDialog(user, destination);
  if ((await answerTo(dialog)) === "ok") {
    await openPartner(settings, "14&source=17");
  }
}

async function endLive({ showQelLiveAnnouncement }: Settings, { gender }: User): Promise<void> {
  const hasNothingToLose = showQelLiveAnnouncement?.hasUnspentTokens !== true;
  await answerTo(DialogFactory.createLiveMeExitDialog(gender, hasNothingToLose));
}

/** Asks two questions. If the member agrees to both, the app looks like `Qel` from then on. */
async function moveToQel({ gender }: User, { showConfetti, changeTheme }: Shell): Promise<void> {
  showConfetti(true);
  try {
    const isMoving =
      (await answerTo(DialogFactory.createQelMigrationIntroDialog(gender))) &&
      (await answerTo(DialogFactory.createQelMigrationActivationDialog()));
    if (isMoving) {
      changeTheme("THEME_QEL");
    }
  } finally {
    setTimeout(() => showConfetti(false), CONFETTI_AFTER_ANSWER_MS);
  }
}

/**
 * Shows the news about sibling apps and about the end of this
 * one, one after the other, as far as the settings ask for them.
 */
export async function tellOfPartners(shell: Shell): Promise<void> {
  const session = await Session.now();
  const [settings, user] = await Promise.all([SettingsModule.get(), UserModule.getSelf()]);
  if (!settings || !user) {
    return;
  }
  const steps: [isWanted: boolean | null | undefined, step: () => Promise<void>][] = [
    [settings.feedbackModal?.result, () => askForFeedback(settings, user)],
    [settings.womConsentModal?.result, () => offerRing(settings, user)],
    [settings.showSunsetAnnouncement, () => sayFarewell(settings, user)],
    [settings.showSunsetCountdownModal, () => countDown(settings, user)],
    [settings.showQelLiveAnnouncement?.enabled, () => endLive(settings, user)],
    [Utils.toXSellEnum(settings.xsell) === DESTINATION_QEL, () => moveToQel(user, shell)],
  ];
  for (const [isWanted, step] of steps) {
    // The member may be on the page that sells, if a link has led them there.
    await purchasesAreOver();
    if (isWanted && session.isCurrent) {
      // If one of these fails, the member must still hear that the service closes.
      await step().catch((error) => console.error("Could not tell of a sibling app", error));
    }
  }
}
