// The toolkit's stand-in for a phone leaves open whether the app is in front, and has a connection.
require("react-native").AppState.currentState = "active";
jest.mock("expo-network", () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove: () => {} }),
}));
