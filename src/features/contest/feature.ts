import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';
import { withName } from '../../ui/settings/withName.ts';
import { mgrCollectRank } from './mgrCollectRank.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';
import { mgrSpriteRank } from './mgrSpriteRank.ts';

/** The weekly paper, whose readers choose the best dressed, and the lists of the best. */
export default feature({
  managers: [mgrSpriteRank, mgrLikeRank, mgrCollectRank],
  doors: {
    buttonVote: { opens: 'PanelWeeklyCompetition' },
    // The player needs a name to stand in a list.
    buttonRank: { opens: 'PanelRank', go: () => withName(() => enter.warp('PanelRank')) },
  },
  ways: { 6: () => enter.warp('PanelWeeklyCompetition') },
});
