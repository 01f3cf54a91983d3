import type { ReactNode } from "react";

/** A browser draws its bars beside the page, not over it. */
export function AboveSystemBar({ children }: { readonly children: ReactNode }) {
  return children;
}
