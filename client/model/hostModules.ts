/*
 * Gives the host's modules typed static methods. Where an argument needs converting,
 * `processArgument` does so before the host is called; `answer` then waits through `done` and
 * reads the result into the declared type. Methods that promise nothing use `done` alone and drop
 * the result. No state is kept between calls.
 */
import * as host from "../platform/host";
import type { FieldType, ValueOf } from "./fieldTypes";
import { NativeCallProcessor } from "./NativeCallProcessor";
import { GenericPaywallRequest } from "./payments";
import {
  DatePickerResponse,
  MultipleChoiceInputDialogRequest,
  MultipleChoiceInputDialogResponse,
  RangeDialogRequest,
  RangeDialogResponse,
  SingleChoiceInputDialogRequest,
  SingleChoiceInputDialogResponse,
} from "./pickers";

/** Waits for the host and throws its refusal as one that callers can tell by its code. */
async function done(call: Promise<unknown>): Promise<unknown> {
  try {
    // The `await` matters: with a bare `return call`, a rejection would bypass this `catch`.
    return await call;
  } catch (error) {
    // Only a rejection with a code and a non-empty message becomes a `NativeError`; anything else
    // is thrown on as it came.
    throw NativeCallProcessor.processError(error);
  }
}

/**
 * Resolves to null when the host answers nothing, so even a Boolean result has three cases.
 * Reading happens outside the `try` of `done`, so a text that can't be parsed rejects with its own
 * `SyntaxError`.
 */
async function answer<Type extends FieldType>(
  type: Type,
  call: Promise<unknown>,
): Promise<ValueOf<Type> | null> {
  return NativeCallProcessor.processResult(type, await done(call));
}

/**
 * Called below without its object, so it must not depend on `this`.
 */
const { processArgument } = NativeCallProcessor;

export class ApplicationModule {
  static getModule() {
    return host.ApplicationModule;
  }

  static async OnSplashScreenMounted(): Promise<void> {
    await done(host.ApplicationModule.onSplashScreenMounted());
  }

  static async SetStatusBarTranslucent(value: boolean) {
    const translucent = processArgument(Boolean, value);
    return answer(Boolean, host.ApplicationModule.setStatusBarTranslucent(translucent));
  }

  static async EnableThirdPartySdk() {
    return answer(Boolean, host.ApplicationModule.enableThirdPartySdk());
  }

  /**
   * A number and its text are the same to the host: 12345 is sent as "12345". A refusal still
   * rejects.
   */
  static async SetUserId(value: number | string): Promise<void> {
    await done(host.ApplicationModule.setUserId(processArgument(String, value)));
  }
}

export class LiveMeNativeModule {
  static getModule() {
    return host.LiveMeModule;
  }

  static async GetDeviceId() {
    return answer(String, host.LiveMeModule.getDeviceId());
  }
}

export class PaywallModule {
  static getModule() {
    return host.PaywallModule;
  }

  /**
   * Empty fields and functions are left out of the text, so a `resolve` callback on the request
   * stays on this side.
   */
  static async ShowPaywall(request: GenericPaywallRequest) {
    const text = processArgument(GenericPaywallRequest, request);
    return answer(Boolean, host.PaywallModule.showPaywall(text));
  }

  static async GetCountryCode() {
    return answer(String, host.PaywallModule.getCountryCode());
  }
}

/** The host's own pickers. */
export class UiModule {
  static getModule() {
    return host.UiModule;
  }

  static async ShowSingleChoiceInputDialog(request: SingleChoiceInputDialogRequest) {
    const text = processArgument(SingleChoiceInputDialogRequest, request);
    return answer(SingleChoiceInputDialogResponse, host.UiModule.showSingleChoiceInputDialog(text));
  }

  static async ShowMultipleChoiceInputDialog(request: MultipleChoiceInputDialogRequest) {
    const text = processArgument(MultipleChoiceInputDialogRequest, request);
    return answer(
      MultipleChoiceInputDialogResponse,
      host.UiModule.showMultipleChoiceInputDialog(text),
    );
  }

  /**
   * `value` is passed on unconverted, as it is a text already.
   */
  static async ShowDatePicker(value: string) {
    return answer(DatePickerResponse, host.UiModule.showDatePicker(value));
  }

  static async ShowRangeDialog(request: RangeDialogRequest) {
    const text = processArgument(RangeDialogRequest, request);
    return answer(RangeDialogResponse, host.UiModule.showRangeDialog(text));
  }
}
