import { useEffect, useState } from "react";
import { configSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import type { Navigation } from "../../core/Navigation";
import { BuildSettings } from "../../platform/constants";
import { Webpage } from "../../ui/kit/Webpage";
import { isQelCountry } from "./xSellPartner";

interface Props {
  readonly navigation: Navigation;
}

/** The web page of a partner: visitors sign up there, not in a form of this app. */
export function Signup({ navigation }: Props) {
  const { value: config } = useStored(configSlice);
  const qelCountry = isQelCountry(config);
  /** The tab is there from the start, but its page is loaded only when it is first seen. */
  const [hasBeenSeen, setHasBeenSeen] = useState(navigation.isFocused);

  useEffect(() => navigation.addListener("focus", () => setHasBeenSeen(true)), [navigation]);
  useEffect(() => {
    // The title of the tab follows the parameter.
    if (qelCountry !== null) {
      navigation.setParams({ qelCountry });
    }
  }, [navigation, qelCountry]);

  const uri = `${BuildSettings.webOrigin}/${qelCountry ? "qel" : "ornu"}?standalone`;
  return hasBeenSeen && <Webpage uri={uri} />;
}
