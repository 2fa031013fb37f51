import * as collections from './tools/collections.ts';
import * as consoleMirror from './tools/consoleMirror.ts';
import * as dates from './tools/dates.ts';
import * as http from './tools/http.ts';
import * as ids from './tools/ids.ts';
import * as numbers from './tools/numbers.ts';
import * as page from './tools/page.ts';
import { recordVideoTimeLimit } from './tools/recordVideoTimeLimit.ts';
import * as texts from './tools/texts.ts';

/** The SDK's own tools. The game has others, some of the same name. */
export const CVTools = {
  ...collections,
  ...consoleMirror,
  ...dates,
  ...http,
  ...ids,
  ...numbers,
  ...page,
  ...texts,
  recordVideoTimeLimit,
};
