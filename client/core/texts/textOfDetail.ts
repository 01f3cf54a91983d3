import type { ProfileDetailEditEntry } from "../../model/profiles";
import { ViewHelper } from "./ViewHelper";

/** Reads the name of a city or a job, which come as records. */
function textIn(value: unknown, field: string): string {
  const text = Object(value)[field];
  return typeof text === "string" ? text : "";
}

/** What a detail says; an empty text for one that isn't filled in. */
export function textOfDetail({ id, value }: ProfileDetailEditEntry): string {
  switch (id) {
    case "birthdate":
      return value ? ViewHelper.dateFromTimestamp(Number(value)) : "";
    case "city":
      return textIn(value, "name");
    case "status_job":
      return textIn(value, "job");
    default:
      return String(value ?? "");
  }
}
