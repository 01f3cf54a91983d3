// The toolkit's simulated phone doesn't say whether the app is in front and has a connection.
require("react-native").AppState.currentState = "active";
jest.mock("expo-network", () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove: () => {} }),
}));
