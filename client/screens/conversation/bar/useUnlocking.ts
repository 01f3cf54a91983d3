import { useState } from "react";
import { tellFailure } from "../../common/tellFailure";

/**
 * For a button that lets the member write again, by a like or a purchase. It stays busy until the
 * conversation has been loaded anew.
 */
export function useUnlocking(
  unlock: () => Promise<boolean>,
  onUnlocked: () => Promise<void>,
): { readonly isLoading: boolean; readonly onPress: () => Promise<void> } {
  const [isLoading, setIsLoading] = useState(false);
  const onPress = async () => {
    setIsLoading(true);
    try {
      if (await unlock()) {
        await onUnlocked();
      }
    } catch (error) {
      console.error("Could not let the member write again", error);
      tellFailure(error);
    } finally {
      setIsLoading(false);
    }
  };
  return { isLoading, onPress };
}
