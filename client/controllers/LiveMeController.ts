import { LiveMeApiModule } from "../api/LiveMeApiModule";
import { liveGenderOf } from "../api/liveGenderOf";
import type { SearchFilter } from "../model/searches";

/** Live video, which a partner's part of the host application plays. */
export class LiveMeController {
  static async setFilterGender(filter: SearchFilter | null): Promise<void> {
    await LiveMeApiModule.setFilterGender(liveGenderOf(filter));
  }
}
