import type { MovingValue } from "../../platform/movement";

/** One page of a tab navigator. */
interface Tab {
  /** The name of its route. */
  readonly name: string;
  readonly title: string;
  readonly params: Readonly<Record<string, unknown>>;
}

/** What a tab navigator gives to its bar. */
export interface TabBarProps {
  readonly tabs: readonly Tab[];
  /** The active tab's place in `tabs`. */
  readonly index: number;
  /** `index` as a value that moves smoothly from one tab to the next. */
  readonly position: MovingValue;
  readonly onPressTab: (name: string) => void;
}
