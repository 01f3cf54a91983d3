import type { GenericDialogRequest } from "../model/dialogs";
import type { GenericPaywallRequest } from "../model/payments";
import type {
  DatePickerDialogRequest,
  DialogAction,
  MultipleChoiceInputDialogRequest,
  SingleChoiceInputDialogRequest,
} from "../model/pickers";
import type { LikeAndVisitPopup, ToastPopup } from "../model/popups";
import type { GivenAnswer } from "../model/questions";
import type { ConversationResponse } from "./pageParams";

/** A picker that somebody waits for. */
interface PickerLaunch {
  dialogRequest:
    | SingleChoiceInputDialogRequest
    | MultipleChoiceInputDialogRequest
    | DatePickerDialogRequest;
  /** There is a value only with the action "POSITIVE". */
  resolve: (answer: { action: DialogAction; value?: unknown }) => void;
  reject: (error: unknown) => void;
}

/** A page to open: a path of the app, or a page that a rule of the server names. */
interface PageLaunch {
  url: string;
  params?: object;
}

/** A change of a conversation, on whichever page it was made. */
interface ConversationChange {
  /** The id of the other member. */
  threadId: number;
  response: ConversationResponse;
  /** The call that tells the server of the change, while it is still running. */
  work?: Promise<unknown>;
}

/** A decision of the member about another one, once the server has taken it. */
export interface MemberDecision {
  readonly userId: number;
  readonly action:
    | "LIKE"
    | "MATCH"
    | "SUPERLIKE"
    | "DISLIKE"
    | "HIDE"
    | "UNHIDE"
    | "BLOCK"
    | "UNBLOCK";
}

/** The events that the app raises for itself, with what travels along. */
export interface AppEvents {
  LOGIN: null;
  LOGOUT: null;
  /** 1 for consent given; listeners get null for any other answer. */
  LIVEME_CONSENT_CHANGE: number;
  DIALOG_SHOW: GenericDialogRequest;
  DIALOG_OPEN: null;
  DIALOG_CLOSE: null;
  POPUP_SHOW: ToastPopup | LikeAndVisitPopup;
  LAUNCH_PAYWALL: GenericPaywallRequest;
  LAUNCH_PICKER: PickerLaunch;
  APPLICATION_NAVIGATE: PageLaunch;
  CONVERSATION_CHANGE: ConversationChange;
  /** Comes from every page on which members decide, such as a profile or the search. */
  MEMBER_DECISION: MemberDecision;
  /** The call by which the server hides or blocks somebody, while it is still running. */
  MEMBER_SENT_AWAY: Promise<unknown>;
  /** Comes once the server has taken the answer, from whichever page it was sent. */
  QUESTION_ANSWERED: GivenAnswer;
  /** Bought for once or for every day, on whichever page. */
  FIRST_IN_SEARCH_BOUGHT: null;
  /** The member has gone to another page. */
  PAGE_CHANGE: null;
  /** The height of the bar below the conversation that the member sees; null when they see none. */
  CONVERSATION_BAR_CHANGE: number;
}

export type AppEventName = keyof AppEvents;
export type AppEventListener<Name extends AppEventName> = (value: AppEvents[Name] | null) => void;
