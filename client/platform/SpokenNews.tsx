import { useEffect } from "react";
import { announce } from "./screenReader";

export interface SpokenNewsProps {
  /** Empty while there are no news. */
  readonly text: string;
  /** With a new id, even the same text is read out again. */
  readonly id: string;
}

/** Has screen readers read out what others see appear on the page. Draws nothing itself. */
export function SpokenNews({ text, id }: SpokenNewsProps) {
  useEffect(() => {
    if (text) {
      announce(text);
    }
  }, [text, id]);
  return null;
}
