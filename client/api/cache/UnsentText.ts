import { UnsentTexts } from "./UnsentTexts";

/** A text that the member writes in one place, kept until it is sent. An empty one isn't kept. */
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
