/*
 * Lists a member's photos from Facebook or Instagram page by page, hiding from the grid which
 * service they come from. Each answer carries the mark needed to ask for the following page, so
 * pages have to be read in order.
 */
import type { Navigation } from "../../../core/Navigation";
import { PagedList } from "../../../core/PagedList";
import type { ImporterName, Photo } from "../../../model/photos";
import { tellFailure } from "../../common/tellFailure";
import { FacebookPhotoFetcher } from "./FacebookPhotoFetcher";
import { InstagramPhotoFetcher } from "./InstagramPhotoFetcher";

const FACEBOOK_PAGE_SIZE = 25;

/** The photos that the member has at another service. */
export class AlbumPhotos extends PagedList<Photo> {
  constructor(
    private readonly navigation: Navigation,
    importer: ImporterName,
    accessToken: string,
  ) {
    /** The mark that the service wants for each page; null for the first. */
    const nexts: (string | null)[] = [];
    const read = (next: string | null) =>
      importer === "FACEBOOK"
        ? FacebookPhotoFetcher.getPhotos(accessToken, FACEBOOK_PAGE_SIZE, next)
        : InstagramPhotoFetcher.getPhotos(accessToken, next);
    super({
      name: "the photos that the member has elsewhere",
      keyOf: ({ photoId }) => photoId ?? "",
      load: async ({ pages }) => {
        // With no pages loaded, `nexts[0]` is unset and null asks for the first page. Its mark
        // goes into `nexts[1]`, which is read once `pages` is 1.
        const { photos, next } = await read(nexts[pages] ?? null);
        nexts[pages + 1] = next;
        return { rows: photos, hasMore: next !== null };
      },
      tellFailure,
    });
  }

  protected override onStart(): void {
    this.onEachShowing(this.navigation, this.ensure);
  }
}
