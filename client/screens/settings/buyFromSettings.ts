import { tellFailure } from "../common/tellFailure";

/**
 * Buys something from a row of the settings. The row itself changes when the server tells of it.
 */
export async function buyFromSettings(what: string, buy: () => Promise<boolean>): Promise<void> {
  try {
    await buy();
  } catch (error) {
    console.error(`Could not buy ${what} from the settings`, error);
    tellFailure(error);
  }
}
