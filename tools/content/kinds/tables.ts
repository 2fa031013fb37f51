import type * as tables from '../../tables/pack.ts';
import type { Kind } from '../Kind.ts';

/** All rows of the game in one file. */
export const offer: Kind<typeof tables> = ({ packTables }) => ({
  'cfg/allCfgDb': () => ({ txt: packTables() }),
});
