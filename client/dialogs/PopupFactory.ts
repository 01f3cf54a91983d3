import { EventHandler } from "../core/EventHandler";
import type { GenericDialogResponse } from "../model/dialogs";
import { LikeAndVisitPopup, ToastPopup, ToastPopupType } from "../model/popups";

/** The usual time of a toast. One that stays longer has a cross to close it. */
export const TOAST_MS = 2_500;

/** A popup that can be shown. The answer is "press", "close" or "autoClose", or none after back. */
interface PopupHandle {
  show(): Promise<GenericDialogResponse>;
}

function handleOf(popup: ToastPopup | LikeAndVisitPopup): PopupHandle {
  return {
    show: () =>
      new Promise((resolve) => {
        const shown = popup.clone();
        shown.callback = resolve;
        EventHandler.emit("POPUP_SHOW", shown);
      }),
  };
}

function toast(type: ToastPopupType, text: string | null, timeout: unknown): PopupHandle {
  const popup = new ToastPopup();
  popup.type = type;
  popup.text = text;
  popup.timeout = typeof timeout === "number" ? timeout : TOAST_MS;
  return handleOf(popup);
}

/** Small notices that leave the screen usable. */
export class PopupFactory {
  /** The text may contain `b` and `u`. The time is in milliseconds, and may be the server's. */
  static createToastPopup(text: string | null, timeout?: unknown): PopupHandle {
    return toast(ToastPopupType.BOTTOM, text, timeout);
  }

  static createCenterToastPopup(text: string | null, timeout?: unknown): PopupHandle {
    return toast(ToastPopupType.CENTER, text, timeout);
  }

  /** `buttonsHeight`: the height of the buttons above the tabs, which have to stay free. */
  static createLikeAndVisitPopup(
    likes: number,
    visits: number,
    hasLiveStreaming: boolean,
    buttonsHeight = 0,
  ): PopupHandle {
    const popup = new LikeAndVisitPopup();
    Object.assign(popup, { likes, visits, hasLiveStreaming, buttonsHeight });
    return handleOf(popup);
  }
}
