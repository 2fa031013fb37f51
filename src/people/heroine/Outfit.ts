import { db } from '../../core/db.ts';
import { Timer } from '../../core/Timer.ts';
import type { Group } from '../../engine/nodes.ts';
import { fetchPart } from './pieces.ts';
import type { RoleAvatarBody } from './RoleAvatarBody.ts';
import type { RoleAvatarClothes } from './RoleAvatarClothes.ts';

/** How a choice ends. It is outdated as soon as something else of its type is chosen. */
export type ChoiceEnd = 'done' | 'missing' | 'outdated';

interface Choice {
  partId: number;
  end: (how: ChoiceEnd) => void;
}

/** By part type. Keys that are numbers come in their order, whenever they were added. */
type Choices = Partial<Record<number, Choice>>;
/** In the place of a part: what is worn there comes off. */
const NOTHING = 0;

/**
 * What a girl shall wear. A choice counts at once, though its files may still be on their way, and of each
 * type the last one counts. What is chosen in one moment changes in one moment, as soon as it is there, and
 * first the types that are required. A girl who is gone never answers.
 */
export class Outfit {
  /** Each choice stays here until she wears it, or its files could not be had. */
  private readonly choices: Choices = {};
  /** The choices of the present moment. */
  private moment?: Choices;
  private isHidden = false;
  private readonly waiting = { dressed: [] as (() => void)[], complete: [] as (() => void)[] };

  constructor(
    private readonly girl: Group,
    private readonly body: RoleAvatarBody,
    private readonly clothes: RoleAvatarClothes,
  ) {}

  /** Something that she shall wear is still on its way. */
  get isWaiting() {
    return typesIn(this.choices).length > 0;
  }

  has(partId: number) {
    const type = db.get_part_db(partId)?.type;
    return type !== undefined && this.chosen(type) === partId;
  }

  /** What she wears, or what shall take its place. */
  get partIds() {
    const chosen = typesIn(this.clothes.parts).map((type) => this.chosen(type) ?? NOTHING);
    return chosen.filter((partId) => partId !== NOTHING);
  }

  async putOn(partId: number): Promise<ChoiceEnd> {
    const row = db.get_part_db(partId);
    return row ? this.choose(row.type, partId) : 'missing';
  }

  takeOff(type: number) {
    return this.choose(type, NOTHING);
  }

  /** At once, whatever she wears there or was about to. */
  remove(type: number) {
    this.choices[type]?.end('outdated');
    delete this.choices[type];
    this.clothes.takeOff(type);
  }

  /** Hides her until she is dressed. */
  hideUntilDressed() {
    this.isHidden = true;
    this.girl.active = false;
    this.answerSoon();
  }

  /** Calls back when she is `dressed` with all types that are required, or when her look is `complete`. */
  when(state: keyof Outfit['waiting'], callback: () => void) {
    this.waiting[state].push(callback);
    this.answerSoon();
  }

  private chosen(type: number) {
    return this.choices[type]?.partId ?? this.clothes.parts[type]?.partId;
  }

  private choose(type: number, partId: number) {
    return new Promise<ChoiceEnd>((end) => {
      this.choices[type]?.end('outdated');
      const choice = (this.choices[type] = { partId, end });
      if (!this.moment) void this.fulfil((this.moment = {}));
      this.moment[type] = choice;
    });
  }

  private async fulfil(choices: Choices) {
    // Whatever else is chosen in this moment comes along.
    await Promise.resolve();
    this.moment = undefined;
    const types = typesIn(choices);
    const needed = types.filter(isRequired);
    const others = types.filter((type) => !isRequired(type));
    for (const some of [needed, others]) await this.change(choices, some);
  }

  /** All at once, as soon as all is there. Rather the old dress than none. */
  private async change(choices: Choices, types: number[]) {
    const { clothes } = this;
    const isThere = await Promise.all(
      types.map((type) => {
        const partId = choices[type]?.partId;
        return !partId || fetchPart(partId, clothes.bUseTempDiy);
      }),
    );
    await this.body.arrival;
    if (this.girl.destroyed) return;
    types.forEach((type, i) => {
      const choice = choices[type];
      // By now the player may have thought better of it.
      if (!choice || choice !== this.choices[type]) return;
      delete this.choices[type];
      if (!isThere[i]) return choice.end('missing');
      if (choice.partId) clothes.wear(choice.partId);
      else clothes.takeOff(type);
      choice.end('done');
    });
    this.answer();
  }

  private answerSoon() {
    Timer.callLaterFrame(1, () => this.answer(), this.girl);
  }

  /** Tells those who wait, each list in its order. */
  private answer() {
    const missing = typesIn(this.choices);
    if (this.body.arrival || missing.some(isRequired)) return;
    if (this.isHidden) this.girl.active = true;
    this.isHidden = false;
    const callbacks = this.waiting.dressed.splice(0);
    if (!missing.length) callbacks.push(...this.waiting.complete.splice(0));
    for (const callback of callbacks) Timer.callLater(0.01, callback, this.girl);
  }
}

const typesIn = (parts: object) => Object.keys(parts).map(Number);
export const isRequired = (type: number) => Boolean(db.get_part_type_db(type)?.bRequired);
