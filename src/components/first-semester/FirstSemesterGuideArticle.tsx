/*
 * Puts the guide's sections in reading order. The outline is read from the rendered headings, so
 * moving a section here moves its entry there as well, and the outline test, which spells out the
 * whole sequence of ids, has to change with it.
 */
import { BigPicture } from './article/BigPicture';
import { Exams } from './article/Exams';
import { LectureFreeTime } from './article/LectureFreeTime';
import { LectureStart } from './article/LectureStart';
import { MonthsBeforeExams } from './article/MonthsBeforeExams';
import { Opening } from './article/Opening';
import { OrientationWeek } from './article/OrientationWeek';
import { Outlook } from './article/Outlook';
import { PlatformIntro } from './article/PlatformIntro';
import { Questions } from './article/Questions';
import { TakeAways } from './article/TakeAways';

/** The guide's text. Its headings, each with an id of its own, make up the outline. */
export function FirstSemesterGuideArticle() {
  return (
    <>
      <Opening />
      <BigPicture />
      <PlatformIntro />
      <OrientationWeek />
      <LectureStart />
      <MonthsBeforeExams />
      <Exams />
      <LectureFreeTime />
      <Outlook />
      <Questions />
      <TakeAways />
    </>
  );
}
