import type { ComponentType, ReactElement } from "react";
import type { ImageRequireSource } from "react-native";
import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import type { DialogContentProps } from "./DialogContentProps";
import { listOf, untyped, type ValueOf } from "./fieldTypes";

/** The layout. */
export const GenericDialogRequestType = enumeration("GenericDialogRequestType", [
  "DEFAULT",
  "MINIMAL",
  "SNACK",
  "CONSENT",
  "LIVE_STREAM_ANNOUNCEMENT",
  "MIGRATION",
]);
export type GenericDialogRequestType = ValueOf<typeof GenericDialogRequestType>;

export const GenericDialogRequestInputType = enumeration("GenericDialogRequestInputType", [
  "TEXT",
  "RATING",
  "CHECKBOX",
]);
export type GenericDialogRequestInputType = ValueOf<typeof GenericDialogRequestInputType>;

export class GenericDialogRequestIcon extends record("GenericDialogRequestIcon", () => ({
  /** A picture of the app. */
  file: untyped<ImageRequireSource>(),
  /** A picture from the network. */
  url: String,
})) {}

export class GenericDialogRequestText extends record("GenericDialogRequestText", () => ({
  text: String,
  color: String,
})) {}

export class GenericDialogRequestDeal extends record("GenericDialogRequestDeal", () => ({
  title: String,
  message: String,
})) {}

export class GenericDialogRequestButton extends record(
  "GenericDialogRequestButton",
  () => ({
    /** Names the button in the answer. */
    key: String,
    text: String,
    textColor: String,
    backgroundColor: String,
    borderColor: String,
    /** A caption under the button. */
    bellowButtonText: GenericDialogRequestText,
  }),
  localOnly<{ isGradient: boolean }>(),
) {}

export class GenericDialogRequestInput extends record(
  "GenericDialogRequestInput",
  () => ({
    type: GenericDialogRequestInputType,
    placeholder: String,
    /** The first value: a text, a number of stars or a tick. */
    data: untyped<string | number | boolean>(),
    /** These buttons can't be pressed until there is a value. */
    buttonKeysThatRequireInput: listOf(String),
  }),
  localOnly<{
    /** Asks for the address of an account. */
    isEmail: boolean;
    /** Has room for several lines, however little stands there. */
    isLong: boolean;
    /** Called at each change, to keep the text in case the app ends before a button is pressed. */
    onWrite: (text: string) => void;
  }>(),
) {}

export class GenericDialogRequest extends record(
  "GenericDialogRequest",
  () => ({
    type: GenericDialogRequestType,
    icon: GenericDialogRequestIcon,
    /** A badge on the edge of the icon. */
    subIcon: GenericDialogRequestIcon,
    title: GenericDialogRequestText,
    subtitle: GenericDialogRequestText,
    message: GenericDialogRequestText,
    buttons: listOf(GenericDialogRequestButton),
    deal: GenericDialogRequestDeal,
    input: GenericDialogRequestInput,
    /** The back key and a tap beside the dialog close it. */
    cancelable: Boolean,
    /** Free data for the layout. */
    data: untyped(),
    isGradient: Boolean,
    timeout: Number,
    callback: untyped<(response: GenericDialogResponse) => void>(),
    /** Drawn under the message. */
    content: untyped<ReactElement>(),
    /** Drawn under the message; can answer the dialog itself. */
    contentHO: untyped<ComponentType<DialogContentProps>>(),
    /** Drawn around the icon. */
    iconRing: untyped<ReactElement>(),
    closeButton: Boolean,
  }),
  localOnly<{
    footer: GenericDialogRequestText;
    /**
     * The dialog comes by itself, and a press on it costs something: it ignores presses that were
     * meant for what it covers.
     */
    isUnasked: boolean;
  }>(),
) {}

export class GenericDialogResponse extends record("GenericDialogResponse", () => ({
  /** Key of the pressed button, "close", "press" or "autoClose"; missing when dismissed. */
  action: String,
  input: untyped<string | number | boolean>(),
})) {}
