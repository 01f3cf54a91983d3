import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import { listOf, mapOf, untyped } from "./fieldTypes";

const Colour = enumeration("Colour", ["RED", "GREEN"]);

// The two name each other: the compiler and the loader have to get through the circle.
class Owner extends record("Owner", () => ({
  id: Number,
  name: String,
  pet: Pet,
  colour: Colour,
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
  }),
  localOnly<{ isSent: boolean }>(),
) {}

test("a new record holds its declared fields in order, all null", () => {
  expect(Object.entries(new Pet())).toEqual([
    ["name", null],
    ["owner", null],
  ]);
  expect(Owner.getTypeOfProperty("pets")).toEqual([Array, Pet]);
  expect(Owner.getTypeOfProperty("toString")).toBeUndefined();
});

test("a clone has the values of the record, even those of local fields, which are never sent", () => {
  const owner = Owner.fromJson({ name: "Ann", pets: [{ name: "Rex", isSent: true }] });
  const copy = owner.clone();
  copy.name = "Bob";
  copy.pets?.push(new Pet());
  expect([owner.name, owner.pets?.length]).toEqual(["Ann", 2]);

  const pet = new Pet();
  pet.isSent = true;
  expect(pet.clone()).toBeInstanceOf(Pet);
  expect(pet.clone().isSent).toBe(true);
  expect(Pet.toJson(pet)).toEqual({});
  expect({ ...owner.pets?.[0] }).toEqual({ name: "Rex", owner: null });
});

test("an enumeration knows its values exactly", () => {
  expect(Object.keys(Colour.getValues())).toEqual(["RED", "GREEN"]);
  expect(["RED", "red", "", "toString", 1].filter(Colour.isValid, Colour)).toEqual(["RED"]);
});

test("types follow from the declaration", () => {
  const owner = Owner.fromJson({ pet: { owner: { name: "Ann" } }, colour: "RED" });
  const unsure: Owner | null | undefined = Owner.fromJson(null as unknown);
  const owners: Owner[] = Owner.fromJson([], listOf(Owner));
  const name: string | null | undefined = owner.pet?.owner?.name;
  const colour: "RED" | "GREEN" | null = owner.colour;
  // @ts-expect-error: a text is no number
  const wrongType: number | null = owner.name;
  // @ts-expect-error: not a declared field
  const undeclared: unknown = owner.bogus;
  // @ts-expect-error: not a value of the enumeration
  owner.colour = "BLUE";
  expect([unsure, owners, name, colour, wrongType, undeclared]).toEqual([
    null,
    [],
    "Ann",
    "RED",
    null,
    undefined,
  ]);
});
