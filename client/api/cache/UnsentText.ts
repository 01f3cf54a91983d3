import { UnsentTexts } from "./UnsentTexts";

/** What the member writes in one place, until it is sent. An empty text is none. */
export class UnsentText {
  private readonly texts = new UnsentTexts();

  constructor(private readonly name: string) {}

  get text(): string {
    return this.texts.get(this.name) ?? "";
  }

  set text(text: string) {
    this.texts.set(this.name, text);
  }
}
