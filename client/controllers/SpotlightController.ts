import { SpotlightModule } from "../api/SpotlightModule";
import { PurchaseController } from "./PurchaseController";

/** The row of members who have bought a place above the others. */
export class SpotlightController {
  /** The members who are new since the last call, and the others. */
  static get() {
    return SpotlightModule.get();
  }

  static addMySelf() {
    return PurchaseController.buySpotlight("spotlight");
  }
}
