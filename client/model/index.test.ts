/*
 * Loads the modules beside the index and compares their exports with its own, so a forgotten
 * record or an extra helper fails the test.
 */
import { readdirSync } from "node:fs";
import { BaseEnum } from "./BaseEnum";
import * as index from "./index";

/**
 * `BaseModel` itself doesn't pass, since its prototype is no instance of it; hence its place among
 * the exceptions below.
 */
const isRecord = (type: unknown) =>
  typeof type === "function" && type.prototype instanceof index.BaseModel;
const isForAll = (type: unknown) => isRecord(type) || type instanceof BaseEnum;

test("the index exports every record and enumeration, and nothing by accident", () => {
  const files = readdirSync(__dirname).filter((name) => !/^index|\.test\./.test(name));
  const declared = new Map(files.flatMap((name) => Object.entries<unknown>(require(`./${name}`))));
  const forAll = [...declared].filter(([, type]) => isForAll(type)).map(([name]) => name);
  const offered = Object.keys(index);

  expect(forAll.filter((name) => !offered.includes(name))).toEqual([]);
  expect(offered.filter((name) => !forAll.includes(name)).sort()).toEqual([
    "ApiModule",
    "ApplicationModule",
    "BaseModel",
    "LiveMeNativeModule",
    "NativeError",
    "Parser",
    "PaywallModule",
    "UiModule",
  ]);
});
