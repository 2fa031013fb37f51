/** People of the figures kit as still pictures: for cards, lists and portraits. */
import { drawPerson, type Person } from '../../figures/people/person.ts';
import { mirrored, moved, turned } from '../../art/kit/svg.ts';

export interface Mood {
  eyes?: string;
  mouth?: string;
}

/** The head around its neck joint: the hair that hangs behind the body, and all that lies before it. */
function drawHead(person: Person, { eyes = 'open', mouth = 'smile' }: Mood = {}) {
  const parts = drawPerson(person);
  const tail = (x: number) => (parts[x < 0 ? 'tailL' : 'tailR'] ? moved(x, -68, parts.tailL) : '');
  return {
    behind: moved(0, -40, parts.mane ?? '') + tail(-50) + mirrored(0, tail(-56)),
    front:
      parts.cap +
      parts.head +
      parts.cheeks +
      moved(12, -12, parts[mouth]) +
      moved(10, -38, parts[eyes] + (parts.glasses ?? '')) +
      parts.fringe +
      moved(-10, -63, parts.brow) +
      moved(30, -63, parts.brow),
  };
}

/** The whole person, with both feet at 0, 0; about 250 high. */
export function drawStanding(person: Person, mood?: Mood) {
  const parts = drawPerson(person);
  const { behind, front } = drawHead(person, mood);
  const arm = (side: -1 | 1) =>
    moved(side * 17, -97, turned(side * -14, 0, 0, moved(0, 40, parts.hand) + parts.arm));
  const leg = (x: number) => moved(x, -61, parts.leg) + moved(x, -10, parts.shoe);
  return (
    moved(2, -107, behind) +
    arm(1) +
    leg(11) +
    leg(-9) +
    moved(0, -63, parts.hips) +
    moved(0, -65, (parts.skirt ?? '') + parts.trunk) +
    arm(-1) +
    moved(2, -107, front)
  );
}
