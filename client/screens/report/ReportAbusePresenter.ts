import { UnsentText } from "../../api/cache/UnsentText";
import { ReportAbuseController } from "../../controllers";
import type { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { PageProps } from "../../core/pageParams";
import { dismissKeyboard } from "../../platform/keyboard";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";

/** In the order in which they are offered. The server knows them by their places in this list. */
export const REASONS = ["spam", "profile", "photo", "fake", "other"] as const;
export type Reason = (typeof REASONS)[number];

interface State {
  readonly reason: Reason | null;
  readonly message: string;
  /** Stays true once the report is sent: a press on the closing page would send another one. */
  readonly isSending: boolean;
}

/** "Other" alone would tell the moderators nothing. */
export const canSend = ({ reason, message }: State): boolean =>
  reason !== null && (reason !== "other" || message !== "");

/** Reports a member, or one of their photos. */
export class ReportAbusePresenter extends Presenter<State> {
  private readonly unsent: UnsentText;

  constructor(private readonly given: PageProps<typeof Path.PATH_REPORT_ABUSE>) {
    const unsent = new UnsentText(`report_${given.userId}`);
    super({ reason: null, message: unsent.text, isSending: false });
    this.unsent = unsent;
  }

  /** A second press takes the choice back. */
  readonly pick = (reason: Reason): void =>
    this.change({ reason: reason === this.state.reason ? null : reason });

  readonly type = (message: string): void => {
    this.unsent.text = message;
    this.change({ message });
  };

  readonly send = this.action("report a member", async () => {
    if (!canSend(this.state) || this.state.isSending) {
      return;
    }
    dismissKeyboard();
    this.change({ isSending: true });
    try {
      await this.report();
    } catch (error) {
      this.change({ isSending: false });
      // Members who have left the page are told, too: they believe that the report was sent.
      tellFailure(error);
      throw error;
    }
    this.unsent.text = "";
    this.given.onReported?.();
    await this.stillHere();
    this.given.navigation.goBack();
  });

  private async report(): Promise<void> {
    const { userId, photoId } = this.given;
    const { reason, message } = this.state;
    const code = reason ? REASONS.indexOf(reason) : 0;
    const photo = Number(photoId);
    check(
      await (photo
        ? ReportAbuseController.reportPhoto(userId, photo, code, message)
        : ReportAbuseController.reportUser(userId, code, message)),
    );
  }
}
