import { expect, test } from 'vitest';
import type { CheckRun } from '../src/features/checks/CheckRun.ts';
import type { CustomTicketBoard } from '../src/features/checks/CustomTicketBoard.ts';
import type { mgrTermBeginCheck } from '../src/features/checks/mgrTermBeginCheck.ts';
import type { mgrTravelCheck } from '../src/features/checks/mgrTravelCheck.ts';
import type { mgrSchool } from '../src/people/pupil/mgrSchool.ts';
import type { PanelBase } from '../src/ui/PanelBase.ts';
import { Player } from './Player.ts';
import { bag, learned, resident } from './resident.ts';

const LOBBY = 'PanelCheckMain';
const SCHOOL = 'PanelTermBeginCheck';
const BUS = 'PanelTravelCheckMain';
const [GOLD, TICKET] = [2, 4000];
const LESSONS = [1600, 1601, 1602];
const CONSOLATION = 420;
const RIGHT_TICKET = 1;
const JOURNEY_CLOTHES = [11191, 11192, 11193, 11194, 11195, 11196];
const ROUNDS = 100;
/** Seconds of play after which a round counts as stuck. */
const PATIENCE = 60;

/** What can be tapped on each screen. The first one is never wrong. */
const BUTTONS: Record<string, string[]> = {
  [LOBBY]: ['buttonLeft', 'buttonRight'],
  [SCHOOL]: ['buttonStart'],
  [BUS]: ['buttonStart'],
  PanelTermBeginCheckerSelect: ['buttonSelect'],
  PanelTravelCheckerSelect: ['buttonSelect'],
  PanelTermBeginItemOption: ['buttonOption1', 'buttonOption2'],
  PanelTravelCheckItemOption: ['buttonOption1', 'buttonOption2'],
  PanelTermBeginRecheckDialog: ['buttonGoOn', 'buttonLetGo'],
  PanelTravelCheckRecheckDialog: ['buttonGoOn', 'buttonLetGo'],
  PanelTermBeginUnlockStudentDialog: ['buttonAd', 'buttonLetItGo'],
  PanelTravelCheckUnlockStudentDialog: ['buttonAd', 'buttonLetItGo'],
  PanelTravelCheckCarryOtherDialog: ['buttonAgree', 'buttonDisagree'],
  PanelTermCheckSettlement: ['buttonRaise', 'buttonPunish'],
  PanelTravelCheckSettlement: ['buttonRaise', 'buttonPunish'],
  PanelTermCheckReward: ['buttonGiveUP', 'buttonAd'],
  PanelTravelCheckReward: ['buttonGiveUP', 'buttonAd'],
  PanelNatalNewRoleSix: ['buttonBack'],
  PanelPartGotDialog: ['buttonOk'],
};

interface Room extends PanelBase {
  run?: CheckRun;
  comTicket?: CustomTicketBoard;
}

const roomOf = (player: Player, name: string) => player.find<Room & { run: CheckRun }>(name);
const topOf = ({ game }: Player) =>
  game.Director.layers2D.flatMap(({ panels }) => panels).findLast((panel) => !panel.isClosing);

/** A player who has helped before. `ads` are the videos that there are. */
async function comeHome(ads: string[] = [], items: Record<number, number> = { [TICKET]: 1 }) {
  const save = { ...resident, mgrGuide: learned(...LESSONS), items_data: bag(items) };
  const player = await Player.comeHome(save);
  player.offerVideos(...ads);
  return player;
}

/** Makes a pupil the checker, by her place in the picker. */
async function callChecker(player: Player, room: string, place: number) {
  await player.until(() => player.see(room, 'CC_buttonStart').visible, 'nobody may begin');
  await player.tap(room, 'CC_buttonStart');
  await player.until(() => topOf(player)?.name.endsWith('CheckerSelect'));
  const picker = topOf(player)?.name ?? '';
  await player.opens(picker);
  await player.tap(player.cell(picker, 'CC_listRoles', place));
  await player.tapTwice(picker, 'CC_buttonSelect');
  await player.until(() => roomOf(player, room).run.checker);
}

/** Taps, always twice, until all three are checked: on what is right, as far as the player can know. */
async function checkAll(player: Player, room: string) {
  const { run, comTicket } = roomOf(player, room);
  for (; run.students.length; await player.wait(0.5)) {
    const { current } = run;
    const top = topOf(player);
    if (top?.name !== room) {
      const options = (top && Reflect.get(top, 'options')) as number[] | undefined;
      const isRight = (id: number) => id % 10 === 1;
      const button = options
        ? `buttonOption${options.findIndex(isRight) + 1}`
        : BUTTONS[top?.name ?? ''][0];
      await player.tapTwice(top?.name ?? '', `CC_${button}`);
    } else if (!current) {
      await player.tapTwice(run.students[0]);
    } else if (current.view.buttonCheckGo.visible) {
      await player.tapTwice(current.view.buttonCheckGo);
    } else if (comTicket?.buttonTicketPass.visible && comTicket.visible) {
      const record = player.manager<typeof mgrTravelCheck>('mgrTravelCheck');
      const { ticketState } = record.getStudentState(current.studentId);
      const isRight = ticketState === RIGHT_TICKET;
      await player.tapTwice(room, `CC_buttonTicket${isRight ? 'Pass' : 'Unpass'}`);
    }
  }
}

