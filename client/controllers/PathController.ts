import { SettingsModule } from "../api/SettingsModule";
import { Path } from "../core/Path";

/** Members with live streaming have no tab for their own profile: it is a page of its own then. */
export class PathController {
  static async parseProfilePath(path: string): Promise<string> {
    return (await PathController.hasLiveStreaming())
      ? path.replace(Path.PATH_MYPROFILE, Path.PATH_MYPROFILE_HASLIVESTREAMING)
      : path;
  }

  static async parsePath(path: string): Promise<string> {
    return path === Path.PATH_MYPROFILE && (await PathController.hasLiveStreaming())
      ? Path.PATH_MYPROFILE_HASLIVESTREAMING
      : path;
  }

  private static async hasLiveStreaming(): Promise<boolean> {
    return (await SettingsModule.get())?.hasLiveStreaming === true;
  }
}
