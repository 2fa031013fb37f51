import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomMusicCourseSongItem } from './CustomMusicCourseSongItem.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSongSelect: {
      selectSongCallback(songId: number): void;
      /** The player would rather leave. */
      exitCallback(): void;
    };
  }
}

const LESSON = 1700;
const VIDEO = 'course_music_unlock_song';

/** The player chooses what the pupils sing today. Songs that are still locked cost a video, once. */
export class PanelSongSelect extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_listSongs: List,
}) {
  static override readonly sourceName = 'ui://course/PanelSongSelect';
  override readonly PANEL_NAME = '音乐课歌曲选择';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelSongSelect'];
  private songIds: number[] = [];
  private readonly showStatisedMap = new Set<number>();

  override buildUi() {
    const ids = Object.keys(db.get_course_music_song_db_map()).map(Number);
    this.songIds = ids.filter((id) => mgrSchool.isMusicSongUnlcoked(id) || this.isAd(id));
    this.refresh();
    Global.registerListeners(this, { ADV_SHOW_SUC: this.refresh });
    mgrGuide.startLesson(LESSON);
  }

  on_click_buttonClose() {
    this.context.exitCallback();
  }

  private refresh() {
    this.listSongs.fill(this.songIds, {
      draw: (cell: CustomMusicCourseSongItem, songId, index) => {
        const isLocked = !mgrSchool.isMusicSongUnlcoked(songId);
        cell.fillData(songId, this.isAd(songId), isLocked);
        mgrGuide.registerGuideNode(`PanelSongSelect.song${index + 1}`, cell.buttonGo);
      },
      tap: (songId, index) => {
        mgrGuide.sendGuideMsg(`PanelSongSelect.clickSong${index + 1}`);
        this.onClickSong(songId);
      },
    });
  }

  private isAd(songId: number) {
    if (mgrSchool.isMusicSongUnlcoked(songId) || !mgrAdv.checkActive(VIDEO)) return false;
    if (!this.showStatisedMap.has(songId)) mgrAdv.statisVideoShow(VIDEO);
    this.showStatisedMap.add(songId);
    return true;
  }

  private onClickSong(songId: number) {
    if (mgrSchool.isMusicSongUnlcoked(songId)) this.select(songId);
    else mgrAdv.watch(VIDEO, { songId }, () => this.unlock(songId));
  }

  private unlock(songId: number) {
    const { unlockNeedItemId = 0 } = db.get_course_music_song_db(songId) ?? {};
    BaseFacade.mItem.addItem(unlockNeedItemId, 1, '广告解锁歌曲');
    this.select(songId);
  }

  private select(songId: number) {
    this.closeWith(() => this.context.selectSongCallback(songId));
  }
}
