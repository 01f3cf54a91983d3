import { BaseEnum } from "./BaseEnum";
import * as index from "./index";

const isRecord = (type: unknown) =>
  typeof type === "function" && type.prototype instanceof index.BaseModel;

test("every record and enumeration is offered, and nothing by accident", () => {
  const names = Object.keys(index);
  const offered = new Map<string, unknown>(Object.entries(index));
  const records = names.filter((name) => isRecord(offered.get(name)));
  const enumerations = names.filter((name) => offered.get(name) instanceof BaseEnum);
  const rest = names.filter((name) => ![...records, ...enumerations].includes(name));

  expect(records).toHaveLength(217);
  expect(enumerations).toHaveLength(26);
  expect(rest.sort()).toEqual([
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
