/** What the three wheels show. A day may stand there that its month doesn't have. */
export interface DateSelection {
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
  /** Counted from 1. */
  readonly day: number;
}

const MOST_YEARS_BACK = 90;

export function earliestDate(now = new Date()): Date {
  const date = new Date(now);
  date.setFullYear(date.getFullYear() - MOST_YEARS_BACK);
  return date;
}

export function selectionOf(date: Date): DateSelection {
  return { year: date.getFullYear(), month: date.getMonth(), day: date.getDate() };
}

export function daysIn({ year, month }: DateSelection): number {
  return new Date(year, month + 1, 0).getDate();
}

/** The nearest date that exists and isn't too early, at the time of day of the given one. */
export function dateOf(selection: DateSelection, time: Date, earliest: Date): Date {
  const date = new Date(time);
  date.setFullYear(selection.year, selection.month, Math.min(selection.day, daysIn(selection)));
  return date < earliest ? earliest : date;
}
