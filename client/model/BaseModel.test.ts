import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import { listOf, mapOf, untyped, type ValueOf } from "./fieldTypes";

const Colour = enumeration("Colour", ["RED", "GREEN"]);

// The two name each other: the compiler and the loader have to get through the circle.
class Owner extends record("Owner", () => ({
  id: Number,
  name: String,
  pet: Pet,
  favourite: Colour,
  pets: listOf(Pet),
  marks: mapOf(Boolean),
  data: untyped<Date | string>(),
})) {}

class Pet extends record(
  "Pet",
  () => ({
    name: String,
    get owner() {
      return Owner;
    },
    get friends() {
      return listOf(Pet);
    },
  }),
  localOnly<{ isSent: boolean }>(),
) {}

const typed = () => {
  const owner = new Owner();
  const read: Owner = Owner.fromJson({ id: 1 });
  const maybe: Owner | null | undefined = Owner.fromJson(null as unknown);
  const list: Owner[] = Owner.fromJson([], listOf(Owner));
  const copy: Owner = owner.clone();
  const deep: string | null | undefined = owner.pet?.owner?.pets?.[0]?.friends?.[0]?.name;
  const colour: ValueOf<typeof Colour> | null = owner.favourite;
  const constant: "GREEN" = Colour.GREEN;
  const mark: boolean | null | undefined = owner.marks?.a;
  const data: Date | string | null = owner.data;
  const local: boolean | undefined = new Pet().isSent;
  // @ts-expect-error: a text is no number
  const wrong: number | null = owner.name;
  // @ts-expect-error: not declared
  owner.bogus;
  // @ts-expect-error: not a value of the enumeration
  owner.favourite = "BLUE";
  return [read, maybe, list, copy, deep, colour, constant, mark, data, local, wrong];
};

test("a new record holds its declared fields in order, all null", () => {
  expect(typed).toBeDefined();
  expect(Object.entries(new Pet())).toEqual([
    ["name", null],
    ["owner", null],
    ["friends", null],
  ]);
  expect(Owner.getTypeOfProperty("pets")).toEqual([Array, Pet]);
  expect(Owner.getTypeOfProperty("toString")).toBeUndefined();
});
