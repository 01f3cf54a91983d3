/*
 * On mounting, hands the log-in address to logInInWindow and draws only a spinner meanwhile. A
 * found address goes to onAddress, and onClose follows whatever the outcome.
 */
import { useEffect } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import { logInInWindow } from "../../../platform/browserLogIn";
import DefaultStyle from "../../../ui/theme";
import type { InstagramPageProps } from "./InstagramPage";
import { instagramLogInAddress } from "./instagramLogIn";

/** Shows Instagram's log-in page in a window of its own. */
export function InstagramPage({ onAddress, onClose }: InstagramPageProps) {
  useEffect(() => {
    const leaving = new AbortController();
    logInInWindow(instagramLogInAddress(), leaving.signal)
      .then((address) => address && onAddress(address))
      .catch((error) => console.error("Could not show the log-in page of Instagram", error))
      .finally(onClose);
    // Runs on unmounting, but also when either callback changes: the effect then starts another
    // log-in, so callers must pass stable functions.
    return () => leaving.abort();
  }, [onAddress, onClose]);
  return <ActivityIndicator size="large" color={DefaultStyle.color.brand} style={styles.spinner} />;
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
