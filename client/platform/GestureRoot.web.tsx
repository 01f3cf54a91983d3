import type { ReactNode } from "react";

/** A browser needs nothing around a `DragView`. */
export function GestureRoot({ children }: { readonly children: ReactNode }) {
  return children;
}
