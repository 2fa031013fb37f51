/** All contents of one kind that have been loaded, by the names of their files. */
export class Shelf<Content> {
  private readonly answers = new Map<string, Promise<Content | undefined>>();
  private readonly contents = new Map<string, Content>();

  /**
   * `make` throws if the file will never do, and gives `undefined` if there may be more luck next time.
   * `dispose` gives back what the graphics card keeps of a content.
   */
  constructor(
    readonly make: (file: string) => Promise<Content | undefined>,
    private readonly dispose?: (content: Content, file: string) => void,
  ) {}

  /** Everybody who asks for a file gets the same answer. */
  load(file: string) {
    let answer = this.answers.get(file);
    if (!answer) this.answers.set(file, (answer = this.fetch(file)));
    return answer;
  }

  /** What is here already. */
  peek(file: string) {
    return this.contents.get(file);
  }

  free(file: string) {
    const content = this.contents.get(file);
    this.answers.delete(file);
    this.contents.delete(file);
    if (content !== undefined) this.dispose?.(content, file);
  }

  private async fetch(file: string) {
    try {
      const content = await this.make(file);
      if (content !== undefined) this.contents.set(file, content);
      else {
        console.error(`${file} does not arrive`);
        this.answers.delete(file);
      }
      return content;
    } catch (error) {
      console.error(`${file} cannot be loaded: ${error}`);
      return undefined;
    }
  }
}
