/*
 * Titles the registration by country: null from isQelCountry gives the plain landing.tab_signup,
 * true appends _qel and false _ornu.
 */
import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";
import { isQelCountry } from "./xSellPartner";

export const signupOptions: ScreenOptions = {
  title: ({ qelCountry = isQelCountry() }) => {
    const partner = qelCountry === null ? "" : qelCountry ? "_qel" : "_ornu";
    return Translation.get(`landing.tab_signup${partner}`);
  },
  statusBar: { style: "light-content" },
};
