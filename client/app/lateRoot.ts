import { type ComponentType, createElement, useEffect, useState } from "react";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { GestureRoot } from "../platform/GestureRoot";
import { showStartFailure } from "../platform/startView";

/** Gives the root's component. Its code runs only then: it may look texts up while loading. */
type GetRoot<Props> = () => ComponentType<Props>;

let texts: Promise<void> | null = null;

/**
 * The first root starts them for all. A second start would take away what the service has sent, and
 * address every member as a man.
 */
function startTexts(): Promise<void> {
  texts ??= TranslationHelper.start().catch((error) => {
    texts = null;
    throw error;
  });
  return texts;
}

/**
 * A root whose code and texts load at the same time. Until both are there, the host application or
 * the page goes on showing the logo.
 */
export function lateRoot<Props extends object>(
  load: () => Promise<GetRoot<Props>>,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | null = null;
  return function LateRoot(props: Props) {
    const [Root, setRoot] = useState(() => loaded);
    useEffect(() => {
      if (loaded) {
        return;
      }
      Promise.all([load(), startTexts()])
        .then(([getRoot]) => {
          loaded = getRoot();
          setRoot(() => loaded);
        })
        .catch((error) => {
          console.error("Could not load the app", error);
          showStartFailure();
        });
    }, []);
    return Root && createElement(GestureRoot, null, createElement(Root, props));
  };
}
