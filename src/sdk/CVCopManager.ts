/*
 * Builds one set of values out of the built-in and the served ones, and hands it to the game as
 * JSON and to the SDK through `CVConfig`. `init` restores the testers' choices, publishes the
 * built-in values and then asks the server. An answer replaces `serverCop` and goes through
 * `processCop` again; a failed request leaves the values alone and is repeated later.
 * `theSdk.manager` has to be in place before any of this.
 */
import { addCheckerSection } from './addCheckerSection.ts';
import { copSection } from './copSection.ts';
import { credentials } from './credentials.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { CVTimer } from './CVTimer.ts';
import { CVTools } from './CVTools.ts';
import { parse, parseObject, readRecord, writeRecord } from './records.ts';
import { theSdk } from './theSdk.ts';

/** Values that the publisher tunes while the game is out: asks the server, and tells the game and the SDK. */
export class CVCopManager {
  /** What is built in. */
  localCop: Payload = {};
  /** What the server has said last. */
  serverCop: Payload = {};
  /** Both together, as the game gets them. */
  cop: Payload = {};
  /** Testers can see what players in a city, or with a template, get. Empty if they don't. */
  simulateCityId = '';
  simulateTemplateId = '';

  init() {
    // Read once for both setters: the first one writes the record back while the template id is
    // still empty, and the second restores it from this copy.
    const record = readRecord('CVCopManager');
    this.setSimulateCityId(String(record.simulateCityId ?? ''));
    this.setSimulateTemplateId(String(record.simulateTemplateId ?? ''));
    this.localCop = CVTools.jsonValToStr(CVConfig.getTable('t_sdk_cop_default_cop'));
    // Publishes the built-in values first, so there is something to work with while the request
    // runs or if it is skipped.
    this.processCop();
    this.requestServerCop();
    addCheckerSection(10, () => copSection(this));
  }

  /** The channel information waits for the first answer, but never for a second try. */
  requestServerCop(isRetry = false) {
    const address = CVConfig.getText('s_sdk_cop_addr');
    const gameId = CVConfig.getText('s_sdk_cop_game_id');
    // Returns before the flag is raised, so nothing waits for a request that is not made.
    if (!address || !gameId || gameId === '0') {
      CVSDK.console.log('禁用cop');
      return;
    }
    const { channelInfo, statisManager } = theSdk.manager;
    // Raised before the request starts, so that even an immediate answer finds a flag to remove.
    if (!isRetry) channelInfo.addPreparationFlag('cop');
    const release = () => {
      if (!isRetry) channelInfo.removePreparationFlag('cop');
    };

    CVTools.httpGet({
      url: this.urlOf(address, gameId),
      timeoutMillisecond: CVConfig.getNumber('i_net_timeout'),
      success: (text) => {
        const answer = parseObject(text);
        if (answer) statisManager.reportCopSuccess();
        else statisManager.reportCopFail('no JSON object');
        // A reply without a JSON object empties the served values, so the built-in ones are back
        // in force; it does not lead to a retry.
        this.serverCop = answer ?? {};
        this.processCop();
        // Needs `copInfo` from `processCop`, and comes before `release` so that the game has been
        // told when the channel information stops waiting.
        this.triggerCopInfoResult();
        release();
      },
      // `serverCop` stays as it was and the game gets no result command until a later try
      // succeeds.
      fail: (reason) => {
        CVSDK.console.warn('CVCopManager.requestServerCop http fail!', reason);
        release();
        statisManager.reportCopFail('timeout');
        CVTimer.callLater(CVConst.COP_RETRY_TIME_SEC, () => {
          const seconds = CVConst.COP_RETRY_TIME_SEC;
          CVSDK.console.log(`CVCopManager.requestServerCop 失败后，等待${seconds}秒重新请求cop`);
          // A retry that fails ends up here again, so asking goes on until there is a reply.
          this.requestServerCop(true);
        });
      },
    });
  }

