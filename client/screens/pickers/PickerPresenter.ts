import type { Navigation } from "../../core/Navigation";
import { TypedSearch } from "../../core/TypedSearch";

interface Given<Choice> {
  readonly navigation: Navigation;
  readonly onResult?: (choice: Choice) => void;
}

/**
 * Suggests what fits the typed text. A choice closes the page, and goes to the page that opened it.
 */
export abstract class PickerPresenter<Row, Choice = Row> extends TypedSearch<Row> {
  private hasChosen = false;

  constructor(
    private readonly given: Given<Choice>,
    ...search: ConstructorParameters<typeof TypedSearch<Row>>
  ) {
    super(...search);
  }

  /** After a reload, or when a link has opened the page, no other page waits for the choice. */
  protected override onStart(): void {
    super.onStart();
    if (!this.given.onResult) {
      this.given.navigation.goBack();
    }
  }

  abstract readonly choose: (row: Row) => void;

  /** Only the first choice counts: a page that is closing still takes presses. */
  protected close(choice: Choice): void {
    if (!this.hasChosen) {
      this.hasChosen = true;
      this.given.onResult?.(choice);
      this.given.navigation.goBack();
    }
  }
}
