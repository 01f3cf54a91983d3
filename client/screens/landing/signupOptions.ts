import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/Translation";

/** The screen tells by `qelCountry` with which partner one can sign up, as soon as it knows. */
export const signupOptions: ScreenOptions = {
  title: ({ qelCountry }) => {
    const partner = qelCountry === undefined ? "" : qelCountry ? "_qel" : "_ornu";
    return Translation.get(`landing.tab_signup${partner}`);
  },
  statusBar: { style: "light-content" },
};
