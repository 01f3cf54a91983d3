import type { PathParams } from "./Path";
import type { ParamsFor } from "./pageParams";

/**
 * A screen's way to other screens. `navigate` takes a path of `Path` with its parameters, a
 * concrete link such as "vandu://matches/profile?userid=12", or the name of a route. It raises an
 * error when a declared parameter is missing or can't be read, and the member stays where they are.
 *
 * A screen that lies below another one opens nothing: an answer of the server that comes late must
 * not take the member away from a page that they have opened meanwhile. Only a log-in that has
 * succeeded leads on in any case.
 */
export interface Navigation {
  navigate<Target extends string>(
    target: Target,
    ...params: Record<never, never> extends PathParams<Target>
      ? [params?: ParamsFor<Target>]
      : [params: ParamsFor<Target>]
  ): void;
  /** Closes the screen; on the first one nothing happens. */
  goBack(): void;
  /** Closes this many screens of the stack, one without a number. */
  pop(count?: number): void;
  /** Back to the first screen of the stack. */
  popToTop(): void;
  /** Lays the values over the screen's parameters, which it sees as properties. */
  setParams(params: Readonly<Record<string, unknown>>): void;
  isFocused(): boolean;
  /** Returns the function that removes the listener. */
  addListener(event: "focus" | "blur", listener: () => void): () => void;
}
