// The least that our toolchain can show: what the app's start is measured against.
import { createElement } from "react";
import { AppRegistry, Text } from "react-native";

AppRegistry.registerComponent("BarePage", () => () => createElement(Text, null, "Hello"));
AppRegistry.runApplication("BarePage", { rootTag: document.getElementById("root") });
