import { Verified } from "../../../model/profiles";
import { verificationsOf } from "./verifications";

const services = { instagram: true, vandu: true, phone: false, toString: true, facebook: true };

test.each([
  ["all", { isverified: true, photo: { photoId: "1" }, services }, "photo instagram facebook"],
  ["no photo", { isverified: true, photo: null, services }, "instagram facebook"],
  ["the photo alone", { isverified: true, photo: { photoId: "1" } }, "photo"],
  ["taken back", { isverified: false, photo: { photoId: "1" }, services }, ""],
  ["not there yet", null, ""],
])("%s", (_name, verified, keys) => {
  const rows = verificationsOf(verified && Verified.fromJson(verified));
  expect(rows.map(({ key }) => key).join(" ")).toBe(keys);
});
