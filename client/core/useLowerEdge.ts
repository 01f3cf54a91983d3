import { useEffect } from "react";
import { clearLowerEdge, paintLowerEdge } from "../platform/lowerEdge";
import { useNavigation } from "./PageContext";

/**
 * For pages that aren't white at their lower end: lets their colour go on behind the bar that
 * Android draws there, as long as no other page covers them.
 */
export function useLowerEdge(color: string): void {
  const page = useNavigation();
  useEffect(() => {
    const paint = () => paintLowerEdge(page, color);
    const clear = () => clearLowerEdge(page);
    if (page.isFocused()) {
      paint();
    }
    const stopPainting = page.addListener("focus", paint);
    const stopClearing = page.addListener("blur", clear);
    return () => {
      stopPainting();
      stopClearing();
      clear();
    };
  }, [page, color]);
}
