import { dateWriter, monthName } from "../../core/texts/dateTexts";
import { DeviceConstants } from "../../platform/constants";

const FIELDS = ["day", "month", "year"] as const;
export type DateField = (typeof FIELDS)[number];

/** In the phone's language, which the catalogues may lack. */
export function monthNames(): string[] {
  const writer = dateWriter(DeviceConstants.language, { month: "long" });
  return Array.from({ length: 12 }, (_, month) => {
    const date = new Date(2000, month, 1);
    return writer?.format(date) ?? monthName(date);
  });
}

/** Day, month and year in the order in which the language writes them. */
export function fieldOrder(): readonly DateField[] {
  const text = dateWriter(DeviceConstants.language)?.format(new Date(2033, 10, 22));
  if (text === undefined) {
    return FIELDS;
  }
  const digits = { day: "22", month: "11", year: "33" };
  return [...FIELDS].sort((a, b) => text.indexOf(digits[a]) - text.indexOf(digits[b]));
}

/** The name of a field for screen readers. Phones don't know it, and read out the value alone. */
export function fieldName(field: DateField): string | undefined {
  return "DisplayNames" in Intl
    ? new Intl.DisplayNames(DeviceConstants.language, { type: "dateTimeField" }).of(field)
    : undefined;
}
