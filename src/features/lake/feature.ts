import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { newFairy, newRole } from '../../people/newcomers.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature, type PreviewContext } from '../../ui/feature.ts';
import { hasNews } from '../../ui/news/newsOf.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewRole: PreviewContext;
    PanelPreviewFairy: PreviewContext;
  }
}

const FROM_HOME = { backSceneName: 'PanelMain' } as const;

/** Where new heroines and fairies come from, and the books about them. */
export default feature({
  doors: {
    buttonGuardFairy: {
      opens: 'PanelNatalFairy',
      go: visitFairies,
      says: 'PanelMain.clickButtonFairy',
    },
    buttonMainRole: { opens: 'PanelNatalRoleNew', go: visitLake },
    buttonChangeRole: { opens: 'PanelRoleSelect' },
    buttonIllustrabook: {
      opens: 'PanelFairyIllustrateBook',
      go: () => enter.openWhite('PanelFairyIllustrateBook'),
    },
  },
  ways: {
    8: () => enter.warp('PanelRoleSelect'),
    9: () => enter.warp('PanelNatalRoleNew'),
    10: () => enter.warp('PanelNatalFairy', FROM_HOME),
  },
  previews: {
    PanelPreviewRole: {
      PANEL_NAME: '角色预告',
      opens: 'PanelNatalRoleNew',
      find() {
        const role = newRole();
        return role && { picture: role.preveiwPicture };
      },
      closesFirst: true,
      statisPoint: 62001,
    },
    PanelPreviewFairy: {
      PANEL_NAME: '精灵预告',
      opens: 'PanelNatalFairy',
      find() {
        const fairy = newFairy();
        return fairy && { picture: fairy.previewPicture };
      },
      go: ({ backSceneName }) => PanelWarpWithAnim.warp('PanelNatalFairy', { backSceneName }),
      closesFirst: true,
      statisPoint: 62002,
    },
  },
  conditions: {
    isCanOpenRolePreview: () => hasNews('PanelPreviewRole'),
    isCanOpenFairyPreview: () => hasNews('PanelPreviewFairy'),
  },
  popUps: {
    openRolePreview: { opens: 'PanelPreviewRole' },
    openFairyPreview: { opens: 'PanelPreviewFairy' },
  },
});

/** The news comes first. If there is none, the lake is open all the same. */
function visitLake() {
  if (hasNews('PanelPreviewRole')) enter.open('PanelPreviewRole');
  else enter.warp('PanelNatalRoleNew');
}

/** A player who has a fairy sees the news first. */
function visitFairies() {
  if (mgrFairy.getNatalFairy() && hasNews('PanelPreviewFairy'))
    enter.open('PanelPreviewFairy', FROM_HOME);
  else enter.warp('PanelNatalFairy', FROM_HOME);
}
