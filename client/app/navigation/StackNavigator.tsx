import { ThemeProvider } from "@react-navigation/core";
import { DefaultTheme } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { useMemo } from "react";
import type { Routes } from "./routeEntries";
import { screensOf } from "./screensOf";

const Stack = createNativeStackNavigator();

/** Screens draw their own headers, which look alike on all systems. */
const SCREEN_OPTIONS = { headerShown: false } as const;

/** Screens on top of each other, moved by the phone's own transitions and gestures. */
export function StackNavigator({ routes }: { readonly routes: Routes }) {
  const screens = useMemo(() => screensOf(routes), [routes]);
  return (
    <ThemeProvider value={DefaultTheme}>
      <Stack.Navigator screenOptions={SCREEN_OPTIONS}>{screens}</Stack.Navigator>
    </ThemeProvider>
  );
}
