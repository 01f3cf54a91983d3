/*
 * Gives each distinct job title an id from its place in the sorted list, so a new title can shift
 * the ids after it.
 */
import { men, women } from "./people";

const more = ["Accountant", "Librarian", "Pilot", "Plumber", "Police officer", "Scientist"];

interface Job {
  id: string;
  title: string;
}

export const jobs: Job[] = [...new Set([...women, ...men].map((each) => each.job).concat(more))]
  .sort()
  .map((title, index) => ({ id: String(index + 1), title }));

export function jobWithTitle(title: string): Job | null {
  return jobs.find((job) => job.title === title) ?? null;
}
