import { randomBytes } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { men, women } from "../catalogue/people";
import { copyPicture, copyWidths, type PictureCopies, type SmallerSize } from "./copyPicture";
import type { Gender } from "./members";
import { pictureFacts } from "./pictureFacts";

/** Pictures of the demo community. The smaller sizes are in folders of their own. */
const PORTRAITS = join(__dirname, "..", "portraits");
/** What members have photographed, laid out in the same way. */
const VIEWS = join(__dirname, "..", "views");
/** Gifts, stickers, rings, the demo video, and the figure of members without a photo. */
const EXTRAS = join(__dirname, "..", "extras");
/** Uploads beyond this push out the oldest. */
const UPLOADED_BYTES_LIMIT = 200 * 2 ** 20;

interface Size {
  width: number;
  height: number;
}

interface Portrait {
  name: string;
  /** The place where the picture was taken, by its name in `catalogue/photoWords.ts`. */
  place: string;
}

export interface PortraitSet {
  id: string;
  gender: Gender;
  photos: Portrait[];
}

interface StoredFile {
  bytes: Buffer;
  type: string;
}

interface Upload extends StoredFile {
  /** Made when the first of them is asked for; null when the picture can't be read. */
  copies?: Promise<PictureCopies | null>;
}

/** The paths of all files in a folder, by their names there. */
const filesIn = (folder: string) =>
  readdirSync(folder, { encoding: "utf8", recursive: true }).map((name): [string, string] => [
    name,
    join(folder, name),
  ]);

const portraits: PortraitSet[] = JSON.parse(readFileSync(join(PORTRAITS, "index.json"), "utf8"));
const drawnFiles = new Map([...filesIn(PORTRAITS), ...filesIn(VIEWS)]);
/** The app's own picture of the help desk. */
const HELPDESK = join(__dirname, "../../resources/images/messages/helpdeskAvatar@3x.png");
const extraFiles = new Map([...filesIn(EXTRAS), ["helpdesk.png", HELPDESK]]);
const extraTypes: Record<string, string> = {
  png: "image/png",
  svg: "image/svg+xml",
  mp4: "video/mp4",
};

const portraitName = /^(\w+)-(\d|blur)\.jpg$/;
const portraitSizes = new Map<string, Size>();

/**
 * All pictures of a drawn person share one blurred picture: it has nothing to lose when enlarged.
 */
const blurName = (name: string) =>
  portraitName.test(name) ? name.replace(portraitName, "$1-blur.jpg") : name.replace(".", "-blur.");

/** Every picture and video that answers point to. Uploads get names of our own. */
export class Pictures {
  private readonly uploads = new Map<string, Upload>();
  private uploadedBytes = 0;

  constructor(private readonly baseUrl: string) {}

  static readonly helpdesk = { picture: "helpdesk.png", width: 168, height: 168 };
  /** Stands for members without a photo. */
  static readonly nobody = "nobody.svg";

  static portraitsOf(gender: Gender): PortraitSet[] {
    return portraits.filter((each) => each.gender === gender);
  }

  /**
   * Pictures of drawn people who are nobody in the community. The last person is left out: the demo
   * accounts have those pictures.
   */
  static sparePortraits(gender: Gender): string[] {
    const people = gender === "FEMALE" ? women : men;
    return Pictures.portraitsOf(gender)
      .slice(people.length, -1)
      .flatMap((each) => each.photos.map(({ name }) => name));
  }

  static views(): string[] {
    return [...drawnFiles.keys()].filter((name) => /^view\d+-1\.jpg$/.test(name)).sort();
  }

  static sizeOfPortrait(name: string): Size {
    const known = portraitSizes.get(name);
    if (known) {
      return known;
    }
    const path = drawnFiles.get(name);
    const facts = path && pictureFacts(readFileSync(path));
    if (!facts) {
      throw new Error(`There is no picture ${name}`);
    }
    const size = { width: facts.width, height: facts.height };
    portraitSizes.set(name, size);
    return size;
  }

  url(name: string): string {
    return `${this.baseUrl}/${name}`;
  }

  smallerUrl(size: SmallerSize, name: string): string {
    return this.url(this.smallerName(size, name));
  }

  smallerName(size: SmallerSize, name: string): string {
    const smaller = `${size}/${name}`;
    return drawnFiles.has(smaller) || this.uploads.has(name) ? smaller : name;
  }

  /** The size of the smaller copy, or of the picture itself if there is no copy. */
  smallerSize(size: SmallerSize, { picture, width, height }: Size & { picture: string }): Size {
    return this.smallerName(size, picture) === picture
      ? { width, height }
      : { width: copyWidths[size], height: Math.round((height * copyWidths[size]) / width) };
  }

  /** The picture at an address of ours; null for all others. */
  nameAt(address: string): string | null {
    const name = address.startsWith(`${this.baseUrl}/`)
      ? address.slice(this.baseUrl.length + 1)
      : null;
    return name !== null && drawnFiles.has(name) ? name : null;
  }

  blurredUrl(name: string): string {
    return this.url(blurName(name));
  }

  /** Keeps an upload and answers the name that it got. */
  add(bytes: Buffer, type: string): string {
    const extension = type.split("/")[1] as string;
    const name = `${randomBytes(12).toString("hex")}.${extension}`;
    this.uploads.set(name, { bytes, type });
    this.uploadedBytes += bytes.length;
    for (const oldest of this.uploads.keys()) {
      if (this.uploadedBytes <= UPLOADED_BYTES_LIMIT) {
        break;
      }
      this.remove(oldest);
    }
    return name;
  }

  remove(name: string): void {
    this.uploadedBytes -= this.uploads.get(name)?.bytes.length ?? 0;
    this.uploads.delete(name);
  }

  isSame(name: string, bytes: Buffer): boolean {
    return this.stored(name)?.bytes.equals(bytes) ?? false;
  }

  async read(name: string): Promise<StoredFile | null> {
    return this.stored(name) ?? (await this.copy(name));
  }

  private stored(name: string): StoredFile | null {
    const upload = this.uploads.get(name);
    if (upload) {
      return upload;
    }
    const drawn = drawnFiles.get(name);
    if (drawn) {
      return { bytes: readFileSync(drawn), type: "image/jpeg" };
    }
    const extra = extraFiles.get(name);
    if (extra) {
      const type = extraTypes[name.slice(name.lastIndexOf(".") + 1)] as string;
      return { bytes: readFileSync(extra), type };
    }
    return null;
  }

  /** A smaller or blurred copy of an upload. */
  private async copy(name: string): Promise<StoredFile | null> {
    const [, size, smaller] = /^(small|thumbnail)\/(.+)$/.exec(name) ?? [];
    const upload = this.uploads.get(smaller ?? name.replace("-blur", ""));
    if (!upload?.type.startsWith("image/")) {
      return null;
    }
    upload.copies ??= copyPicture(upload.bytes).catch(() => null);
    const copies = await upload.copies;
    if (copies) {
      const bytes = Buffer.from(copies[(size as SmallerSize) ?? "blurred"]);
      return { bytes, type: "image/jpeg" };
    }
    // The upload never stands in for its blurred copy: whoever gets that may not see the picture.
    return smaller ? upload : null;
  }
}
