import { cConfig, type ConfigKey } from './cConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { clone } from './tools/collections.ts';

/** The SDK's settings. The publisher's server may change them, so ask when you need one. */
export class CVConfig {
  private static currConfig?: Payload;

  static getConfig(): Readonly<Payload> {
    return (this.currConfig ??= clone(cConfig));
  }

  static get(key: ConfigKey) {
    return this.getConfig()[key];
  }

  /** The built-in number, if the server has sent something else. */
  static getNumber(key: ConfigKey & `${'i' | 't'}_${string}`): number {
    const value = this.get(key);
    return Number.isFinite(value) ? (value as number) : Number(cConfig[key]);
  }

  static getText(key: ConfigKey & `s_${string}`): string {
    const value = this.get(key);
    return typeof value === 'object' ? '' : String(value ?? '');
  }

  static isOn(key: ConfigKey & `i_${string}`): boolean {
    return Boolean(this.get(key));
  }

  /** Empty if it is something else. What it holds may come from the server: check before use. */
  static getTable(key: ConfigKey & `${'s' | 't'}_${string}`): Payload {
    const value = this.get(key);
    return typeof value === 'object' && value !== null ? (value as Payload) : {};
  }

  static getList(key: ConfigKey & `t_${string}`): unknown[] {
    const value = this.get(key);
    return Array.isArray(value) ? value : [];
  }

  /** Lays the server's values over the built-in ones. What it no longer sends is as it was. */
  static updateValueByCop(cop: Payload) {
    this.getConfig();
    const config = clone(cConfig);
    for (const [key, value] of Object.entries(cop)) {
      if (value !== null && value !== undefined) config[key] = value === 'nil' ? '' : value;
    }
    this.currConfig = config;
    this.followDebugMode();
  }

  /** The testers' choice. It outlives what the server sends, unless that names a mode too. */
  static setDebugMode(mode: number) {
    cConfig['i_sdk_debug_mode'] = mode;
    this.currConfig = { ...this.getConfig(), i_sdk_debug_mode: mode };
    this.followDebugMode();
  }

  private static followDebugMode() {
    const mode = this.getNumber('i_sdk_debug_mode');
    CVConst.B_INNER_DEBUG = mode >= CVConst.CONSOLE_OUTPUT_LEVEL_INNER_DEBUG;
  }
}
