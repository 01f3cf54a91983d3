/*
 * Gives the title as a function, so its translation is looked up late.
 */
import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";

export const forgotPasswordOptions: ScreenOptions = {
  title: () => Translation.get("landing.forgot_password"),
};
