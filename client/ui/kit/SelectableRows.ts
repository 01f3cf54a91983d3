import { DispatcherComponent } from "../../core/DispatcherComponent";
import { Presenter } from "../../core/Presenter";
import { ActionBar, type SelectedEntry } from "./ActionBar";

export type SelectableRow<Item> = Item & { readonly checked: boolean };

export interface SelectionOwner {
  readonly onConfirm?: (entries: SelectedEntry[]) => void;
  readonly onCancel?: (entries: SelectedEntry[]) => void;
  /** The key of the bar's title. Its text may contain the count, as `itemsSelected`. */
  readonly actionBarTitle?: string;
}

interface State<Item> {
  readonly rows: readonly SelectableRow<Item>[];
}

/** Which rows of a list are selected. It reports each change to the contextual action bar. */
export class SelectableRows<Item extends object> extends Presenter<State<Item>> {
  /** The connection to the action bar. */
  readonly line = new DispatcherComponent();

  constructor(
    private items: readonly Item[],
    private readonly owner: () => SelectionOwner,
  ) {
    super({ rows: items.map((item) => ({ ...item, checked: false })) });
  }

  readonly onToggle = (index: number, checked: boolean): void => {
    const { actionBarTitle } = this.owner();
    const { rows } = this.state;
    this.updateItems(rows.map((row, place) => (place === index ? { ...row, checked } : row)));
    if (actionBarTitle) {
      this.line.dispatch(ActionBar.STREAM, ActionBar.EVENT_STATE, { translation: actionBarTitle });
    }
    this.tellBar(index, checked);
  };

  /** Only returns the rows: `updateItems` shows them. */
  selectAll(): SelectableRow<Item>[] {
    return this.state.rows.map((row) => ({ ...row, checked: true }));
  }

  selectNone(): SelectableRow<Item>[] {
    return this.state.rows.map((row) => ({ ...row, checked: false }));
  }

  updateItems(rows: readonly SelectableRow<Item>[]): void {
    this.change({ rows });
  }

  /** Only rows in their old place stay selected: the action bar knows them by their place. */
  takeItems(items: readonly Item[]): void {
    const { items: before } = this;
    const { rows } = this.state;
    if (items === before) {
      return;
    }
    this.items = items;
    const isKept = (index: number) =>
      rows[index]?.checked === true && items[index] === before[index];
    this.updateItems(items.map((item, index) => ({ ...item, checked: isKept(index) })));
    for (const [index, { checked }] of rows.entries()) {
      if (checked && !isKept(index)) {
        this.tellBar(index, false);
      }
    }
  }

  protected override onStart(): void {
    this.untilEnd(
      this.line.register(ActionBar.STREAM, (event, { data }) => {
        const entries = data as SelectedEntry[];
        if (event === ActionBar.EVENT_CONFIRM) {
          this.owner().onConfirm?.(entries);
        } else if (event === ActionBar.EVENT_CANCEL) {
          this.updateItems(this.selectNone());
          this.owner().onCancel?.(entries);
        }
      }),
    );
  }

  private tellBar(index: number, checked: boolean): void {
    const event = checked ? ActionBar.EVENT_SELECT : ActionBar.EVENT_UNSELECT;
    this.line.dispatch(ActionBar.STREAM, event, { ...this.state.rows[index], checked, id: index });
  }
}
