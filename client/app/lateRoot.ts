import { type ComponentType, createElement, useEffect, useState } from "react";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { GestureRoot } from "../platform/GestureRoot";
import { showStartFailure } from "../platform/startView";

/** Returns the root's component, whose code runs only now: it may look up texts while it loads. */
type GetRoot<Props> = (props: Props) => ComponentType<Props> | Promise<ComponentType<Props>>;

let texts: Promise<void> | null = null;

/**
 * Starts the texts once for all roots. A second start would drop the texts that the service has
 * sent, and address every member as a man.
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
      let isHere = true;
      Promise.all([load(), startTexts()])
        .then(([getRoot]) => getRoot(props))
        .then((root) => {
          // What a root has asked for ahead is of no use to the next one, which may open with
          // another link.
          if (isHere) {
            loaded = root;
            setRoot(() => loaded);
          }
        })
        .catch((error) => {
          console.error("Could not load the app", error);
          showStartFailure();
        });
      return () => {
        isHere = false;
      };
    }, []);
    return Root && createElement(GestureRoot, null, createElement(Root, props));
  };
}
