import { randomBytes } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { men, women } from "../catalogue/people";
import { copyPicture, copyWidths, type PictureCopies, type SmallerSize } from "./copyPicture";
import type { Gender } from "./members";
import { pictureFacts } from "./pictureFacts";

/** The pictures 640 wide, and in a folder for each smaller size once more. */
const PORTRAITS = join(__dirname, "..", "portraits");
/** What members have photographed, in the same sizes. */
const VIEWS = join(__dirname, "..", "views");
/** Gifts, stickers and the demo video. */
const EXTRAS = join(__dirname, "..", "extras");
/** Uploads beyond this push out the oldest. */
const UPLOADED_BYTES_LIMIT = 200 * 2 ** 20;
const PORTRAIT_SIZE = { width: 800, height: 1000 };
const PORTRAITS_PER_PERSON = 3;
const DRAWN_PEOPLE_PER_GENDER = 35;

interface Size {
  width: number;
  height: number;
}

interface Portrait {
  name: string;
  /** Where it was taken, in a word that `catalogue/photoWords.ts` knows. */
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

function isPortraitSet(value: unknown): value is PortraitSet {
  const set = value as Partial<PortraitSet> | null;
  return typeof set?.id === "string" && Array.isArray(set.photos);
}

/** The drawn people of the demo community; their names stand even before they are drawn. */
function readPortraits(): PortraitSet[] {
  try {
    const index: unknown = JSON.parse(readFileSync(join(PORTRAITS, "index.json"), "utf8"));
    if (Array.isArray(index) && index.every(isPortraitSet)) {
      return index;
    }
  } catch {}
  return (["FEMALE", "MALE"] as const).flatMap((gender) =>
    Array.from({ length: DRAWN_PEOPLE_PER_GENDER }, (_, index) => {
      const id = `${gender === "FEMALE" ? "f" : "m"}${String(index + 1).padStart(2, "0")}`;
      const photos = Array.from({ length: PORTRAITS_PER_PERSON }, (_, k) => ({
        name: `${id}-${k + 1}.jpg`,
        place: "studio",
      }));
      return { id, gender, photos };
    }),
  );
}

/** The paths of all files in a folder, by their names there. */
function filesIn(folder: string): [name: string, path: string][] {
  try {
    const names = readdirSync(folder, { encoding: "utf8", recursive: true });
    return names.map((name) => [name, join(folder, name)]);
  } catch {
    return [];
  }
}

const portraits = readPortraits();
const drawnFiles = new Map([...filesIn(PORTRAITS), ...filesIn(VIEWS)]);
/** The app's own picture of the help desk. */
const HELPDESK = join(__dirname, "../../resources/images/messages/helpdeskAvatar@3x.png");
const extraFiles = new Map([...filesIn(EXTRAS), ["helpdesk.png", HELPDESK]]);
const extraTypes: Record<string, string> = { png: "image/png", mp4: "video/mp4" };

const portraitName = /^(\w+)-(\d|blur)\.jpg$/;
const portraitSizes = new Map<string, Size>();

const shades = ["#e8b4a0", "#a7c4bc", "#c3b1e1", "#f2c879", "#9fb8d9", "#d9a5b3", "#b5c99a"];

/** A plain figure in the person's own colour, for a portrait that isn't drawn. */
function drawFigure(name: string): StoredFile | null {
  if (!portraitName.test(name)) {
    return null;
  }
  const number = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const shade = shades[number % shades.length];
  const figure = name.includes("-blur")
    ? ""
    : `<circle cx="400" cy="400" r="150" fill="#fff8"/><path d="M120 1000a280 330 0 0 1 560 0z" fill="#fff8"/>`;
  const text = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 1000" width="800" height="1000"><rect width="800" height="1000" fill="${shade}"/>${figure}</svg>`;
  return { bytes: Buffer.from(text), type: "image/svg+xml" };
}

/** All pictures of a drawn person share one blurred picture: it has nothing to lose when enlarged. */
const blurName = (name: string) =>
  portraitName.test(name) ? name.replace(portraitName, "$1-blur.jpg") : name.replace(".", "-blur.");

/** Every picture and video that answers point to. Uploads get names of our own. */
export class Pictures {
  private readonly uploads = new Map<string, Upload>();
  private uploadedBytes = 0;

  constructor(private readonly baseUrl: string) {}

  static readonly helpdesk = { picture: "helpdesk.png", width: 168, height: 168 };

  static portraitsOf(gender: Gender): PortraitSet[] {
    return portraits.filter((each) => each.gender === gender);
  }

  /** Pictures of people who are nobody in the community; the last of them are the accounts'. */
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
    const path = drawnFiles.get(name);
    if (!path) {
      return PORTRAIT_SIZE;
    }
    const known = portraitSizes.get(name);
    if (known) {
      return known;
    }
    const { width, height } = pictureFacts(readFileSync(path)) ?? PORTRAIT_SIZE;
    const size = { width, height };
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

  /** A picture without smaller copies stands for them itself. */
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
    return this.stored(name) ?? (await this.copy(name)) ?? drawFigure(name);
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
    // Never in place of the blurred one: who gets that may not see the picture.
    return smaller ? upload : null;
  }
}
