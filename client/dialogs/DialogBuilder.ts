import type { ComponentType, ReactElement } from "react";
import type { ImageRequireSource } from "react-native";
import { EventHandler } from "../core/EventHandler";
import type { DialogContentProps } from "../model/DialogContentProps";
import {
  GenericDialogRequest,
  GenericDialogRequestButton,
  GenericDialogRequestDeal,
  GenericDialogRequestIcon,
  GenericDialogRequestInput,
  GenericDialogRequestInputType,
  GenericDialogRequestText,
  GenericDialogRequestType,
  type GenericDialogResponse,
} from "../model/dialogs";
import { type ColorEntry, DIALOG_STYLES } from "./dialogStyles";

type InputValue = GenericDialogRequestInput["data"];

interface ButtonColors {
  readonly text: ColorEntry;
  readonly background?: ColorEntry;
  readonly border?: ColorEntry;
}

const HIGHLIGHT_BUTTON: ButtonColors = {
  text: "highlightButtonText",
  background: "highlightButtonBackground",
};
const DEFAULT_BUTTON: ButtonColors = { text: "defaultButtonText", border: "defaultButtonBorder" };
const CANCEL_BUTTON: ButtonColors = {
  text: "cancelButton",
  background: "cancelButtonBackground",
  border: "cancelButtonBorder",
};

/**
 * Puts a dialog together, shows it and waits for the answer. The answer names the pressed button by
 * its key; it names none after a dismissal or a press on the button without a key.
 */
export class DialogBuilder {
  static readonly STYLE_DEFAULT = 0;
  static readonly STYLE_FIRST_IN_SEARCH = 1;
  static readonly STYLE_SPOTLIGHT = 2;
  static readonly STYLE_BOOST = 3;
  static readonly STYLE_PREMIUM = 4;
  static readonly STYLE_PICK_ME = 5;
  static readonly STYLE_MESSAGEBOMB = 6;
  static readonly STYLE_VIP = 7;
  static readonly STYLE_CREDITS = 8;
  static readonly STYLE_DESTRUCTIVE = 9;
  static readonly STYLE_SUPERLIKE = 10;
  static readonly STYLE_EMAIL_PREFERENCES = 11;
  static readonly STYLE_LIVE_ME_CONSENT = 12;
  static readonly STYLE_LIVE_ME_ANNOUNCEMENT = 13;
  static readonly STYLE_BRAND = 14;
  static readonly STYLE_QEL = 15;
  static readonly STYLE_XSELL = 16;
  static readonly STYLE_ORNU = 17;

  readonly model = new GenericDialogRequest();

  constructor(
    readonly style: number = DialogBuilder.STYLE_DEFAULT,
    type?: GenericDialogRequestType | null,
  ) {
    this.model.type = type || GenericDialogRequestType.DEFAULT;
    this.model.cancelable = true;
  }

  setIconUrl(url: string | null): this {
    this.model.icon ??= new GenericDialogRequestIcon();
    this.model.icon.url = url;
    return this;
  }

  setIconFile(file: ImageRequireSource): this {
    this.model.icon ??= new GenericDialogRequestIcon();
    this.model.icon.file = file;
    return this;
  }

  setSubIconUrl(url: string | null): this {
    this.model.subIcon ??= new GenericDialogRequestIcon();
    this.model.subIcon.url = url;
    return this;
  }

  setSubIconFile(file: ImageRequireSource): this {
    this.model.subIcon ??= new GenericDialogRequestIcon();
    this.model.subIcon.file = file;
    return this;
  }

  setTitle(text: string | null, style?: number): this {
    this.model.title = this.coloredText(text, "title", style);
    return this;
  }

  setSubtitle(text: string | null, style?: number): this {
    this.model.subtitle = this.coloredText(text, "subtitle", style);
    return this;
  }

  /** The text may hold markup, so what a member wrote must have gone through `escapeMarkup`. */
  setMessage(text: string | null, style?: number): this {
    this.model.message = this.coloredText(text, "message", style);
    return this;
  }

  setFooter(text: string | null, style?: number): this {
    this.model.footer = this.coloredText(text, "footer", style);
    return this;
  }

  setIconRing(ring: ReactElement): this {
    this.model.iconRing = ring;
    return this;
  }

  setContent(content: ReactElement): this {
    this.model.content = content;
    return this;
  }

  /** The content is made with the dialog's own properties, so that it can answer the dialog. */
  setContentHO(content: ComponentType<DialogContentProps>): this {
    this.model.contentHO = content;
    return this;
  }

  /** The buttons with the given keys wait until something is typed. */
  setTextInput(keys: string[], placeholder: string | null, value: string | null = null): this {
    return this.setInput(GenericDialogRequestInputType.TEXT, value, placeholder, keys);
  }

  /** Makes the text input one for an e-mail address. To be called after `setTextInput`. */
  forEmail(): this {
    if (this.model.input) {
      this.model.input.isEmail = true;
    }
    return this;
  }

