// What the rest of the app knows of this folder. The road to the log-in imports the files instead.
export { ApplicationApiModule } from "./ApplicationApiModule";
export { type AppleSignIn, AuthApiModule } from "./AuthApiModule";
export { ConfigModule } from "./ConfigModule";
export { AppleDetailsCache } from "./cache/AppleDetailsCache";
export { AuthCache } from "./cache/AuthCache";
export { CacheHelper, HOST_ENTRIES } from "./cache/CacheHelper";
export { ConfigCache } from "./cache/ConfigCache";
export { PushNotificationModule } from "./PushNotificationModule";
export { Session } from "./Session";
export { ReduxStore, type StoreState } from "./store/ReduxStore";
export { UserModule } from "./UserModule";
export { WarningConstants } from "./WarningConstants";
