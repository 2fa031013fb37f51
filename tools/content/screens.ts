import { written } from './pretendPage.ts';
import { readFileSync } from 'node:fs';
import { Texture, type Container } from 'pixi.js';
import { globSync } from 'tinyglobby';
import { Stage } from '../../src/engine/Stage.ts';
import { addLayout } from '../../src/uikit/layout/layouts.ts';
import { UiPackage } from '../../src/uikit/layout/UiPackage.ts';
import { addSheet, pictures } from '../../src/uikit/pictures.ts';
import { problems } from '../../src/uikit/problems.ts';
import { joinPackage, packageNames } from './packages.ts';
import type { Workshop } from './Workshop.ts';

/** What one sees of some screens. */
export interface View {
  pictures: string[];
  /** By the fonts in which they are written. */
  letters: Record<string, string>;
}

/** Has all layouts ready to be built here as the game builds them. */
export async function openScreens(workshop: Workshop) {
  const runners = { prerender: { add() {} } };
  Object.assign(Stage, { pixi: { resolution: 1, runners } });
  for (const name of packageNames()) {
    const { layouts, sheets } = await joinPackage(name, workshop);
    for (const component in layouts) addLayout(`${name}/${component}`, layouts[component]);
    sheets.forEach(addSheet);
  }
}

/** Builds every component once, and says what is wrong with it. */
export function checkScreens(): string[] {
  const quiet = console.error;
  console.error = () => {};
  for (const file of globSync('content/ui/*/*.xml')) {
    const [, address] = /content\/ui\/(.+)\.xml/.exec(file) ?? [];
    UiPackage.create(`ui://${address}`);
  }
  const faults = problems.map((problem) => `content/ui/${problem}`);
  faults.push(...missingNodes(), ...missingDoors());
  console.error = quiet;
  return faults;
}

/** Code looks up nodes by name: `CC_buttonClose: ScaleButton`. */
function missingNodes(): string[] {
  return globSync('src/**/!(*.test).ts').flatMap((file) => {
    const code = readFileSync(file, 'utf8');
    const [, address] = /sourceName = '(ui:\/\/[^']+)'/.exec(code) ?? [];
    if (!address) return [];
    const screen = UiPackage.create(address);
    if (!screen) return [`${file} there is no ${address}`];
    const wanted = [...code.matchAll(/^\s+(cc_\w+): /gim)];
    return wanted
      .filter(([, name]) => !screen.getChildByLabel(name, true))
      .map(({ 1: name, index }) => {
        const line = code.slice(0, index).split('\n').length + 1;
        return `${file}:${line} ${address} has no node ${name}`;
      });
  });
}

/** Each feature names its buttons of home: `buttonGarden` is `CC_buttonGarden` there. */
function missingDoors(): string[] {
  const home = UiPackage.create('ui://main/PanelMain');
  return globSync('src/features/*/feature.ts').flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/\b(button\w+): \{/g)]
      .filter(([, button]) => !home?.getChildByLabel(`CC_${button}`, true))
      .map(([, button]) => `${file} there is no CC_${button} in content/ui/main/PanelMain.xml`),
  );
}

/** The pictures and letters of some screens as they open. */
export function look(addresses: string[]): View {
  written.clear();
  const seen = new Set<Texture>();
  const visit = (node: Container) => {
    if (!node.visible) return;
    if ('texture' in node && node.texture instanceof Texture) seen.add(node.texture);
    node.children.forEach(visit);
  };
  for (const address of addresses) visit(UiPackage.create(address) as Container);
  return {
    pictures: [...pictures].filter(([, texture]) => seen.has(texture)).map(([name]) => name),
    letters: Object.fromEntries(
      [...written].map(([font, letters]) => [font, [...letters].join('')]),
    ),
  };
}
