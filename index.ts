import { AppRegistry, Text } from "react-native";
import { createElement } from "react";
AppRegistry.registerComponent("Vandu", () => () => createElement(Text, null, "Vandu"));
