import type { SoundName } from '../../../content/sounds/names.ts';
import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { Clock } from '../../engine/Clock.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Sound } from '../../engine/Sound.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrSound: typeof mgrSound;
  }
}

const MUSIC = 1;
const EFFECT = 2;

/** By its name in `content/sounds`, or by its id in `sound_db`, as other tables give it. */
export type AnySound = SoundName | number;

/**
 * All sounds of the game, by the ids of their table. One hears what the player has switched on, unless a
 * video or a film pauses the sound. Such a pause never touches the player's choice.
 */
export class mgrSound extends Manager {
  protected static override readonly recordKey = 'sound';
  protected static override saved = this.fresh();
  /** Names of those who have paused the sound, and not resumed it yet. */
  private static readonly pauseMusicRouters = new Set<string>();
  private static readonly pauseEffectRouters = new Set<string>();
  private static readonly lastPlayTimes = new Map<AnySound, number>();
  private static talk = '';

  /** 1 for on, 0 for off. */
  static override fresh() {
    return { musicVolume: 1, effectVolume: 1 };
  }

  static override loadRecord() {
    super.loadRecord();
    this.applyVolumes();
  }

  /** Music goes on until other music is wanted, however often one asks for it. */
  static play(soundId: AnySound, loop = false, onEnd?: () => void) {
    const row = findRow(soundId);
    if (!row) return Logger.error(`没有找到音乐id: ${soundId}配置`);
    if (row.type === MUSIC) Sound.music(row.fileName);
    else void Sound.play(row.fileName, { loop, onEnd });
  }

  /** @public */
  static playMusic(soundId: AnySound) {
    this.play(soundId);
  }

  static playSound(soundId: AnySound, loop = false) {
    this.play(soundId, loop);
  }

  /** Call it ahead for what takes a while, such as songs that the device makes itself. */
  static prepare(soundId: AnySound) {
    return Sound.load(this.getUrl(soundId));
  }

  /** Gives back the memory of a sound that will not be heard again soon. */
  static forget(soundId: AnySound) {
    GameFiles.free(this.getUrl(soundId));
  }

  /** Plays a voice. The one before it stops. */
  static async playTalk(soundId: AnySound) {
    if (this.talk) Sound.stop(this.talk);
    const talk = (this.talk = this.getUrl(soundId));
    // Another voice may have begun while the file of this one was under way.
    if ((await Sound.load(talk)) && talk === this.talk) void Sound.play(talk);
  }

  /** For sounds that would rattle if they were heard each time. The tag only says who asks. */
  static playSoundIfTimeout(soundId: AnySound, _tag: string, seconds: number) {
    const last = this.lastPlayTimes.get(soundId) ?? -Infinity;
    if (Clock.now < last + seconds) return;
    this.lastPlayTimes.set(soundId, Clock.now);
    this.play(soundId);
  }

  static getUrl(soundId: AnySound) {
    return findRow(soundId)?.fileName ?? '';
  }

  static stopAll() {
    this.stopBgm();
    this.stopSoundAll();
  }

  static stopBgm() {
    Sound.music();
  }

  static stopSound(soundId: AnySound) {
    const url = this.getUrl(soundId);
    if (url) Sound.stop(url);
  }

  static stopSoundAll() {
    Sound.stop();
  }

  static get musicEnabled() {
    return this.saved.musicVolume !== 0;
  }
  static set musicEnabled(isOn: boolean) {
    this.setMusicVomue(Number(isOn));
  }

  static get soundEnabled() {
    return this.saved.effectVolume !== 0;
  }
  static set soundEnabled(isOn: boolean) {
    this.setEffectVolume(Number(isOn));
  }

  /** @public */
  static getMusicVolmue() {
    return this.saved.musicVolume;
  }

  static setMusicVomue(volume: number) {
    this.choose({ musicVolume: volume });
  }

  /** @public */
  static getEffectVolume() {
    return this.saved.effectVolume;
  }

  static setEffectVolume(volume: number) {
    this.choose({ effectVolume: volume });
  }

  /** Silence until the same name resumes. */
  static pauseSound(router = 'wtf') {
    this.pauseMusic(router);
    this.pauseEffect(router);
  }

  static resumeSound(router = 'wtf') {
    this.resumeMusic(router);
    this.resumeEffect(router);
  }

  static pauseMusic(router = 'wtf') {
    this.pauseMusicRouters.add(router);
    this.applyVolumes();
  }

  static resumeMusic(router = 'wtf') {
    this.pauseMusicRouters.delete(router);
    this.applyVolumes();
  }

  static pauseEffect(router = 'wtf') {
    this.pauseEffectRouters.add(router);
    this.applyVolumes();
  }

  static resumeEffect(router = 'wtf') {
    this.pauseEffectRouters.delete(router);
    this.applyVolumes();
  }

  private static choose(volumes: Partial<typeof mgrSound.saved>) {
    Object.assign(this.saved, volumes);
    this.applyVolumes();
    this.saveRecord();
  }

  private static applyVolumes() {
    const { musicVolume, effectVolume } = this.saved;
    Sound.setVolumes(
      this.pauseMusicRouters.size ? 0 : musicVolume,
      this.pauseEffectRouters.size ? 0 : effectVolume,
    );
  }
}

function findRow(sound: AnySound) {
  const isNumber = typeof sound === 'number';
  const fileName = isNumber ? String(sound) : `res/sounds/${sound}.mp3`;
  const unlisted = { fileName, type: EFFECT };
  // The loading screen comes before the tables.
  if (!db._allDbs) return unlisted;
  if (isNumber) return db.get_sound_db(sound);
  // Not every effect has an id.
  return Object.values(db.get_sound_db_map()).find((row) => row.fileName === fileName) ?? unlisted;
}
