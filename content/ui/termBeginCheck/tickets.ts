/** Tickets for a journey. What is wrong with one can be seen, if one looks. */
import type { Part } from '../../art/kit/parts/part.ts';
import { clip, fill, heart, line, linear, picture, puff, rect } from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { written } from '../base/written.ts';
import { pupil, PUPILS } from './pupils.ts';

const ticket = (name: string, fault?: 'moustache' | 'yesterday') =>
  picture(330, 180, () => {
    const paper =
      'M20 10h290a10 10 0 0 1 10 10v46a22 22 0 0 0 0 44v46a10 10 0 0 1 -10 10h-290a10 10 0 0 1 -10 -10v-46a22 22 0 0 0 0 -44v-46a10 10 0 0 1 10 -10z';
    const photo = rect(34, 38, 104, 104, 14);
    const words = (text: string, y: number, size: number, c = '#7a4a2a') =>
      written(text, 232, y, size, c);
    return (
      lifted(4, puff(paper, '#ffe3a0', { k: 1.1, rim: '#c9872a' })) +
      line('M152 24V152', '#e8b35a', 4) +
      fill(photo, linear(['#ffffff', '#ffe9f0'])) +
      clip(
        photo,
        pupil(name, 84, 228, 0.84) +
          (fault === 'moustache'
            ? `<g fill="#5a4a5c"><path d="M88 117Q76 106 64 120Q78 128 88 120Q98 128 112 120Q100 106 88 117z"/></g>`
            : ''),
      ) +
      line(photo, '#c9872a', 4) +
      words('花信谷出游票', 56, 22) +
      words(
        fault === 'yesterday' ? '昨天有效' : '今天有效',
        98,
        30,
        fault === 'yesterday' ? '#8a7fc8' : '#e0407a',
      ) +
      words('靠窗，可以唱歌', 134, 18, '#a9774a') +
      fill(heart(232, 150, 6), '#ff8fb0')
    );
  });

export function makeTickets() {
  const tickets: Record<string, Part> = {};
  for (const name of PUPILS) {
    tickets[`ticket-${name}-right`] = ticket(name);
    tickets[`ticket-${name}-moustache`] = ticket(name, 'moustache');
    tickets[`ticket-${name}-yesterday`] = ticket(name, 'yesterday');
  }
  return tickets;
}
