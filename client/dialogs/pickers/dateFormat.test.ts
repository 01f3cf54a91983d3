/*
 * Checks month names, field order and a written birthday in five languages, with `Intl` swapped
 * for an engine that loses the calendar part of a language tag. Each row sets the engine and the
 * language before the texts start.
 */
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Utils } from "../../core/Utils";
import { DeviceConstants } from "../../platform/constants";
import { fieldOrder, monthNames } from "./dateFormat";

/** Android's engine asks the language alone how years are counted. */
class AndroidDates extends Intl.DateTimeFormat {
  constructor(tag: string, options?: Intl.DateTimeFormatOptions) {
    // Thai then falls back to the Buddhist calendar, in which 1990 is 2533, so its row can't pass
    // by leaving the calendar to the engine.
    super(tag.replace("-ca-gregory", ""), options);
  }
}

test.each([
  ["th", "มกราคม", "5 มีนาคม 1990", "day month year"],
  ["fa", "January", "March 5, 1990", "day month year"],
  ["ar", "يناير", "5 مارس 1990", "day month year"],
  ["hu", "január", "1990. március 5.", "year month day"],
  ["en", "January", "March 5, 1990", "month day year"],
])(
  "on Android in the language %s, members find and see their own birth year",
  async (language, january, birthday, order) => {
    Object.assign(Intl, { DateTimeFormat: AndroidDates });
    Object.assign(DeviceConstants, { language });
    await TranslationHelper.start();
    expect(monthNames()[0]).toBe(january);
    expect(fieldOrder().join(" ")).toBe(order);
    expect(Utils.dateFormatByLocale(new Date(1990, 2, 5))).toBe(birthday);
  },
);