  /** Lays the server's values over the built-in ones and tells everybody. */
  processCop() {
    // Null must not hide a built-in value: built-in `random_style` `1` with a served null stays
    // `1`. Zero, false and empty text do replace it.
    const served = Object.entries(this.serverCop).filter(([, value]) => isPresent(value));
    const typed = served.map(([key, value]) => [key, typedValue(key, value)]);
    this.cop = { ...this.localCop, ...Object.fromEntries(typed) };
    // Credentials are left out of what the game reads, while `CVConfig` below gets the full set.
    const told = Object.entries(this.cop).filter(([key]) => !credentials.has(key));
    // The three ids come last, so values of the same name from the server cannot replace them.
    theSdk.manager.channelInfo.copInfo = JSON.stringify({
      ...Object.fromEntries(told),
      cop_game_id: CVConfig.getText('s_sdk_cop_game_id') || 'unknown',
      cop_channel_id: CVConfig.getText('s_sdk_cop_channel_id') || 'unknown',
      cop_version: CVConfig.getText('s_sdk_cop_version') || 'unknown',
    });
    // Comes before the event, so that listeners asking `CVConfig` find the new values.
    CVConfig.updateValueByCop(this.cop);
    CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_ON_COP_CHANGED);
  }

  triggerCopInfoResult() {
    // Only a missing height takes the default; 0 is passed on as 0.
    const height = CVConfig.get('i_sdk_adv_reference_banner_height');
    const sdk = theSdk.manager;
    sdk.response(CVConst.CMD_COP_INFO_RESULT, {
      copInfo: sdk.channelInfo.copInfo,
      referenceBannerHeight: height ?? CVConst.DEFAULT_REFERANCE_BANNER_HEIGHT,
    });
  }

  setSimulateCityId(cityId: string) {
    this.simulateCityId = cityId === '0' ? '' : cityId;
    const city = `${cityId}_${CVConfig.getTable('t_sdk_cop_simulate_city_data')[cityId]}`;
    // Without a city this is an empty text, which makes `remember` remove the debug line.
    this.remember('cop', this.simulateCityId && `已开启COP调试模式，模拟城市：${city}`);
  }

  setSimulateTemplateId(templateId: string) {
    this.simulateTemplateId = templateId;
    this.remember('cop_templateId', templateId && `已开启COP调试模式，模板id：${templateId}`);
  }

  get(key: string, fallback?: unknown) {
    // The fallback serves for null and undefined; 0, false and an empty text are returned as they
    // are.
    return this.cop[key] ?? fallback;
  }

  getNumberValue(key: string, fallback?: unknown) {
    // Reads leading digits, so `80ms` gives 80 and `1;2` gives 1. The fallback covers a missing
    // key only; a value that cannot be read gives 0.
    return parseFloat(String(this.get(key, fallback))) || 0;
  }

  /** @public */
  getNumberValueInRange(key: string, fallback: unknown, low: number, high: number) {
    return CVTools.clampf(this.getNumberValue(key, fallback), low, high);
  }

  /** @public */
  getBooleanValue(key: string, fallback?: unknown) {
    // Both `1` and `'1'` are true, but `true` is not, as its text is `true`.
    return String(this.get(key, fallback)) === '1';
  }

  private remember(line: string, text: string) {
    const { simulateCityId, simulateTemplateId } = this;
    // Both ids are written on each call, since they share one record.
    writeRecord('CVCopManager', { simulateCityId, simulateTemplateId });
    const { moduleCheckerManager } = theSdk.manager;
    if (text) moduleCheckerManager.addDebugInfo(line, text);
    else moduleCheckerManager.removeDebugInfo(line);
  }

  private urlOf(address: string, gameId: string) {
    const channelId = parseInt(CVConfig.getText('s_sdk_cop_channel_id'));
    const version = parseInt(CVConfig.getText('s_sdk_cop_version'));
    const { _sdkUserId } = theSdk.manager.channelInfo;
    // The server takes nothing else for a player.
    const uid = /^\w+$/.test(_sdkUserId) ? _sdkUserId : '';
    // `parseInt` drops leading zeros and whatever follows the digits, so `007` is sent as 7.
    const url = `${address}?gameid=${parseInt(gameId)}&qudao=${channelId}&version=${version}&uid=${uid}`;

    const city = this.simulateCityId;
    const template = this.simulateTemplateId;
    if (!city && !template) return url;
    CVSDK.console.warn('使用debug模式cop地址');
    // `/getdata/?gameid=1` becomes `/getdatadebug?gameid=1`; the slash is replaced along with the
    // name. An empty city or template adds nothing.
    return [
      url.replace('getdata/', 'getdatadebug'),
      city && `&carrierid=0&zoneid=${encodeURIComponent(city)}`,
      template && `&templateId=${encodeURIComponent(template)}`,
    ].join('');
  }
}

function isPresent(value: unknown) {
  return value !== null && value !== undefined;
}

/** The first letter of a key tells what its value is. */
function typedValue(key: string, value: unknown) {
  // `'80ms'` becomes 80, and `'white'` is kept as text because it does not start with a number.
  if (key.startsWith('i_')) {
    const number = parseFloat(String(value));
    return Number.isNaN(number) ? value : number;
  }
  // A table that arrived as real JSON needs no parsing; only its text form is parsed below.
  if (!key.startsWith('t_') || typeof value === 'object') return value;
  const table = parse(String(value));
  if (table === undefined) CVSDK.console.log('processCop error --key:', key, ' val:', value);
  // Text that cannot be parsed becomes an empty text, which `CVConfig.getTable` and `getList` then
  // read as empty.
  return table ?? '';
}