  /** Gives the text input several lines. To be called after `setTextInput`. */
  forLongText(): this {
    if (this.model.input) {
      this.model.input.isLong = true;
    }
    return this;
  }

  /** Calls `onWrite` at each change of the text. `begun` is what the member had written before. */
  onWrite(onWrite: (text: string) => void, begun = ""): this {
    this.keepInput(begun || null);
    if (this.model.input) {
      this.model.input.onWrite = onWrite;
    }
    return this;
  }

  /** The buttons with the given keys wait until a star is chosen. */
  setRatingInput(keys: string[], value: number | null = null): this {
    return this.setInput(GenericDialogRequestInputType.RATING, value, null, keys);
  }

  setCheckboxInput(checked: boolean, label: string): this {
    return this.setInput(GenericDialogRequestInputType.CHECKBOX, checked, label, null);
  }

  setDeal(title: string, message: string): this {
    const deal = new GenericDialogRequestDeal();
    deal.title = title;
    deal.message = message;
    this.model.deal = deal;
    return this;
  }

  setCloseButton(closeButton: boolean): this {
    this.model.closeButton = closeButton;
    return this;
  }

  setCancelable(cancelable: boolean): this {
    this.model.cancelable = cancelable;
    return this;
  }

  /**
   * For a dialog that comes by itself and costs something: no press counts until it can be read.
   */
  setUnasked(): this {
    this.model.isUnasked = true;
    return this;
  }

  setData(data: unknown): this {
    this.model.data = data;
    return this;
  }

  setTimeout(milliseconds = 0): this {
    this.model.timeout = milliseconds;
    return this;
  }

  addHighlightButton(
    key: string | null,
    text: string | null,
    belowText?: string | null,
    style?: number,
    isGradient = true,
  ): this {
    return this.addButton(HIGHLIGHT_BUTTON, key, text, belowText, style, isGradient);
  }

  addDefaultButton(
    key: string | null,
    text: string | null,
    belowText?: string | null,
    style?: number,
  ): this {
    return this.addButton(DEFAULT_BUTTON, key, text, belowText, style, false);
  }

  addCancelButton(
    key: string | null,
    text: string | null,
    belowText?: string | null,
    style?: number,
    isGradient = false,
  ): this {
    return this.addButton(CANCEL_BUTTON, key, text, belowText, style, isGradient);
  }

  /**
   * Stays pending while no host is there to show the dialog. Shown again, the dialog starts with
   * what was last entered: nothing typed is lost when the call that followed the answer fails.
   */
  show(): Promise<GenericDialogResponse> {
    return new Promise((resolve) => {
      const request = this.model.clone();
      request.callback = (response) => {
        this.keepInput(response.input);
        resolve(response);
      };
      EventHandler.emit("DIALOG_SHOW", request);
    });
  }

  private keepInput(value: InputValue): void {
    if (this.model.input && value !== null) {
      // A new record, since a request that is still shown holds the old one.
      this.model.input = this.model.input.clone();
      this.model.input.data = value;
    }
  }

  private getColor(entry: ColorEntry, style?: number): string | null {
    const effective = style || this.style;
    const colors = DIALOG_STYLES[effective];
    if (!colors) {
      throw new Error(`Unknown style ${effective}`);
    }
    return colors[entry] ?? null;
  }

  private coloredText(text: string | null, entry: ColorEntry, style?: number) {
    const record = new GenericDialogRequestText();
    record.text = text;
    record.color = this.getColor(entry, style);
    return record;
  }

  private setInput(
    type: GenericDialogRequestInputType,
    data: InputValue,
    placeholder: string | null,
    keys: string[] | null,
  ): this {
    const input = new GenericDialogRequestInput();
    input.type = type;
    input.data = data;
    input.placeholder = placeholder;
    input.buttonKeysThatRequireInput = keys;
    this.model.input = input;
    return this;
  }

  private addButton(
    colors: ButtonColors,
    key: string | null,
    text: string | null,
    belowText: string | null | undefined,
    style: number | undefined,
    isGradient: boolean,
  ): this {
    const uniqueKey = key || null;
    // The caller could not tell which of the two was pressed.
    if (this.model.buttons?.some((button) => button.key === uniqueKey)) {
      throw new Error(`Key "${key}" for dialog-button has already been registered`);
    }
    const colorOf = (entry?: ColorEntry) => (entry ? this.getColor(entry, style) : null);
    const button = new GenericDialogRequestButton();
    button.key = uniqueKey;
    button.text = text;
    button.textColor = colorOf(colors.text);
    button.backgroundColor = colorOf(colors.background);
    button.borderColor = colorOf(colors.border);
    button.isGradient = isGradient;
    if (belowText) {
      button.bellowButtonText = this.coloredText(belowText, "belowDefaultButtonsText", style);
    }
    this.model.buttons ??= [];
    this.model.buttons.push(button);
    return this;
  }
}
