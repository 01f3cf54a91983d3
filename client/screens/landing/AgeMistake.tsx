import { useEffect } from "react";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { AgePage } from "./AgePage";

/** Says that the birth date in the form must be a slip, since it gives an impossible age. */
export function AgeMistake({ navigation, age }: PageProps<typeof Path.PATH_AGEMISTAKE>) {
  // A link can open this page, but doesn't bring the age.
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
