import { FileRecord } from '../../core/FileRecord.ts';

/** Heroines come to the lake, and fairies to the flower. */
type Place = 'lake' | 'flower';
type Guests = Partial<Record<Place, number>>;

/** The player has paid to see her, and would have to pay again. */
export const GOODBYE = '要和她说再见吗？下次得重新找她哦';

/**
 * Who has come to a test that is paid for. She waits there until the player has answered her, also if
 * the game was closed before one could see who it is.
 */
export const guests = {
  at: (place: Place) => FileRecord.getData<Guests>('guests')?.[place] ?? 0,

  welcome(place: Place, id: number) {
    FileRecord.setData('guests', { ...FileRecord.getData<Guests>('guests'), [place]: id });
  },

  sayGoodbye(place: Place) {
    if (guests.at(place)) guests.welcome(place, 0);
  },
};
