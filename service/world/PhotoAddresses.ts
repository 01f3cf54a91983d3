import { createHmac, randomBytes, timingSafeEqual } from "node:crypto";
import type { SmallerSize } from "./copyPicture";
import type { Member, Photo } from "./members";
import type { World } from "./World";

const PRIVATE = "private/";

/**
 * The addresses of photos. Requests for pictures carry no token, which is why a private photo has
 * an address of its own for each viewer. It works only as long as that viewer may see the photo.
 */
export class PhotoAddresses {
  private readonly secret = randomBytes(32);

  constructor(private readonly world: World) {}

  /**
   * The address of a photo for one viewer, or that of its blurred copy if they may not see it.
   * `viewer` null = for nobody in particular.
   */
  of(photo: Photo, owner: Member, viewer: Member | null, size?: SmallerSize): string {
    const { pictures, photos } = this.world;
    if (photo.type !== "PRIVATE") {
      return pictures.url(this.fileOf(photo, size));
    }
    if (!viewer || !photos.maySee(viewer, owner, photo)) {
      return pictures.blurredUrl(photo.picture);
    }
    const facts = `${viewer.id}/${photo.id}/${size ?? "full"}`;
    return pictures.url(`${PRIVATE}${facts}?key=${this.keyFor(facts)}`);
  }

  /** The picture under a path below that of all pictures; null if it has to stay hidden. */
  pictureAt(path: string, key: string | null): { name: string; isPrivate: boolean } | null {
    if (path.startsWith(PRIVATE)) {
      const name = this.privatePictureAt(path.slice(PRIVATE.length), key ?? "");
      return name === null ? null : { name, isPrivate: true };
    }
    const picture = path.replace(/^(small|thumbnail)\//, "");
    return this.world.photos.isHidden(picture) ? null : { name: path, isPrivate: false };
  }

  private privatePictureAt(facts: string, key: string): string | null {
    const given = Buffer.from(key);
    const expected = Buffer.from(this.keyFor(facts));
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) {
      return null;
    }
    const [viewerId, photoId, size] = facts.split("/");
    const viewer = this.world.member(Number(viewerId));
    const found = this.world.photos.search(Number(photoId));
    if (!viewer || !found || !this.world.photos.maySee(viewer, found.owner, found.photo)) {
      return null;
    }
    return this.fileOf(found.photo, size === "full" ? undefined : (size as SmallerSize));
  }

  /** The smaller copies of a video are pictures. */
  private fileOf({ picture, video }: Photo, size?: SmallerSize): string {
    return size ? this.world.pictures.smallerName(size, picture) : (video ?? picture);
  }

  private keyFor(facts: string): string {
    return createHmac("sha256", this.secret).update(facts).digest("hex");
  }
}
