import type * as sounds from '../../../content/sounds/index.ts';
import { SONGS } from '../../../content/sounds/songs/scores.ts';
import { Fault, type Kind } from '../Kind.ts';
import { complaints } from '../music/complaints.ts';

/** No file holds the songs, so this is where their scores are read. */
export const offer: Kind<typeof sounds> = ({ sounds }) => ({
  'sounds/sounds': () => {
    const faults = SONGS.flatMap((song) => complaints(song).map((text) => `${song.title} ${text}`));
    if (faults.length) throw new Fault(faults.join('\n'));
    return { json: JSON.stringify(sounds) };
  },
});
