import type { ComponentType } from "react";
import type { DialogContentProps } from "../model/DialogContentProps";
import type { GenericDialogRequest, GenericDialogRequestType } from "../model/dialogs";
import { DefaultDialogView } from "./DefaultDialogView";
import { MinimalDialogView } from "./MinimalDialogView";

type Views = { [Type in GenericDialogRequestType]?: ComponentType<DialogContentProps> };

const views: Views = {
  DEFAULT: DefaultDialogView,
  MINIMAL: MinimalDialogView,
  MIGRATION: DefaultDialogView,
};

/** Adds layouts that nobody sees before the log-in: they load with the dialogs that use them. */
export function addDialogViews(more: Views): void {
  Object.assign(views, more);
}

export const viewOfDialog = ({ type }: GenericDialogRequest) => type && views[type];
