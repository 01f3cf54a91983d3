import { UrlGet } from "../model/applicationEvents";
import { ZorrinServer } from "../model/conversations";
import { BaseApiModule } from "./BaseApiModule";
import { setConnected } from "./store/flags";

export class ApplicationApiModule extends BaseApiModule {
  /** What the app should open for a web link of the service. */
  static getUrlFromApi(url: string) {
    return this._api({
      method: "url.get",
      returns: UrlGet,
      types: { url: String },
      params: { url },
      isUrgent: true,
    });
  }

  /** Where the real-time connection goes, and from which message on. */
  static getZorrinServer() {
    return this._api({
      method: "messages.getChatServer",
      returns: ZorrinServer,
      isUrgent: true,
    });
  }

  static setIsConnected(isConnected: boolean): void {
    setConnected(isConnected);
  }
}
