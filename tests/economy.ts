import { vi } from 'vitest';
import { CfgLoader } from '../src/core/CfgLoader.ts';
import { tables } from '../src/core/db.ts';
import { FileRecord } from '../src/core/FileRecord.ts';
import { Logger } from '../src/core/Logger.ts';
import { Timer } from '../src/core/Timer.ts';
import { BaseFacade } from '../src/economy/BaseFacade.ts';
import { Clock } from '../src/engine/Clock.ts';
import { Loop } from '../src/engine/Loop.ts';

/** A Monday in May, at eleven. */
export const MONDAY = new Date(2024, 4, 6, 11).getTime() / 1000;

const noRows = Object.fromEntries(Object.keys(tables).map((name) => [name, {}]));

/** The player's economy, with only the rows that a test needs. Time moves when the test says so. */
export const economy = {
  /** A new player opens the game. */
  begin(rows: Record<string, object>, time = MONDAY) {
    for (const output of ['log', 'warn', 'error'] as const) {
      vi.spyOn(Logger, output).mockImplementation(() => {});
    }
    CfgLoader.initCfg({ ...noRows, ...rows });
    economy.travelTo(time);
    localStorage.clear();
    FileRecord.init();
    BaseFacade.loadAllMgr();
  },

  /** Closes the game and opens it again: only what was saved is left. */
  restart() {
    window.dispatchEvent(new Event('pagehide'));
    FileRecord.init();
    BaseFacade.loadAllMgr();
  },

  wait(seconds: number) {
    Loop.step(seconds);
  },

  /** Forth or back: players set their clocks as they like. */
  travelTo(time: number) {
    Clock.wind(time);
    Timer.updateTime();
  },
};
