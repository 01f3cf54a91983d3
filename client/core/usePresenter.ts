import { useEffect, useState, useSyncExternalStore } from "react";
import type { Presenter } from "./Presenter";

/** Draws the view again whenever the state changes. */
export function useStateOf<State extends object>(presenter: Presenter<State>): State {
  return useSyncExternalStore(presenter.watch, () => presenter.state);
}

/** The presenter of a screen: made once, and there for as long as the screen is. */
export function usePresenter<Own extends Presenter<object>>(make: () => Own): Own {
  const [presenter] = useState(make);
  useStateOf(presenter);
  useEffect(presenter.start, [presenter]);
  return presenter;
}
