import { Component } from "react";
import type { ViewStyle } from "react-native";
import { EventHandler } from "../core/EventHandler";
import { type GenericDialogRequest, GenericDialogResponse } from "../model/dialogs";
import { LikeAndVisitPopup, ToastPopup, ToastPopupType } from "../model/popups";
import { AboveSystemBar } from "../platform/AboveSystemBar";
import { foldWithin } from "../platform/foldWithin";
import { onKeyboard } from "../platform/keyboard";
import { MovingValue } from "../platform/movement";
import { BACK_CLOSES_NOTICES } from "../platform/noticeKeys";
import { animate } from "./appearance";
import { DialogLayer } from "./DialogLayer";
import { viewOfDialog } from "./dialogViews";
import { LikeAndVisitPopupView } from "./LikeAndVisitPopupView";
import { ToastPopupView } from "./ToastPopupView";

type Popup = ToastPopup | LikeAndVisitPopup;
type Input = GenericDialogResponse["input"];

/** The id gives each request a view of its own. */
interface Shown<Request> {
  readonly id: number;
  readonly request: Request;
}

interface State {
  /** The newest is the first, and the only one that is drawn. */
  readonly dialogs: readonly Shown<GenericDialogRequest>[];
  /** The first is the only one that is drawn. */
  readonly popups: readonly Shown<Popup>[];
  /** The room that the keyboard takes. */
  readonly roomBelow: ViewStyle & { readonly height: number };
  /** The height of the bar in which the member writes to another. */
  readonly barHeight: number;
}

type Kind = "dialogs" | "popups";

function checkPopup(popup: Popup): void {
  if (popup instanceof ToastPopup) {
    if (!ToastPopupType.isValid(popup.type)) {
      throw new Error(`Unknown ToastPopup type: "${popup.type}"`);
    }
  } else if (!(popup instanceof LikeAndVisitPopup)) {
    throw new Error("Unknown type of popup given");
  }
}

/**
 * Whether two toasts say the same. Ten presses without a network would otherwise show ten toasts,
 * one after another.
 */
const saysTheSame = (popup: Popup, other: Popup): boolean =>
  popup instanceof ToastPopup &&
  other instanceof ToastPopup &&
  popup.text === other.text &&
  popup.type === other.type &&
  popup.timeout === other.timeout;

const isPointing = ({ request }: Shown<Popup>): boolean => request instanceof LikeAndVisitPopup;

/**
 * Toasts come before popups that point at a tab: a failure that is told late would seem to be that
 * of another press.
 */
const withPopup = (popups: readonly Shown<Popup>[], popup: Shown<Popup>) => [
  ...popups.filter((other) => !isPointing(other)),
  popup,
  ...popups.filter(isPointing),
];

/**
 * Shows the dialogs and popups that any part of the app asks for, and hands back the answers.
 * Dialogs lie on each other, the newest on top; popups wait in a queue.
 */
export class DialogHost extends Component<object, State> {
  /** The app may be mounted more than once, and then every host shows the same. */
  private static mounted = 0;

  override state: State = { dialogs: [], popups: [], roomBelow: { height: 0 }, barHeight: 0 };

  private lastId = 0;
  private ends: (() => void)[] = [];
  private stopBackKey: (() => void) | null = null;

  private readonly overlay = new MovingValue(0);
  private readonly dialogContent = new MovingValue(0);
  private readonly popupContent = new MovingValue(0);

  /** Kept for each kind: otherwise a toast whose time ends while a dialog fades would stay. */
  private readonly isAnswering = { dialogs: false, popups: false };

  override componentDidMount(): void {
    DialogHost.mounted++;
    this.ends = [
      EventHandler.addListener("DIALOG_SHOW", this.onDialogShow),
      EventHandler.addListener("POPUP_SHOW", this.onPopupShow),
      EventHandler.addListener("PAGE_CHANGE", this.dropPointing),
      EventHandler.addListener("CONVERSATION_BAR_CHANGE", (height) =>
        this.setState({ barHeight: height ?? 0 }),
      ),
      // Above the keyboard they would cover what the member writes.
      onKeyboard("show", this.dropPointing),
      onKeyboard("show", this.leaveRoom),
      onKeyboard("hide", (_height, ms) => this.leaveRoom(0, ms)),
    ];
  }

  override componentDidUpdate(_props: object, before: State): void {
    const { dialogs, popups } = this.state;
    if (dialogs === before.dialogs && popups === before.popups) {
      return;
    }
    // The newest listener is asked first: so the host listens anew, to stay ahead of the screens.
    const stopBefore = this.stopBackKey;
    const takesBack = dialogs.length > 0 || (BACK_CLOSES_NOTICES && popups.length > 0);
    this.stopBackKey = takesBack ? EventHandler.addBackAndroidListener(this.onBackPress) : null;
    stopBefore?.();

    if (dialogs.length > 0 !== before.dialogs.length > 0) {
      EventHandler.emit(dialogs.length > 0 ? "DIALOG_OPEN" : "DIALOG_CLOSE");
    }
  }

  override componentWillUnmount(): void {
    this.stopBackKey?.();
    for (const end of this.ends) {
      end();
    }
    DialogHost.mounted--;
    if (DialogHost.mounted === 0) {
      // The phone has taken the app away, but its script runs on: nobody may wait for ever.
      for (const { request } of [...this.state.dialogs, ...this.state.popups]) {
        request.callback?.(new GenericDialogResponse());
      }
    }
  }

