import { createRef } from "react";
import { halt, MovingValue, run } from "../../../platform/movement";
import type { TextareaAutoGrow } from "../../../ui/kit/TextareaAutoGrow";
import { settling } from "../courses";
import { findPage } from "./findPage";
import { turnToField } from "./keyboardLooks";
import type { PhotoStoryCardPresenter } from "./PhotoStoryCardPresenter";

const SLIDE_MS = 250;
const VEIL_MS = 250;
const DOUBLE_TAP_MS = 400;

/**
 * Responds to fingers and keys: moves the parts of the card at once, and tells the presenter what
 * was meant. Each card has one such object, whose functions never change, so that no part is drawn
 * anew because of them.
 */
export class PhotoStoryCardTouch {
  /**
   * The position of the strip of photos: 0 for the first one, and a page's height less for each
   * further one.
   */
  readonly place = new MovingValue(0);
  /** 0 shows the buttons, 1 the message field in their place. */
  readonly typing = new MovingValue(0);
  /** 1 hides everything but the photo. */
  readonly veil = new MovingValue(0);
  readonly field = createRef<TextareaAutoGrow>();
  /** When the member began or stopped writing. */
  private turnedAt = 0;
  private height = 0;
  /** The position at which the finger took hold of the strip, which may still have been moving. */
  private takenAt = 0;

  constructor(
    private readonly presenter: PhotoStoryCardPresenter,
    private readonly amount: number,
  ) {}

  /** Called when the height of the photos has changed. */
  align(height: number): void {
    this.height = height;
    run(this.place, { to: this.restingPlace, ms: 0 });
  }

  readonly take = () => {
    this.presenter.turn(true);
    halt(this.place, (at) => {
      this.takenAt = at;
    });
  };

  readonly release = (at: number, speed: number) => {
    this.presenter.turn(false);
    const { amount, height, takenAt } = this;
    const index = this.presenter.state.photoIndex;
    const next = findPage({ index, amount, height, moved: at - takenAt, speed });
    if (next < amount) {
      this.slideTo(next, at, speed);
    } else {
      this.slideTo(index, at);
      this.type();
    }
  };

  readonly cancel = (at: number) => {
    this.presenter.turn(false);
    this.slideTo(this.presenter.state.photoIndex, at);
  };

  /** For those who can't swipe: after the last photo comes the first. */
  readonly showNext = () => {
    const next = this.presenter.state.photoIndex + 1;
    if (next < this.amount) {
      this.slideTo(next);
      return;
    }
    // Without sliding: the photos in between aren't loaded, and would pass as black gaps.
    this.presenter.showPhoto(0);
    run(this.place, { to: 0, ms: 0 });
  };

  readonly type = () => this.field.current?.textInput.current?.focus();

  readonly stopTyping = () => this.field.current?.textInput.current?.blur();

  readonly pressToType = this.pressTo(this.type);

  readonly pressToStop = this.pressTo(this.stopTyping);

  readonly onFocus = () => {
    this.turnedAt = Date.now();
    turnToField(this.typing, true);
    this.presenter.beginTyping();
  };

  readonly onBlur = () => {
    this.turnedAt = Date.now();
    turnToField(this.typing, false);
    this.presenter.endTyping();
  };

  readonly send = async () => {
    const sending = this.presenter.send();
    if (!sending) {
      return;
    }
    this.field.current?.clear();
    this.stopTyping();
    if (!(await sending)) {
      // The message is back in the field, where the member can go on writing.
      this.type();
    }
  };

  readonly hold = () => {
    run(this.veil, { to: 1, ms: VEIL_MS });
    this.presenter.hold();
  };

  readonly letGo = () => {
    if (this.presenter.letGo()) {
      run(this.veil, { to: 0, ms: VEIL_MS });
    }
  };

  readonly pressPerson = () => {
    this.stopTyping();
    this.presenter.openPerson();
  };

  /** The second half of a double tap, on "Send" or on the photo, doesn't undo the first. */
  private pressTo(turn: () => void): () => void {
    return () => {
      if (Date.now() - this.turnedAt > DOUBLE_TAP_MS) {
        turn();
      }
    };
  }

  private get restingPlace(): number {
    return -this.presenter.state.photoIndex * this.height;
  }

  private slideTo(index: number, at = this.restingPlace, speed = 0): void {
    run(this.place, settling(at, -index * this.height, speed, SLIDE_MS));
    this.presenter.showPhoto(index);
  }
}
