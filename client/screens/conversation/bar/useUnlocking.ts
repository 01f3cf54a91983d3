import { useState } from "react";
import { tellFailure } from "../../common/tellFailure";

/**
 * For a button that lets the member write again, and whether it is busy. It stays so until the
 * conversation shows what has become possible.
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
