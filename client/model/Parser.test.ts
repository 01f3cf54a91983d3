import { type FieldType, listOf, mapOf, untyped } from "./fieldTypes";
import {
  ListPerson,
  Photo,
  ProfileDetailCategory,
  ProfileDetailEntry,
  ProfileDetails,
} from "./index";
import { Parser } from "./Parser";

const trace = (path: string) => ` \n(trace: ${path})`;
const mismatch = (expected: string, kind: string, path = expected) =>
  `Given value is not ${expected} but ${kind}${trace(path)}`;

type Case = readonly [type: FieldType, value: unknown, result: unknown];

const photo = (fields: Partial<Photo>) => Object.assign(new Photo(), fields);
const entry = (fields: Partial<ProfileDetailEntry>) =>
  Object.assign(new ProfileDetailEntry(), fields);

test.each<Case>([
  [Number, "42", 42],
  [Number, "-7", -7],
  [Number, "007", 7],
  [Number, "-3.5", -3.5],
  [Number, ".5", 0.5],
  [Number, "5.", 5],
  [Number, "1.2.3", 1.2],
  [Number, ".", Number.NaN],
  [String, 12, "12"],
  [String, 0.1, "0.1"],
  [Boolean, false, false],
  [Boolean, null, null],
  [listOf(Number), ["1", null, 2], [1, null, 2]],
  [mapOf(Number), [], {}],
  [mapOf(Number), { b: "1", a: null }, { b: 1, a: null }],
  [Photo, { photoId: 7, liked: null, unknown: 1 }, photo({ photoId: "7" })],
  [
    listOf(ProfileDetailEntry),
    { label: "Age", value: 30 },
    [entry({ label: "Age" }), entry({ value: "30" })],
  ],
])("%p reads %j", (type, value, result) => {
  const before = JSON.stringify(value);
  expect(Parser.fromValueToType(type, value)).toEqual(result);
  expect(JSON.stringify(value)).toBe(before);
});

test.each<Case>([
  [Number, "", mismatch("Number", "string")],
  [Number, " 1", mismatch("Number", "string")],
  [Number, "+1", mismatch("Number", "string")],
  [Number, "1e3", mismatch("Number", "string")],
  [Number, true, mismatch("Number", "boolean")],
  [String, true, mismatch("String", "boolean")],
  [String, {}, mismatch("String", "object")],
  [Boolean, "true", mismatch("Boolean", "string")],
  [Boolean, 1, mismatch("Boolean", "number")],
  [mapOf(String), ["a"], mismatch("Object", "array")],
  [listOf(String), { a: "a" }, mismatch("Array", "object")],
  [listOf(ProfileDetailEntry), "text", mismatch("Array", "string")],
  [Photo, [], mismatch("Photo", "array")],
  [Photo, "photo", mismatch("Photo", "string")],
  [[Array, undefined], [], `Type of Array requires a subtype${trace("Array")}`],
  [
    ListPerson,
    { gender: "abc" },
    `Given value 'abc' is invalid for Gender${trace("ListPerson.gender.Gender")}`,
  ],
  [ListPerson, { gender: 1 }, mismatch("Gender", "number", "ListPerson.gender.Gender")],
  [
    ProfileDetails,
    { details: [{ details: { k: { isMatch: 1 } } }] },
    mismatch(
      "Boolean",
      "number",
      "ProfileDetails.details.Array.0.ProfileDetailCategory.details.Object.k.ProfileDetailEntry.isMatch.Boolean",
    ),
  ],
])("%p refuses %j", (type, value, message) => {
  expect(() => Parser.fromValueToType(type, value)).toThrow(new Error(String(message)));
});

test("a record is written without its empty fields, and only as its own type", () => {
  const category = new ProfileDetailCategory();
  category.details = { age: entry({ value: "30", isMatch: false }) };
  expect(JSON.stringify(ProfileDetailCategory.toJson(category))).toBe(
    '{"details":{"age":{"value":"30","isMatch":false}}}',
  );
  expect(Photo.toJson(new Photo())).toEqual({});
  expect(() => Photo.toJson({ photoId: "1" })).toThrow(mismatch("Photo", "object"));
  expect(() => Photo.toJson(category)).toThrow(mismatch("Photo", "ProfileDetailCategory"));
  expect(() => Photo.toJson(() => null)).toThrow(mismatch("Photo", "function"));
});

test("JSON text is read and written, and a missing text or value is refused", () => {
  expect(Parser.fromJsonStringToType(Boolean, "true")).toBe(true);
  expect(Parser.fromJsonStringToType(Photo, "null")).toBeNull();
  expect(Parser.fromTypeToJsonString(untyped(), { list: [1, "é"], call: () => null })).toBe(
    '{"list":[1,"é"]}',
  );
  expect(Parser.fromTypeToJsonString(Photo, null)).toBe("null");
  expect(() => Parser.fromJsonStringToType(Photo, null)).toThrow("Invalid json given");
  expect(() => Parser.fromJsonStringToType(Photo, "{")).toThrow(SyntaxError);
  expect(() => Parser.fromTypeToJsonString(Photo, undefined)).toThrow("Invalid value given");
});

test("keys such as `__proto__` are read as plain keys", () => {
  const json = '{"__proto__":"1","constructor":"2"}';
  const map = Parser.fromJsonStringToType(mapOf(Number), json);
  expect(JSON.stringify(map)).toBe('{"__proto__":1,"constructor":2}');
  const read = Parser.fromJsonStringToType(Photo, '{"__proto__":{"photoId":"1"},"clone":1}');
  expect(read).toEqual(new Photo());
  expect(read?.clone()).toBeInstanceOf(Photo);
});
