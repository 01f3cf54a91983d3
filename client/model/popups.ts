/*
 * Describes a toast and a popup with counts of likes and visits. Both report back through a
 * `callback` taking a `GenericDialogResponse`; JSON can't hold a function, so a popup written to
 * JSON and read back would lose it.
 */
import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import type { GenericDialogResponse } from "./dialogs";
import { untyped, type ValueOf } from "./fieldTypes";

export const ToastPopupType = enumeration("ToastPopupType", ["BOTTOM", "CENTER"]);
export type ToastPopupType = ValueOf<typeof ToastPopupType>;

export class ToastPopup extends record("ToastPopup", () => ({
  type: ToastPopupType,
  text: String,
  /** Milliseconds. */
  timeout: Number,
  callback: untyped<(response: GenericDialogResponse) => void>(),
})) {}

export class LikeAndVisitPopup extends record(
  "LikeAndVisitPopup",
  () => ({
    likes: Number,
    visits: Number,
    callback: untyped<(response: GenericDialogResponse) => void>(),
  }),
  localOnly<{ hasLiveStreaming: boolean; buttonsHeight: number }>(),
) {}
