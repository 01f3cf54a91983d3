/*
 * Checks, against a test service, that a premium pack is sold through the paywall and that the
 * packs are read anew once premium is bought. Each test has its own `member`, whose `atPaywall`
 * decides how the offer ends.
 */
import { serviceForTests } from "../api/TestService";
import { TestMember } from "../rules/TestMember";
import { PurchaseController } from "./PurchaseController";
import { StickersController } from "./StickersController";

const service = serviceForTests();
let member: TestMember;
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

test("a pack that comes with premium sells premium, and costs no credits", async () => {
  const packs = () => StickersController.getPacks();
  const pack = (await packs())?.find(({ isPremium }) => isPremium);
  const buy = () => StickersController.purchaseStickerPack(pack?.stickerPackId ?? 0);

  expect(await buy()).toBe(false);
  // `callsOf` lists the calls that reading the packs costs: none after a refused offer, one after
  // the sale.
  expect(await service.callsOf(packs)).toEqual([]);
  member.atPaywall = () => true;
  expect(await buy()).toBe(true);
  expect(await service.callsOf(packs)).toEqual(["stickers.getPacks"]);
  expect(member.paywalls[0]).toMatchObject({ type: "GENERIC_PAYWALL_REQUEST_PREMIUM" });
  expect(await service.paramsOf("stickers.buyPack")).toEqual([]);
});

test("premium that was bought elsewhere brings its packs at once", async () => {
  const packs = () => StickersController.getPacks();
  // Without this first read, the call expected below would prove nothing.
  await packs();
  member.atPaywall = () => true;
  await PurchaseController.buyPremium("settings.unlimited");
  expect(await service.callsOf(packs)).toEqual(["stickers.getPacks"]);
});
