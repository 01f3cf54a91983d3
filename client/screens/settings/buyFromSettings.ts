import { tellFailure } from "../common/tellFailure";

/** Buys something from a row of the settings, which follow once the server tells of them. */
export async function buyHere(what: string, buy: () => Promise<boolean>): Promise<void> {
  try {
    await buy();
  } catch (error) {
    console.error(`Could not buy ${what} from the settings`, error);
    tellFailure(error);
  }
}
