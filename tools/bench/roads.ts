import type { Page } from 'playwright';

const MIDDLE = [288, 700] as const;
const CURTAINS = 5;

const wait = (page: Page, condition: string) =>
  page.waitForFunction(condition, undefined, { timeout: 300_000 });

const opens = (page: Page, panel: string) =>
  wait(
    page,
    `game.Director.findPanelByName('${panel}')?.isLoaded && !game.Director.getLayer(${CURTAINS}).top`,
  );

/** Her finger waits where she will tap. */
export async function toFirstTap(page: Page) {
  await page.mouse.move(...MIDDLE);
  await wait(page, `window.game?.Director.findPanelByName('PanelLoading')?.buttonBg?.visible`);
}

/** A new player taps as soon as she may, and can say who she wants to be. */
export async function tapAndSee(page: Page) {
  // Without waiting for the answer to the first half, which is no time of the game's.
  await Promise.all([page.mouse.down(), page.mouse.up()]);
  await opens(page, 'PanelRoleSelect');
  const cards = `game.Director.findPanelByName('PanelRoleSelect').cards`;
  await wait(page, `${cards}.some(({ alpha }) => alpha > 0.3)`);
}

export async function toFirstScreen(page: Page) {
  await toFirstTap(page);
  await tapAndSee(page);
}

/** The player says yes to the girl who is offered to her, and needs no lessons. */
export async function toHome(page: Page) {
  await toFirstScreen(page);
  await choose(page);
}

/** From the first choice to home. */
export async function choose(page: Page) {
  await page.evaluate(
    `import('/src/ui/lessons/mgrGuide.ts').then(({ mgrGuide }) => mgrGuide.endGuide())`,
  );
  await wait(page, `game.Director.findPanelByName('PanelRoleSelect').buttonOk.scaleX === 1`);
  const { x, y } = await page.evaluate<{ x: number; y: number }>(
    `game.Stage.toPage(game.Director.findPanelByName('PanelRoleSelect').buttonOk.localToGlobal())`,
  );
  await page.mouse.click(x, y);
  await opens(page, 'PanelMain');
}

/** Calls a function of a file beside this one in the page. */
export const run = <Result>(page: Page, file: string, name: string) =>
  page.evaluate<Result>(`import('/tools/bench/${file}.ts').then((file) => file.${name}())`);

/** All layers are there, and she is dressed. */
export async function toTryout(page: Page) {
  await wait(page, 'window.game');
}
