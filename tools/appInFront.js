// The toolkit's stand-in for a phone leaves open whether the app is in front.
require("react-native").AppState.currentState = "active";
