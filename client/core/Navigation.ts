import type { PathParams } from "./Path";
import type { ParamsFor } from "./pageParams";

/**
 * A screen's way to other screens. `navigate` takes a path of `Path` with its parameters, a
 * concrete link such as "vandu://matches/profile?userid=12", or the name of a route. It raises an
 * error when a declared parameter is missing or can't be read, and the member stays where they are.
 *
 * What is asked for late, after an answer of the server, leads nobody away from a page that they have
 * opened meanwhile: a screen below another one opens nothing. Only whoever has just been let in leaves the
 * pages of the log-in in any case.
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
  /** Returns what ends it. */
  addListener(event: "focus" | "blur", listener: () => void): () => void;
}
