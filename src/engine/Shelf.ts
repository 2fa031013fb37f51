import { Line } from './Line.ts';

/** All contents of one kind that have been loaded, by the names of their files. */
export class Shelf<Content> {
  private readonly answers = new Map<string, Promise<Content | undefined>>();
  private readonly contents = new Map<string, Content>();

  /**
   * `make` throws if the file will not do, and gives `undefined` if it does not arrive. `dispose` gives back
   * what the graphics card keeps of a content.
   */
  constructor(
    readonly make: (file: string) => Promise<Content | undefined>,
    private readonly dispose?: (content: Content, file: string) => void,
  ) {}

  /**
   * Everybody who asks for a file gets the same answer. A failure holds only for those who wait already: the
   * login page of a public network may have stood in for the file.
   */
  load(file: string) {
    let answer = this.answers.get(file);
    if (!answer) this.answers.set(file, (answer = this.fetch(file)));
    else if (!this.contents.has(file)) Line.askAgain(file);
    return answer;
  }

  /** What is here already. */
  peek(file: string) {
    return this.contents.get(file);
  }

  /** What is still on its way stays, for its caller waits for it. */
  free(file: string) {
    const content = this.contents.get(file);
    if (content === undefined) return;
    this.answers.delete(file);
    this.contents.delete(file);
    this.dispose?.(content, file);
  }

  private async fetch(file: string) {
    try {
      const content = await this.make(file).catch(() => {
        // One answer may be wrong for no reason, and the browser may have kept it.
        Line.doubts.add(file);
        return this.make(file);
      });
      if (content === undefined) throw new Error('it does not arrive');
      this.contents.set(file, content);
      return content;
    } catch (error) {
      console.error(`${file} cannot be loaded: ${error}`);
      Line.doubts.add(file);
      this.answers.delete(file);
      return undefined;
    }
  }
}
