import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { sdkGame } from '../../tests/sdkGame.ts';

beforeAll(() => void sdkGame.start());
afterEach(() => vi.unstubAllGlobals());

const declined = new DOMException('', 'AbortError');
const refused = new DOMException('', 'NotAllowedError');

test.each([
  { way: 'the menu of the device', navigator: menu(async () => {}), told: { code: 1 } },
  {
    way: 'a menu that she closes',
    navigator: menu(() => Promise.reject(declined)),
    told: { code: 0 },
  },
  {
    way: 'the clipboard',
    navigator: { clipboard: { writeText: async () => {} } },
    told: { code: 1, notice: '链接复制好啦，贴给朋友吧' },
  },
  {
    way: 'a clipboard that is locked',
    navigator: { clipboard: { writeText: () => Promise.reject(refused) } },
    told: { code: 0, notice: '这里还做不到哦' },
  },
  { way: 'no way at all', navigator: {}, told: { code: 0, notice: '这里还做不到哦' } },
])('a share by $way is told as it was: $told', async ({ navigator, told }) => {
  vi.stubGlobal('navigator', navigator);
  expect(sdkGame.ask('/c/openShare')).toEqual([]);
  await expect.poll(() => sdkGame.heard).toHaveLength(1);
  const { code, notice } = sdkGame.heard[0].data;
  expect({ code, notice }).toEqual({ notice: undefined, ...told });
});

test('a second tap waits for the same menu, a menu that is silent holds nobody back, and without a film there is nothing to share', async () => {
  const share = vi.fn(async () => {});
  vi.stubGlobal('navigator', menu(share));
  sdkGame.ask('/c/openShare');
  sdkGame.ask('/c/openShare');
  await expect.poll(() => sdkGame.heard).toHaveLength(2);
  expect(share).toHaveBeenCalledOnce();

  // Some menus never answer. She who touches the game again has left hers.
  vi.stubGlobal(
    'navigator',
    menu(() => new Promise(() => {})),
  );
  sdkGame.ask('/c/openShare');
  const comeBack = () => (dispatchEvent(new Event('pointerup')), sdkGame.heard);
  await expect.poll(comeBack).toHaveLength(1);
  expect(sdkGame.heard[0].data.code).toBe(0);

  sdkGame.ask('/c/shareGameVideo');
  await expect.poll(() => sdkGame.heard).toHaveLength(1);
  expect(sdkGame.heard[0].data).toMatchObject({ code: 0, notice: '这次没有录到小电影' });
});

test.each([
  { outcome: 'accepted', code: 1 },
  { outcome: 'dismissed', code: 0 },
])(
  'a place among the apps is offered once, and what the player says is told: $outcome',
  async (chosen) => {
    const offer = Object.assign(new Event('beforeinstallprompt', { cancelable: true }), {
      prompt: vi.fn(async () => {}),
      userChoice: Promise.resolve(chosen),
    });
    sdkGame.heard = [];
    dispatchEvent(offer);
    expect([offer.defaultPrevented, sdkGame.heard[0].data.state]).toEqual([true, 1]);
    for (const expected of [chosen.code, 0]) {
      sdkGame.ask('/c/installShortcut');
      const find = () => sdkGame.heard.find(({ cmd }) => cmd === '/c/installShortcutResult');
      await expect.poll(() => find()?.data.code).toBe(expected);
    }
    expect(offer.prompt).toHaveBeenCalledOnce();
  },
);

function menu(share: () => Promise<void>) {
  return { canShare: () => true, share };
}
