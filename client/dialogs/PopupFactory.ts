import { EventHandler } from "../core/EventHandler";
import type { GenericDialogResponse } from "../model/dialogs";
import { LikeAndVisitPopup, ToastPopup, ToastPopupType } from "../model/popups";

/** How long a toast stays when nobody says otherwise, and the longest that needs no close mark. */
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
  /** The text may be marked up with `b` and `u`. The time is in milliseconds, and often a server's. */
  static createToastPopup(text: string | null, timeout?: unknown): PopupHandle {
    return toast(ToastPopupType.BOTTOM, text, timeout);
  }

  static createCenterToastPopup(text: string | null, timeout?: unknown): PopupHandle {
    return toast(ToastPopupType.CENTER, text, timeout);
  }

  /** `buttonsHeight`: of what has to stay free above the tabs. */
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
