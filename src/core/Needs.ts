import type { TableName } from './db.ts';

/**
 * What the code of a folder asks of the content by name, in its `needs.ts`. The game does not load it: the
 * content build looks whether all of it is there.
 *
 * `map01/point1` is something inside: a node or material of a model, a clip or bone of a figure.
 * `part_db.modelId` is all that this column names, and `ui:garden` all that the layouts show.
 */
export interface Needs {
  models?: string;
  clips?: string;
  figures?: string;
  /** By their names or their ids. */
  sounds?: string;
  pictures?: string;
  files?: string;
  /** Rows by their keys: `1..4 101`. */
  rows?: Partial<Record<TableName, string>>;
  /** Tables of which one row is drawn by its number, from 1 to the last. */
  drawn?: TableName[];
  /** Lessons call a screen, or a thing of it, otherwise than code does. */
  otherNames?: Record<string, string>;
}
