import { UnsentText } from "../../../api/cache/UnsentText";
import { MessageBombController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { MessageBombSuggestion } from "../../../model/messageBombs";
import { tellFailure } from "../../common/tellFailure";
import { firstSeen } from "./firstSeen";

/** The fewest characters that the moderators accept. */
const SHORTEST = 15;

interface State {
  /** Null until they are loaded. */
  readonly suggestions: readonly MessageBombSuggestion[] | null;
  /** Which suggestion is on show. */
  readonly suggestionsIndex: number;
  readonly hasFailed: boolean;
  /** The member's own text. It is sent instead of the suggestion. */
  readonly customMessage: string;
  /** Stays true once the message is sent: a press on the closing page would pay for another one. */
  readonly isSending: boolean;
}

export function isTooShort(customMessage: string): boolean {
  const { length } = customMessage.trim();
  return length > 0 && length < SHORTEST;
}

/** What a press on the button would send; null when it can't be pressed. */
export function chooseMessage({ suggestions, suggestionsIndex, customMessage }: State) {
  if (isTooShort(customMessage)) {
    return null;
  }
  if (customMessage.trim()) {
    return { text: customMessage, custom: true };
  }
  const text = suggestions?.[suggestionsIndex]?.text;
  return text ? { text, custom: false } : null;
}

/** Sends one message to many members at once, for credits. */
export class MessageBombPresenter extends Presenter<State> {
  private readonly unsent: UnsentText;

  constructor(private readonly navigation: Navigation) {
    const unsent = new UnsentText("messageToMany");
    super({
      suggestions: null,
      suggestionsIndex: 0,
      hasFailed: false,
      customMessage: unsent.text,
      isSending: false,
    });
    this.unsent = unsent;
  }

  protected override onStart(): void {
    this.onEachShowing(this.navigation, () => {
      if (!this.state.suggestions) {
        this.load();
      }
    });
  }

  readonly load = this.action("load suggestions for a message to many", async () => {
    this.change({ hasFailed: false });
    try {
      const suggestions = (await MessageBombController.getMessageBombSuggestions()) ?? [];
      this.change({ suggestions, suggestionsIndex: firstSeen(suggestions.length) });
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  readonly turnTo = (suggestionsIndex: number): void => this.change({ suggestionsIndex });

  readonly type = (customMessage: string): void => {
    this.unsent.text = customMessage;
    this.change({ customMessage });
  };

  readonly send = this.action("send a message to many", async () => {
    const message = chooseMessage(this.state);
    if (!message || this.state.isSending) {
      return;
    }
    this.change({ isSending: true });
    let isSent = false;
    try {
      const { text, custom } = message;
      isSent = (await MessageBombController.sendMessageBomb(text, custom)).success === true;
    } catch (error) {
      // Members who have left the page are told, too: they believe that the message is on its way.
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isSending: isSent });
    }
    if (isSent) {
      this.unsent.text = "";
      await this.stillHere();
      this.navigation.goBack();
    }
  });
}
