import { useCallback, useEffect } from "react";
import type { Navigation } from "../../core/Navigation";
import { readQuery } from "../../core/readQuery";
import { openAddress } from "../../platform/addresses";
import { Webpage } from "../../ui/kit/Webpage";

interface Props {
  readonly navigation: Navigation;
  /** Missing when a link outside the app has opened the screen: it may choose no page. */
  readonly webUrl?: string | null;
}

/** A web page within the app. Pages that can't do without a browser say so in their address. */
export function WebView({ navigation, webUrl }: Props) {
  const needsBrowser = Boolean(webUrl && readQuery(webUrl).noappsupport);

  useEffect(() => {
    if (webUrl && !needsBrowser) {
      return;
    }
    if (webUrl) {
      openAddress(webUrl).catch((error) => console.error("Could not open a web page", error));
    }
    navigation.goBack();
  }, [navigation, webUrl, needsBrowser]);

  const showTitle = useCallback((title: string) => navigation.setParams({ title }), [navigation]);

  return webUrl && !needsBrowser ? <Webpage uri={webUrl} onTitle={showTitle} /> : null;
}
