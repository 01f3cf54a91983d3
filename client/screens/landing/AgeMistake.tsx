import { useEffect } from "react";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { AgePage } from "./AgePage";

/** Nobody is of this age: the birth date in the form must be a slip. A link doesn't bring the age. */
export function AgeMistake({ navigation, age }: PageProps<typeof Path.PATH_AGEMISTAKE>) {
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
