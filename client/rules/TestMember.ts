import type { AppEvents } from "../core/AppEvents";
import { EventHandler } from "../core/EventHandler";
import { type GenericDialogRequest, GenericDialogResponse } from "../model/dialogs";
import type { GenericPaywallRequest } from "../model/payments";
import { DialogAction, SingleChoiceInputDialogRequest } from "../model/pickers";

type Page = AppEvents["APPLICATION_NAVIGATE"];
type PickerRequest = AppEvents["LAUNCH_PICKER"]["dialogRequest"];

function answerOf(request: PickerRequest, picked: readonly string[] | null) {
  if (!picked || !("options" in request)) {
    return { action: DialogAction.NEGATIVE };
  }
  const places = picked.map((text) => request.options?.indexOf(text) ?? -1);
  const isSingle = request instanceof SingleChoiceInputDialogRequest;
  return { action: DialogAction.POSITIVE, value: isSingle ? (places[0] ?? -1) : places };
}

/** For tests: answers dialogs, pickers, paywalls and pages as a member would. */
export class TestMember {
  readonly dialogs: GenericDialogRequest[] = [];
  readonly paywalls: GenericPaywallRequest[] = [];
  readonly pages: Page[] = [];
  readonly pickers: PickerRequest[] = [];
  /** What the app tells in passing. */
  readonly toasts: AppEvents["POPUP_SHOW"][] = [];

  /** The buttons to press, by their keys, one for each dialog; null, or none left, dismisses it. */
  answers: (string | null)[] = [];
  /** The options to apply, by their texts, for each picker; null, or none left, dismisses it. */
  picks: (readonly string[] | null)[] = [];
  /** What they write wherever a dialog lets them. */
  words: string | null = null;
  /** Runs before each answer. */
  beforeAnswer: () => unknown = () => {};
  /** Answers whether they pay. */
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
    EventHandler.addListener("LAUNCH_PICKER", async (launch) => {
      if (launch) {
        this.pickers.push(launch.dialogRequest);
        await this.beforeAnswer();
        launch.resolve(answerOf(launch.dialogRequest, this.picks.shift() ?? null));
      }
    }),
    EventHandler.addListener("POPUP_SHOW", (toast) => {
      if (toast) {
        this.toasts.push(toast);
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
