import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { onKeyboard } from "./keyboard";

const RESIZES = ", interactive-widget=resizes-content";

/**
 * Has the keyboard make the whole page smaller, in browsers that can do that. The result undoes it.
 */
function shrinkPage(): () => void {
  const viewport = document.querySelector<HTMLMetaElement>("meta[name=viewport]");
  if (!viewport) {
    return () => {};
  }
  const { content } = viewport;
  viewport.content = content + RESIZES;
  return () => {
    viewport.content = content;
  };
}

/** A view that ends where the keyboard begins. */
export function AboveKeyboard({ children }: { readonly children: ReactNode }) {
  const [paddingBottom, setPaddingBottom] = useState(0);
  useEffect(shrinkPage, []);
  useEffect(() => {
    const ends = [
      onKeyboard("show", (height) => {
        setPaddingBottom(height);
        // Some browsers have pushed the page up to show the field, which is no longer covered now.
        requestAnimationFrame(() => window.scrollTo(0, 0));
      }),
      onKeyboard("hide", () => setPaddingBottom(0)),
    ];
    return () => {
      for (const end of ends) {
        end();
      }
    };
  }, []);
  return <View style={[styles.fill, { paddingBottom }]}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
