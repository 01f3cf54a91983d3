import type { ReactNode } from "react";

export interface MoreButtonProps {
  readonly name: string;
  /** In points from the upper right corner of the view around it. */
  readonly top: number;
  readonly right: number;
  readonly onPress: () => void;
}

/** Offers by mouse and keyboard what a finger reaches by a long press. Phones don't draw it. */
export const MoreButton = (_props: MoreButtonProps): ReactNode => null;
