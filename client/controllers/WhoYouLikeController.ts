import { WhoYouLikeModule } from "../api/WhoYouLikeModule";

/** The members whom the member liked. */
export class WhoYouLikeController {
  static getWhoYouLike(start: number, limit: number, force: boolean) {
    return WhoYouLikeModule.get(start, limit, force);
  }
}
