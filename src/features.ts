import { registerClass, type Class } from './core/requireModule.ts';

/**
 * All that has a file of its own in a feature's folder and is found by its name: panels, views, widgets
 * and managers. There is no list to keep, and nobody imports this but the start.
 */
const files = import.meta.glob<Record<string, Class>>(
  [
    './*/{Panel,View,Custom,Debug,Editor,mgr}*.ts',
    './*/{BaseFacade,Director,GameStatistics}.ts',
    '!./**/*.test.ts',
  ],
  { eager: true },
);

for (const path in files) {
  const name = path.slice(path.lastIndexOf('/') + 1, -'.ts'.length);
  const found = files[path][name];
  if (found) registerClass(name, found);
}
