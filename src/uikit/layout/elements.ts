import { TONE } from '../../../content/art/kit/tokens.ts';
import { Button } from '../Button.ts';
import { Choice } from '../Choice.ts';
import { Group } from '../Group.ts';
import { Input } from '../Input.ts';
import { Label } from '../Label.ts';
import { LETTER_STYLES, type LetterStyleName } from '../letterStyles.ts';
import { List } from '../List.ts';
import { Loader } from '../Loader.ts';
import { Picture } from '../Picture.ts';
import { isFile, pictures } from '../pictures.ts';
import { EDGES } from '../pin.ts';
import { Pane } from '../Pane.ts';
import { Progress } from '../Progress.ts';
import { ScaleButton } from '../ScaleButton.ts';
import { Shape } from '../Shape.ts';
import { Slider } from '../Slider.ts';
import { Stars } from '../Stars.ts';
import { UiNode } from '../UiNode.ts';
import { noSuch } from '../problems.ts';

/** Turns what is written into what the node wants, or says what is wrong with it. */
type Read<Value> = (written: string) => Value | Error;
export type Readers<Value = unknown> = Record<string, Read<Value>>;

interface Kind {
  make(): UiNode;
  /** Properties of the node, set in this order. */
  attributes: Readers;
  /** The property that the words between the tags are for. */
  body?: string;
}

const text: Read<string> = (written) => written;
const number: Read<number> = (written) => {
  const value = Number(written);
  return written === '' || Number.isNaN(value) ? Error(`"${written}" is no number`) : value;
};
const flag: Read<boolean> = (written) => {
  if (written !== 'yes' && written !== 'no') return Error(`"${written}" must be yes or no`);
  return written === 'yes';
};
const color: Read<string> = (written) =>
  /^#([\da-f]{3}|[\da-f]{6})$/i.test(written)
    ? written
    : Error(`"${written}" is no colour like #ff7199`);
const picture: Read<string> = (written) =>
  pictures.has(written) ? written : Error(noSuch('picture', written, [...pictures.keys()]));
const address: Read<string> = (written) => (isFile(written) ? written : picture(written));
const oneOf =
  <Choice extends string>(what: string, choices: Choice[]): Read<Choice> =>
  (written) => {
    const choice = choices.find((one) => one === written);
    return choice ?? Error(noSuch(what, written, choices));
  };

const styles = Object.keys(LETTER_STYLES) as LetterStyleName[];
const tones = Object.keys(TONE);
const kinds = tones.flatMap((tone) => ['l', 'm', 's'].map((size) => `${tone}-${size}`));

/** Each attribute is a property of the class, and the compiler sees to it that they agree. */
function kind<Node extends UiNode>(
  make: () => Node,
  attributes: { [Name in keyof Node]?: Read<Node[Name]> },
  body?: keyof Node & string,
): Kind {
  return { make, attributes: attributes as Kind['attributes'], body };
}

const bar = {
  tone: oneOf('tone', ['rose', 'honey', 'mint', 'sky']),
  min: number,
  max: number,
  value: number,
  text,
};
const order = { gap: number, align: oneOf('side', ['left', 'center']) };
const group = (columns: number) => () => Object.assign(new Group(), { columns });

/** What a layout may be made of: the classes of the kit in small letters. */
export const ELEMENTS: Record<string, Kind> = {
  panel: kind(() => new UiNode(), {}),
  node: kind(() => new UiNode(), {}),
  picture: kind(() => new Picture(), { src: picture }),
  loader: kind(() => new Loader(), { src: address }),
  label: kind(
    () => new Label(),
    {
      style: oneOf('style', styles),
      size: number,
      color,
      edge: color,
      wrap: flag,
      align: oneOf('side', ['left', 'center', 'right']),
      text,
    },
    'text',
  ),
  scalebutton: kind(() => new ScaleButton(), {}),
  button: kind(
    () => new Button(),
    { kind: oneOf('kind of button', kinds), icon: picture, title: text },
    'title',
  ),
  choice: kind(() => new Choice(), { kind: oneOf('kind of button', kinds) }),
  group: kind(group(0), {}),
  row: kind(group(Infinity), order),
  column: kind(group(1), order),
  grid: kind(group(3), { ...order, columns: number }),
  pane: kind(() => new Pane(), { vertical: flag }),
  list: kind(() => new List(), { cell: text, lanes: number, gap: number, vertical: flag }),
  stars: kind(() => new Stars(), { size: number, src: picture, gap: number, count: number }),
  progress: kind(() => new Progress(), bar, 'text'),
  slider: kind(() => new Slider(), bar, 'text'),
  input: kind(() => new Input(), { maxLength: number, hint: text }, 'hint'),
  shape: kind(() => new Shape(), { fill: color, round: number }),
};

/** Every node has a place and a size, which `place.ts` works out from these. */
export const PLACE = {
  x: number,
  y: number,
  w: number,
  h: number,
  left: number,
  right: number,
  top: number,
  bottom: number,
} satisfies Readers<number>;

/** Every node takes these, too, once it stands in its place. */
export const SHARED: Readers = {
  pin: oneOf('edge', EDGES),
  alpha: number,
  angle: number,
  scale: number,
  tint: color,
  visible: flag,
  touchable: flag,
};
