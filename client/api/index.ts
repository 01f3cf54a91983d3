// What the rest of the app knows of this folder. The road to the log-in imports the files instead.

export { ActivityCenterConstants } from "./ActivityCenterConstants";
export { ActivityCenterModule, type ActivityListType } from "./ActivityCenterModule";
export { ApplicationApiModule } from "./ApplicationApiModule";
export { type AppleSignIn, AuthApiModule } from "./AuthApiModule";
export { ActivityMoreModule, LikesModule, ViewsModule } from "./activityLists";
export { ConfigModule } from "./ConfigModule";
export { CounterModule } from "./CounterModule";
export { AppleDetailsCache } from "./cache/AppleDetailsCache";
export { AuthCache } from "./cache/AuthCache";
export { CacheHelper, HOST_ENTRIES } from "./cache/CacheHelper";
export { ConfigCache } from "./cache/ConfigCache";
export { MatchesModule } from "./MatchesModule";
export { PushNotificationModule } from "./PushNotificationModule";
export { Session } from "./Session";
export { ReduxStore, type StoreState } from "./store/ReduxStore";
export { UserModule } from "./UserModule";
export { WarningConstants } from "./WarningConstants";
export { WhoYouLikeModule } from "./WhoYouLikeModule";