/** Gives how much gold that was. */
async function takeGold(player: Player, settlement: string, reward: string) {
  const before = player.amountOf(GOLD);
  await player.opens(settlement);
  await player.tapTwice(settlement, 'CC_buttonRaise');
  await player.opens(reward);
  await player.tapTwice(reward, 'CC_buttonGiveUP');
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.opens(LOBBY);
  return player.amountOf(GOLD) - before;
}

test('three children are checked, all that they hide is in the book, and the player is paid once', async () => {
  const player = await comeHome();
  await player.show(LOBBY);
  await player.tapTwice(LOBBY, 'CC_buttonLeft');
  await player.opens(SCHOOL);
  await callChecker(player, SCHOOL, 0);
  const { students, results } = roomOf(player, SCHOOL).run;
  const book = player.manager<typeof mgrTermBeginCheck>('mgrTermBeginCheck');
  // Two of them may hide the same.
  const hidden = students.map(({ studentId }) => book.getStudentState(studentId).itemId);
  await checkAll(player, SCHOOL);
  const gold = await takeGold(player, 'PanelTermCheckSettlement', 'PanelTermCheckReward');
  expect([results, gold]).toEqual([[true, true, true], CONSOLATION]);
  expect(hidden.filter((id) => !book.isItemChecked(id))).toEqual([]);
  expect(player.errors).toEqual([]);
});

test('a video opens the way to the bus for ever, and who looks well gets three ticks', async () => {
  const player = await comeHome([], {});
  await player.show(LOBBY);
  await player.tapTwice(LOBBY, 'CC_buttonRight');
  await player.opens(BUS);
  expect(player.amountOf(TICKET)).toBe(1);
  await callChecker(player, BUS, 3);
  await checkAll(player, BUS);
  await player.opens('PanelTravelCheckSettlement');
  const ticks = [1, 2, 3].map((place) => player.see(BUS, `CC_progressGou${place}`).visible);
  expect(ticks).toEqual([true, true, true]);
  const gold = await takeGold(player, 'PanelTravelCheckSettlement', 'PanelTravelCheckReward');
  expect([gold, player.amountOf(TICKET)]).toEqual([CONSOLATION, 1]);
  expect(player.errors).toEqual([]);
});

test('who has all clothes of the journey takes her gold, and is offered no video for the same', async () => {
  const all = Object.fromEntries(JOURNEY_CLOTHES.map((id) => [id, 1]));
  const player = await comeHome([], { [GOLD]: 0, ...all });
  await player.show('PanelTravelCheckReward', { endCallback: () => {} });
  expect(player.see('PanelTravelCheckReward', 'CC_buttonAd').visible).toBe(false);
  await player.tapTwice('PanelTravelCheckReward', 'CC_buttonGiveUP');
  await player.opens('PanelPartGotDialog');
  expect(player.amountOf(GOLD)).toBe(CONSOLATION);
  expect(player.errors).toEqual([]);
});

test('whom a video calls is checked, wherever she stands by then; who leaves in the middle is asked', async () => {
  const player = await comeHome(['term_begin_unlock_student']);
  await player.show(SCHOOL, { roleIds: [1, 2, 5] });
  await callChecker(player, SCHOOL, 2);
  const { run } = roomOf(player, SCHOOL);
  const locked = run.students.find(({ studentId }) => studentId === 5);
  await player.tapTwice(locked ?? { x: 0, y: 0 });
  await player.until(() => run.current === locked, 'she is not checked');
  expect(player.manager<typeof mgrSchool>('mgrSchool').isRoleUnlocked(5)).toBe(true);
  await player.tap(SCHOOL, 'CC_buttonBack');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(LOBBY);
  expect(player.errors).toEqual([]);
});

test('where there is nobody to check, the player hears so and is back at the gate', async () => {
  const player = await comeHome();
  await player.show(SCHOOL, { roleIds: [1, 0, 0] });
  await player.opens(LOBBY);
});

test(`${ROUNDS} rounds come to an end, whatever luck and the player do`, async () => {
  const player = await comeHome(['term_begin_unlock_student', 'travel_check_unlock_student']);
  await player.show(LOBBY);
  for (let round = 1; round <= ROUNDS; round++) {
    const luck = luckOf(round);
    player.game.Clock.random = luck;
    const end = player.game.Clock.now + 3 * PATIENCE;
    const seen = new Set<string>();
    while (!seen.has('PanelPartGotDialog') || topOf(player)?.name !== LOBBY) {
      const { name = '' } = topOf(player) ?? {};
      seen.add(name);
      if (player.game.Clock.now > end) throw new Error(`round ${round} hangs at ${name}`);
      tapAnything(topOf(player) as Room, luck);
      await player.hurry(0.5);
    }
  }
  expect(player.errors).toEqual([]);
});

/** The same for the same round, and never 0. */
function luckOf(round: number) {
  let state = round * 7919;
  return () => (state = (state * 16807) % 2147483647) / 2147483647;
}

function tapAnything(screen: Room | undefined, luck: () => number) {
  const pick = <Item>(items: readonly Item[] = []) => items[Math.floor(luck() * items.length)];
  const tap = (node: object | undefined, button?: string) => {
    const handler = node && button && Reflect.get(node, `on_click_${button}`);
    if (handler) (handler as () => void).call(node);
  };
  tap(screen, pick(BUTTONS[screen?.name ?? '']));
  const student = pick(screen?.run?.students);
  if (student) screen?.run?.tap(student);
  tap(screen?.run?.current?.view, 'buttonCheckGo');
  tap(screen?.comTicket, pick(['buttonTicketPass', 'buttonTicketUnpass']));
}
