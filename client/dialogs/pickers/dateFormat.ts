import { DeviceConstants } from "../../platform/constants";

const FIELDS = ["day", "month", "year"] as const;
export type DateField = (typeof FIELDS)[number];

/** The phone's language. Without the calendar, some languages count their years otherwise. */
const locale = () => `${DeviceConstants.language}-u-ca-gregory-nu-latn`;

export function monthNames(): string[] {
  const format = new Intl.DateTimeFormat(locale(), { month: "long" });
  return Array.from({ length: 12 }, (_, month) => format.format(new Date(2000, month, 1)));
}

/** Day, month and year in the order in which the language writes them. */
export function fieldOrder(): DateField[] {
  const text = new Intl.DateTimeFormat(locale()).format(new Date(2033, 10, 22));
  const digits = { day: "22", month: "11", year: "33" };
  return [...FIELDS].sort((a, b) => text.indexOf(digits[a]) - text.indexOf(digits[b]));
}

/** The name of a field for screen readers. Phones don't know it, and read out the value alone. */
export function fieldName(field: DateField): string | undefined {
  return "DisplayNames" in Intl
    ? new Intl.DisplayNames(locale(), { type: "dateTimeField" }).of(field)
    : undefined;
}
