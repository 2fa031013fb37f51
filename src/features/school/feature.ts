/*
 * Registers the school with the UI as a door button, a numbered way that carries a class id, and a
 * preview panel that can also pop up while it has news. The door's `go` opens the preview first,
 * and the preview's `go` warps on to the school with the newest lesson's id.
 */
import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature, type PreviewContext } from '../../ui/feature.ts';
import { hasNews } from '../../ui/news/newsOf.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewCourse: PreviewContext;
  }
}

/** The heroine teaches the children of the valley. */
export default feature({
  doors: {
    buttonCourse: { opens: 'PanelSchool', go: () => enter.open('PanelPreviewCourse'), way: 16 },
  },
  ways: { 16: (classId) => enter.warp('PanelSchool', { classId }) },
  previews: {
    PanelPreviewCourse: {
      PANEL_NAME: '课堂预告',
      opens: 'PanelSchool',
      find() {
        const lesson = newest();
        return lesson && { picture: lesson.previewTexture, soundId: lesson.previewSoundId };
      },
      // Looks the lesson up again at the moment of going; without one the school gets an undefined
      // `classId`.
      go: () => PanelWarpWithAnim.warp('PanelSchool', { classId: newest()?.id }),
      closesFirst: true,
      statisPoint: 62003,
    },
  },
  conditions: { isCanOpenCoursePreview: () => hasNews('PanelPreviewCourse') },
  popUps: { openCoursePreview: { opens: 'PanelPreviewCourse' } },
});

/** Also one that has always been there. */
function newest() {
  return mgrGameResVersion.getNewest(db.get_course_class_db_map(), 0);
}
