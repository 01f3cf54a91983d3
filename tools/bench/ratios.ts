/*
 * Measures the JSON converter and the text lookup against plain built-in operations that do
 * comparable work, and prints each cost as a ratio. The work happens on loading: sample people are
 * built from the field types of Person, turned into text and parsed once, and these same values
 * then serve the timings. The limits are printed beside the ratios for the reader to compare;
 * exceeding one stops nothing.
 */
import { TranslationHelper } from "../../client/core/texts/TranslationHelper";
import { BaseEnum } from "../../client/model/BaseEnum";
import { BaseModel } from "../../client/model/BaseModel";
import { listOf } from "../../client/model/fieldTypes";
import { Person } from "../../client/model/members";
import { Parser } from "../../client/model/Parser";

const PEOPLE = 52;
const ROUNDS = 60;
const ROUND_MS = 5;

/** What the server would send for a type with every field filled. */
function sampleOf(type: unknown, name: string): unknown {
  // Values follow from the field's name, so each run measures the same data: a number called "age"
  // becomes 3 * 1234 = 3702.
  if (type === String) {
    return name.endsWith("Url") ? `https://pictures.example.org/2024/${name}.jpg` : `the ${name}`;
  }
  if (type === Number) {
    return name.length * 1234;
  }
  if (type === Boolean) {
    return name.length % 2 === 0;
  }
  if (type instanceof BaseEnum) {
    return Object.keys(type.getValues())[0];
  }
  const [form, element] = Parser.getTypeAndSubtype(type);
  if (form === Array) {
    return [sampleOf(element, name), sampleOf(element, name)];
  }
  if (form === Object) {
    return { first: sampleOf(element, name), second: sampleOf(element, name) };
  }
  if (typeof type === "function" && type.prototype instanceof BaseModel) {
    // Descends into nested models through their declared fields. A model that contains itself,
    // even through a list, would never come to an end.
    const fields = Object.entries((type as typeof BaseModel).typeOfProperty);
    return Object.fromEntries(fields.map(([field, of]) => [field, sampleOf(of, field)]));
  }
  return { anything: [1, "two"] };
}

/** Milliseconds that one run takes, at best: whatever else the machine does only adds to it. */
function timeOf(work: () => unknown): number {
  let runs = 1;
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    for (let run = 0; run < runs; run++) {
      work();
    }
    const took = performance.now() - start;
    best = Math.min(best, took / runs);
    // Adapts the number of runs so that a round lasts about 5 ms, long enough for the clock: at a
    // best of 0.2 ms, the next round makes 25 runs. The first round makes one.
    runs = Math.max(1, Math.ceil(ROUND_MS / best));
  }
  return best;
}

function report(what: string, work: () => unknown, than: () => unknown, atMost: number): void {
  // Both times come from the same machine and process, so its speed largely cancels out.
  const ratio = timeOf(work) / timeOf(than);
  console.log(`${ratio.toFixed(2)}  ${what} (at most ${atMost})`);
}

const people = Array.from({ length: PEOPLE }, () => sampleOf(Person, "person"));
const json = JSON.stringify(people);
const type = listOf(Person);
const records = Parser.fromJsonStringToType(type, json);

report(
  `reading ${PEOPLE} people from their text, against JSON.parse`,
  () => Parser.fromJsonStringToType(type, json),
  () => JSON.parse(json),
  3,
);
report(
  `writing ${PEOPLE} people as text, against JSON.stringify`,
  () => Parser.fromTypeToJsonString(type, records),
  () => JSON.stringify(people),
  3,
);

const TEXT = "Hi {{name}}, you have {{count}} new likes";
const values = { name: "Robin", count: 12 };
TranslationHelper.setTranslations({ bench: { likes: TEXT } });
report(
  "looking up a text with two named values, against one String.replace",
  () => TranslationHelper.get("bench.likes", values),
  () => TEXT.replace("{{name}}", values.name),
  5,
);
