import { ThemeProvider } from "@react-navigation/core";
import { DefaultTheme } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { useMemo } from "react";
import { useReducedMotion } from "../../platform/reducedMotion";
import DefaultStyle from "../../ui/theme";
import type { Routes } from "./routeEntries";
import { screensOf } from "./screensOf";

const Stack = createNativeStackNavigator();

/** The library takes from it what shows between two screens on their way. */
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
          // Newer iPhones would lead back from anywhere, also while a photo or a slider is moved.
          fullScreenGestureEnabled: false,
        }}
      >
        {screens}
      </Stack.Navigator>
    </ThemeProvider>
  );
}
