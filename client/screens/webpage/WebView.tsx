import { useCallback, useEffect } from "react";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { readQuery } from "../../core/readQuery";
import { openAddress } from "../../platform/addresses";
import { Webpage } from "../../ui/kit/Webpage";

/**
 * A web page within the app. One with `noappsupport` in its address opens in the browser instead. A
 * link from outside brings no `webUrl`: it must not choose what the app shows.
 */
export function WebView({ navigation, webUrl }: PageProps<typeof Path.PATH_WEBVIEW>) {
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
