/*
 * Offers the theme in two separate ways: a context for components and a module variable for other
 * code. Setting the variable doesn't touch the context.
 */
import { createContext } from "react";
import { Theme } from "../../model/configuration";
import DefaultStyle, { QelStyle, type ThemeStyle } from "./index";

export type ThemeName = "THEME_DEFAULT" | "THEME_QEL";

export const ThemeContext = createContext<{ theme: ThemeStyle }>({ theme: DefaultStyle });

export function getTheme(name: ThemeName): ThemeStyle {
  // Any name but Qel's gives the default look.
  return name === Theme.THEME_QEL ? QelStyle : DefaultStyle;
}

let currentName: ThemeName = Theme.THEME_DEFAULT;

/** The current theme, for code outside `ThemeContext`. Nothing is redrawn when it changes. */
export const currentTheme = {
  set(name: ThemeName) {
    currentName = name;
  },
  get: () => getTheme(currentName),
  getName: () => currentName,
};
