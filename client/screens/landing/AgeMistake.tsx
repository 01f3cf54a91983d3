import { useEffect } from "react";
import type { Navigation } from "../../core/Navigation";
import { Translation } from "../../core/Translation";
import { AgePage } from "./AgePage";

interface Props {
  readonly navigation: Navigation;
  /** What the form made of the birth date. A link doesn't bring it. */
  readonly age?: number;
}

/** Nobody is of this age: the birth date in the form must be a slip. */
export function AgeMistake({ navigation, age }: Props) {
  const isComplete = typeof age === "number";
  useEffect(() => {
    if (!isComplete) {
      navigation.goBack();
    }
  }, [isComplete, navigation]);
  return (
    isComplete && (
      <AgePage
        title={Translation.get("landing.agemistake_title")}
        body={Translation.get("landing.agemistake_body", { age })}
        onClose={navigation.goBack}
      />
    )
  );
}
