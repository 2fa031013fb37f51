import { CVConfig } from './CVConfig.ts';
import { readToday, writeToday } from './today.ts';

const OWNER = 'pocketMoney';

/** Nobody pays in the simulated channel, so its till gives each player a little a day. All in fen, as prices are. */
export const pocketMoney = {
  /** What a player must know before she buys. Nothing where there is no limit. */
  get notice() {
    const yuan = CVConfig.getNumber('i_sdk_demo_pay_daily_limit');
    return yuan
      ? `现在是试玩：不花真钱，每天有${yuan}元零花钱`
      : '现在是试玩：点一点就归你，不花真钱';
  },

  canPay(price: number) {
    const limit = 100 * CVConfig.getNumber('i_sdk_demo_pay_daily_limit');
    return !limit || spentToday() + price <= limit;
  },

  pay(price: number) {
    writeToday(OWNER, { spent: spentToday() + price });
  },
};

function spentToday() {
  return Number(readToday(OWNER).spent) || 0;
}
