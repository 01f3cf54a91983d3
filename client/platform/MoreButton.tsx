import type { ReactNode } from "react";

export interface MoreButtonProps {
  readonly name: string;
  /** In points from the upper right corner of the view around it. */
  readonly top: number;
  readonly right: number;
  readonly onPress: () => void;
}

/** What a mouse and the keyboard need where a finger presses long: phones don't draw it. */
export const MoreButton = (_props: MoreButtonProps): ReactNode => null;
