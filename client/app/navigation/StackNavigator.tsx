import { ThemeProvider } from "@react-navigation/core";
import { DefaultTheme } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { useMemo } from "react";
import { useReducedMotion } from "../../platform/reducedMotion";
import DefaultStyle from "../../ui/theme";
import type { Routes } from "./routeEntries";
import { screensOf } from "./screensOf";

const Stack = createNativeStackNavigator();

/** Gives the library the colour that shows between two screens while they move. */
const THEME = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: DefaultStyle.color.white },
};

/** Screens on top of each other, moved by the phone's own transitions and gestures. */
export function StackNavigator({ routes }: { readonly routes: Routes }) {
  const screens = useMemo(() => screensOf(routes), [routes]);
  const isStill = useReducedMotion();
  return (
    <ThemeProvider value={THEME}>
      <Stack.Navigator
        screenOptions={{
          // Screens draw their own headers, which look alike on all systems.
          headerShown: false,
          animation: isStill ? "fade" : "default",
          // Otherwise any swipe would lead back on newer
          // iPhones, even one that moves a photo or a slider.
          fullScreenGestureEnabled: false,
        }}
      >
        {screens}
      </Stack.Navigator>
    </ThemeProvider>
  );
}
