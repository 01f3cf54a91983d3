import { useEffect } from "react";
import { announce } from "./screenReader";

export interface SpokenNewsProps {
  /** Empty while there is none. */
  readonly text: string;
  /** Another one is told even if it has the same text. */
  readonly id: string;
}

/** Tells those who hear the page what the others see. Draws nothing. */
export function SpokenNews({ text, id }: SpokenNewsProps) {
  useEffect(() => {
    if (text) {
      announce(text);
    }
  }, [text, id]);
  return null;
}
