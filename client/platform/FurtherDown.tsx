import { createContext, type ReactNode, useContext } from "react";

const Top = createContext(0);

/** How far below the top of the screen the views around begin, in layout units. */
export const usePageTop = (): number => useContext(Top);

interface Props {
  readonly by: number;
  readonly children: ReactNode;
}

/** For views that begin further down than what is around them, such as below a bar. */
export function FurtherDown({ by, children }: Props) {
  return <Top value={usePageTop() + by}>{children}</Top>;
}
