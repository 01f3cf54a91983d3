import type { AppEvents } from "../core/AppEvents";
import { EventHandler } from "../core/EventHandler";
import { type GenericDialogRequest, GenericDialogResponse } from "../model/dialogs";
import type { GenericPaywallRequest } from "../model/payments";

type Page = AppEvents["APPLICATION_NAVIGATE"];

/** For tests: does what a member would do with the dialogs, paywalls and pages that come up. */
export class TestMember {
  readonly dialogs: GenericDialogRequest[] = [];
  readonly paywalls: GenericPaywallRequest[] = [];
  readonly pages: Page[] = [];

  /** The buttons to press, by their keys, one for each dialog; null, or none left, dismisses it. */
  answers: (string | null)[] = [];
  /** What they write wherever a dialog lets them. */
  words: string | null = null;
  /** Runs before each answer. */
  beforeAnswer: () => unknown = () => {};
  /** True when they pay. */
  atPaywall: (request: GenericPaywallRequest) => boolean | Promise<boolean> = () => false;
  atPage: (page: Page) => unknown = () => {};

  private readonly ends = [
    EventHandler.addListener("DIALOG_SHOW", async (dialog) => {
      if (dialog) {
        this.dialogs.push(dialog);
        await this.beforeAnswer();
        const action = this.answers.shift() ?? null;
        const input = dialog.input ? this.words : null;
        dialog.callback?.(Object.assign(new GenericDialogResponse(), { action, input }));
      }
    }),
    EventHandler.addListener("LAUNCH_PAYWALL", async (request) => {
      if (request) {
        this.paywalls.push(request);
        request.resolve?.(await this.atPaywall(request));
      }
    }),
    EventHandler.addListener("APPLICATION_NAVIGATE", (page) => {
      if (page) {
        this.pages.push(page);
        this.atPage(page);
      }
    }),
  ];

  leave(): void {
    for (const end of this.ends) {
      end();
    }
  }
}
