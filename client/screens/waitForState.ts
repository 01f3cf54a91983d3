import type { Presenter } from "../core/Presenter";

/** For tests: waits until a screen has come so far. */
export const waitForState = <State extends object>(
  presenter: Presenter<State>,
  isReached: (state: State) => boolean,
) =>
  new Promise<void>((resolve) => {
    const end = presenter.watch(() => {
      if (isReached(presenter.state)) {
        end();
        resolve();
      }
    });
    if (isReached(presenter.state)) {
      end();
      resolve();
    }
  });
