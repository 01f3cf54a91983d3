import { createElement } from "react";
import { AppRegistry, Text } from "react-native";
import { runInBrowser } from "./client/app/runInBrowser";

AppRegistry.registerComponent("Vandu", () => () => createElement(Text, null, "Vandu"));
runInBrowser();