  private readonly leaveRoom = (height: number, ms = 0) => {
    // The room grows smoothly only under a dialog: otherwise the pages below would move, too.
    const isSeen = this.state.dialogs.length > 0;
    this.setState({ roomBelow: { ...(isSeen && ms > 0 && foldWithin(ms)), height } });
  };

  // A request that can't be drawn fails on arrival: so its failure reaches whoever made it. Found
  // out only while drawing, it would take the whole app down.

  private readonly onDialogShow = (request: GenericDialogRequest | null) => {
    if (!request) {
      return;
    }
    if (!viewOfDialog(request)) {
      throw new Error(`Dialog used of unknown type: "${request.type}"`);
    }
    const shown = this.withId(request);
    this.setState(
      ({ dialogs }) => ({ dialogs: [shown, ...dialogs] }),
      () => this.animate("dialogs", true),
    );
  };

  private readonly onPopupShow = (popup: Popup | null) => {
    if (!popup) {
      return;
    }
    checkPopup(popup);
    const shown = this.withId(popup);
    let isToldSoon = false;
    this.setState(
      ({ popups }) => {
        const [, ...waiting] = popups;
        isToldSoon = waiting.some(({ request }) => saysTheSame(request, popup));
        return isToldSoon ? null : { popups: withPopup(popups, shown) };
      },
      () => {
        if (isToldSoon) {
          popup.callback?.(new GenericDialogResponse());
        } else {
          this.animate("popups", true);
        }
      },
    );
  };

  /** Removes the popups that point at a tab, also those that still wait: it is out of sight now. */
  private readonly dropPointing = () => {
    let pointing: readonly Shown<Popup>[] = [];
    this.setState(
      ({ popups }) => {
        // Read from the newest state: a popup may have only just come, and not be drawn yet.
        pointing = popups.filter(isPointing);
        return pointing.length > 0
          ? { popups: popups.filter((popup) => !isPointing(popup)) }
          : null;
      },
      () => {
        for (const { request } of pointing) {
          request.callback?.(new GenericDialogResponse());
        }
      },
    );
  };

  /** Android's back key, and a browser's back and Escape. A popup that is closing ignores them. */
  private readonly onBackPress = (): boolean => {
    const [dialog] = this.state.dialogs;
    const [popup] = this.isAnswering.popups ? [] : this.state.popups;
    if (dialog) {
      this.dismissDialog(dialog);
    } else if (popup) {
      this.answer("popups", popup);
    }
    return Boolean(dialog || popup);
  };

  private dismissDialog(dialog: Shown<GenericDialogRequest>): void {
    if (dialog.request.cancelable) {
      this.answer("dialogs", dialog);
    }
  }

  /** Further answers are dropped while one is on its way: a double tap mustn't answer twice. */
  private async answer(
    kind: Kind,
    shown: Shown<GenericDialogRequest | Popup>,
    action?: string,
    input?: Input,
  ): Promise<void> {
    if (this.isAnswering[kind] || shown !== this.state[kind][0]) {
      return;
    }
    this.isAnswering[kind] = true;
    await this.animate(kind, false);
    await new Promise<void>((resolve) =>
      this.setState(
        (state) => ({ ...state, [kind]: state[kind].filter((other) => other !== shown) }),
        resolve,
      ),
    );
    const response = new GenericDialogResponse();
    response.action = action ?? null;
    response.input = input ?? null;
    shown.request.callback?.(response);
    if (this.state[kind].length > 0) {
      await this.animate(kind, true);
    }
    this.isAnswering[kind] = false;
  }

  private async animate(kind: Kind, isShown: boolean): Promise<void> {
    if (kind === "popups") {
      await animate(this.popupContent, isShown);
      return;
    }
    // The screen stays dimmed while other dialogs wait below.
    const isDimmed = isShown || this.state.dialogs.length > 1;
    await Promise.all([animate(this.overlay, isDimmed), animate(this.dialogContent, isShown)]);
  }

  private withId<Request>(request: Request): Shown<Request> {
    this.lastId++;
    return { id: this.lastId, request };
  }

  override render() {
    const [dialog] = this.state.dialogs;
    const [popup] = this.state.popups;
    return (
      <>
        {popup && <AboveSystemBar>{this.renderPopup(popup, !dialog)}</AboveSystemBar>}
        {dialog && (
          <DialogLayer
            id={dialog.id}
            dialog={dialog.request}
            overlay={this.overlay}
            content={this.dialogContent}
            roomBelow={this.state.roomBelow}
            onDialogResolve={(action, input) => this.answer("dialogs", dialog, action, input)}
            onBackPress={this.onBackPress}
            onBackgroundPress={() => this.dismissDialog(dialog)}
          />
        )}
      </>
    );
  }

  private renderPopup(popup: Shown<Popup>, isTopLayer: boolean) {
    const { id, request } = popup;
    const { roomBelow, barHeight } = this.state;
    const props = {
      isTopLayer,
      shown: this.popupContent,
      onPopupResolve: (action: string) => this.answer("popups", popup, action),
    };
    return request instanceof ToastPopup ? (
      <ToastPopupView
        key={id}
        popup={request}
        keyboardHeight={roomBelow.height}
        barHeight={barHeight}
        {...props}
      />
    ) : (
      <LikeAndVisitPopupView key={id} popup={request} {...props} />
    );
  }
}
