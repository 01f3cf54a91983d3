import type { GenericDialogRequest } from "./dialogs";

/** What the view of a dialog gets, and what it hands on to the content that the request brings. */
export interface DialogContentProps {
  dialog: GenericDialogRequest;
  /** Closes the dialog with this answer; settles when the dialog is gone. */
  onDialogResolve: (action?: string, input?: string | number | boolean) => Promise<void>;
}
