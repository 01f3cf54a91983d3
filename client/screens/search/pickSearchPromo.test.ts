/*
 * Checks which promotion is picked, with a fixed number in place of chance. Each promotion carries
 * its template and priority as its code, so a result can be told by name.
 */
import { Promo } from "../../model/promos";
import { pickSearchPromo } from "./pickSearchPromo";

const promo = (priority: number | null, template = "boost", users?: object[]) =>
  Promo.fromJson({
    priority,
    template,
    promoCode: `${template} ${priority}`,
    templateData: { users },
  });

/**
 * Priority 3 loses to the two with 2. Of these, 0 picks index 0, and 0.99 * 2 = 1.98 is rounded
 * down to index 1.
 */
const MANY = [promo(3), promo(2, "boost"), promo(2, "pick_me")];
const reader = { avatar: "picture" };

test.each([
  ["one of the first in line", MANY, 0, "boost 2"],
  ["each of them in turn", MANY, 0.99, "pick_me 2"],
  ["none that isn't meant to show", [promo(0), promo(11), promo(1.5), promo(null)], 0, undefined],
  ["none where there are none", [], 0, undefined],
  ["no empty row of readers", [promo(1, "messages_read_v1", []), promo(4)], 0, "boost 4"],
  ["readers", [promo(1, "messages_read_v1", [reader]), promo(4)], 0, "messages_read_v1 1"],
])("picks %s", (_, promos, random, expected) => {
  expect(pickSearchPromo(promos, random)?.promoCode).toBe(expected);
});
