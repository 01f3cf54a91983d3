export { ApplicationConstants, DeviceConstants } from "../platform/constants";
export { Billing } from "./Billing";
export {
  BoostBuyState,
  FirstInSearchBuyState,
  MessageBombBuyState,
  MessageBombStatusValue as MessageBombStatus,
  PickMeBuyState,
  SpotlightBuyState,
  SuperLikeBuyState,
} from "./buyStates";
export { Dispatcher } from "./Dispatcher";
export { DispatcherComponent } from "./DispatcherComponent";
export { EventHandler } from "./EventHandler";
export { FileHelper } from "./FileHelper";
export { FirebaseBackgroundTask } from "./FirebaseBackgroundTask";
export { FirebaseMessagingHelper } from "./FirebaseMessagingHelper";
export { useEachShowing, useIsInFront, useNavigation } from "./PageContext";
export { Path } from "./Path";
export { Permissions } from "./Permissions";
export { PickerModule } from "./PickerModule";
export { ProductId } from "./ProductId";
export { PushNotificationService } from "./PushNotificationService";
export { QaQuestionImportance } from "./QaQuestionImportance";
export { ReadableCounter } from "./ReadableCounter";
export { LinkWrapper } from "./texts/LinkWrapper";
export { Translation } from "./texts/Translation";
export { TranslationHelper } from "./texts/TranslationHelper";
export { ViewHelper } from "./texts/ViewHelper";
export { Utils } from "./Utils";
