import { db, type Row } from '../../core/db.ts';
import { mgrStory, RoleType } from '../../people/story/mgrStory.ts';
import type { Model } from '../../render/Model.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Story } from '../../ui/Story.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import type { Label } from '../../uikit/Label.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import type { Clearing } from './Clearing.ts';
import { hostOf } from './findDate.ts';

/** Pixels of the pictures between the words. */
const PICTURE = 30;
/** Seconds for which a line stays at least, and for each of its letters: children read slowly. */
const SHORTEST = 2;
const LETTER = 0.17;
/** Seconds after which the neighbour need not have come to the end. */
const LATE = 8;

/** Both fill the picture, with room for their words above. The camera looks at them from each side. */
const ARRIVAL: View = { fov: 60, distance: 3.1, rotation: [-3, 0, 0], offset: [0, 0.8, 0] };
const GLANCES: View[] = [
  { distance: 2.5, rotation: [-3, 4, 0], offset: [0, 0.93, 0], speed: 0.025 },
  { rotation: [-3, -4, 0] },
];
const TALK: View = { rotation: [-3, 0, 0] };

/** The gestures with which both take the verdict. */
const PRAISE = { heroine: 'shengli_shengli01', host: 'pbn_manyi' };
const REGRET = { heroine: 'shibai_shibai01', host: 'pbn_bumanyi' };
const INVITING = 'pbn_yaoqing';

interface Screen extends PanelBase3D {
  readonly compLeftDialog: UiNode;
  readonly labelLeftMovie: Label;
  readonly compRightDialog: UiNode;
  readonly labelRightMovie: Label;
}

/** What the neighbour says about the heroine's clothes. The talk goes on by itself, or with a tap. */
export class Verdict {
  private readonly host: Model;
  private readonly story: Story;
  private readOn = () => {};

  constructor(
    private readonly screen: Screen,
    private readonly clearing: Clearing,
    private readonly date: Row<'date_db'>,
    private readonly isPraise: boolean,
  ) {
    this.host = clearing.receive(hostOf(date).modelId, date.npcScale);
    this.story = new Story(screen);
    screen.cameraFollow.jumpTo(ARRIVAL);
    UiHelper.registerTouchEvent(clearing.place, ({ bClick }) => bClick && this.readOn());
  }

  async tell() {
    const { story, screen, date, isPraise } = this;
    const storyId = isPraise ? date.stage3RightStoryId : date.stage3WrongStoryId;
    await story.tell(async () => {
      for (const glance of GLANCES) {
        screen.cameraFollow.glideTo(glance);
        await story.wait(1);
      }
      screen.cameraFollow.glideTo(TALK);
      for (const movieId of mgrStory.getAllMovieIdsByStoryId(storyId)) await this.say(movieId);
      this.showSpeech();
      await story.until(LATE, (done) => this.part(done));
    });
  }

  private async say(movieId: number) {
    const line = db.get_movie_db(movieId);
    if (!line) return;
    const { screen, clearing, host, isPraise } = this;
    const mood = isPraise ? PRAISE : REGRET;
    const isHers = line.roleType === RoleType.role;
    const label = isHers ? screen.labelLeftMovie : screen.labelRightMovie;
    label.text = mgrStory.parseContent(line.content, PICTURE, PICTURE);
    this.showSpeech(isHers ? screen.compLeftDialog : screen.compRightDialog);
    if (line.sfxSoundId) mgrSound.play(line.sfxSoundId);
    if (isHers) clearing.heroine.playAnimation(mood.heroine);
    else host.playAnim(mood.host, 0.1, true);
    const seconds = Math.max(SHORTEST, LETTER * line.content.length);
    await this.story.until(seconds, (done) => (this.readOn = done));
  }

  /** The words of one of both, or of nobody: they never speak at once. */
  private showSpeech(speech?: UiNode) {
    const { compLeftDialog, compRightDialog } = this.screen;
    for (const node of [compLeftDialog, compRightDialog]) {
      if (node !== speech) void motions.vanish(node);
    }
    if (!speech) return;
    speech.visible = true;
    void motions.pop(speech);
  }

  private part(done: () => void) {
    if (this.isPraise) this.host.act(INVITING, 0.1, done);
    else this.clearing.sayGoodbye(this.host, done);
  }
}
