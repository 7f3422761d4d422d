/*
 * Fills a user's plan with sample goals, packages, tasks and appointments, all dated relative to
 * today. Everything happens in one `changePlan` call, in which each step takes the plan so far and
 * returns the next one. The order counts: study times decide which days `withDays` may use, goals
 * must exist before packages and tasks are added to them, and packages bring the tasks that are
 * then given days. Steps find goals and packages again by ids derived from the user and a key, and
 * tasks by their titles.
 */
import { randomUUID } from 'node:crypto';

import { dayCapacity } from '@veltrana/shared/planner/dayPlan';
import { addDays, type Day, daysInRange, isoWeekday, weekStart } from '@veltrana/shared/planner/days';
import { addFreeRange, PLAN_PATCHES } from '@veltrana/shared/planner/planPatches';
import type {
  ContentItem,
  LernpaketArt,
  LernpaketDraft,
  LernplanerData,
  PlannerContentKind,
} from '@veltrana/shared/planner/records';
import { TASK_PATCHES } from '@veltrana/shared/planner/taskPatches';

import { contentId } from '../caisy/contentId';
import { articles, cases } from '../caisy/library';
import type { Database } from '../database';
import { APPOINTMENTS, EXAM_PACKAGES, GOALS, storyId, STUDY_GROUP, STUDY_TIMES, TO_DOS } from '../story';
import { addGoal } from './goals';
import { addDraft } from './packages';
import { changePlan } from './plans';
import { copyTaskToDays, toDoFrom } from './tasks';

/**
 * Taken by position, so reordering `GOALS` changes which goal plays which part.
 */
const [EXAM, FOCUS, PAPER, MOOT_COURT] = GOALS;

/** A plan half kept: it goes well enough, but something was missed, and something still has no day. */
export function fillPlan(db: Database, userId: string) {
  const { aufgaben, lernpakete, lernziele } = changePlan(db, userId, (untouched, today) => {
    // The same key has to give the same id in each step: `withPackages` reaches the exam goal by
    // the id under which `withGoals` added it.
    const idOf = ({ key }: { key: string }) => storyId(userId, key);
    let plan = withStudyTimes(untouched, today);
    plan = withGoals(plan, today, idOf);
    // Packages get the day the exam goal started, which becomes the day on which their first
    // lessons were marked as done.
    plan = withPackages(plan, addDays(today, -EXAM.startedDaysAgo), idOf);
    plan = withDays(plan, today);
    plan = withAppointments(plan, today, idOf(EXAM));
    plan = withFormerGoals(plan, today, idOf);
    return withToDos(plan);
  });
  // Counts the stored records; the settings are not among them.
  return lernziele.length + lernpakete.length + aufgaben.length;
}

type IdOf = (part: { key: string }) => string;

function withStudyTimes(plan: LernplanerData, today: Day) {
  const { free, minutesPerIsoWeekday, shortDay, timeZone } = STUDY_TIMES;
  // Object keys are strings, while `learnDays` holds numbers.
  const learnDays = Object.keys(minutesPerIsoWeekday).map(Number);
  // Counts from the Monday of this week: with `weekendInWeeks` at 1 it adds 12 days, which is the
  // Saturday of next week.
  const saturday = addDays(weekStart(today), 7 * free.weekendInWeeks + 5);
  const weekend = { from: saturday, to: addDays(saturday, 1), reason: free.reason };

  let filled = PLAN_PATCHES.updateSettings(plan, {
    learnDays,
    minutesPerWeekday: minutesPerIsoWeekday,
    timeZone,
  });
  filled = addFreeRange(filled, { id: randomUUID(), ...weekend });
  filled = PLAN_PATCHES.setDayOverride(filled, {
    day: addDays(today, shortDay.inDays),
    minutes: shortDay.minutes,
  });
  // The story begins on a day of learning with as much time as on any other, whatever weekday it is.
  return PLAN_PATCHES.setDayOverride(filled, { day: today, minutes: 180 });
}

function withGoals(plan: LernplanerData, today: Day, idOf: IdOf) {
  // What remains in `goal` still carries the `key` from which the id is derived.
  return GOALS.reduce((filled, { bufferDays, inDays, name, startedDaysAgo, ...goal }) => {
    const startFrom = addDays(today, -startedDaysAgo);
    const targetDate = addDays(today, inDays);
    return addGoal(filled, idOf(goal), { bufferDays, name, startFrom, targetDate });
  }, plan);
}

function withPackages(plan: LernplanerData, start: Day, idOf: IdOf) {
  const { aufgaben, inhalte, lernpfad, material } = EXAM_PACKAGES;
  const { amount, minutesPerTask, perTask, unit } = material;
  const learningPathId = contentId('learning-path', lernpfad.learningPath);
  const basics = { cases: [], articles: ['gesellschaftsformen', 'handelsregister'] };

  // The mapped type demands a draft for each `LernpaketArt`, so a new kind won't compile until it
  // has a sample here. Packages are added in the order in which they are written.
  const ofEachKind: { [Art in LernpaketArt]: Extract<LernpaketDraft, { art: Art }> } = {
    lernpfad: {
      art: 'lernpfad',
      name: lernpfad.name,
      lernpfad: { learningPathId, title: lernpfad.title },
      items: lernpfad.lessons.flatMap((lesson, index) =>
        itemsOf(lesson).map((item) => ({ ...item, lesson: { index, title: lesson.title } })),
      ),
    },
    inhalte: { art: 'inhalte', name: inhalte.name, items: itemsOf(inhalte) },
    material: {
      art: 'material',
      name: material.name,
      note: 'Liegt in meinem Bereich unter „Schuldrecht“.',
      material: { amount, unit, perTask, minutesPerTask },
    },
    aufgaben: {
      art: 'aufgaben',
      name: aufgaben.name,
      items: aufgaben.tasks.map((title) => ({ title, minutes: 180, day: null, fixed: null })),
    },
  };
  // Derived rather than random, because the lessons marked below have to name the learning path's
  // package.
  const packageId = (art: LernpaketArt) => idOf({ key: `package-${art}` });
  let filled = plan;
  for (const draft of Object.values(ofEachKind)) {
    filled = addDraft(filled, idOf(EXAM), draft, packageId(draft.art));
  }
  const grundlagen = { art: 'inhalte', name: 'Grundlagen', items: itemsOf(basics) } as const;
  filled = addDraft(filled, idOf(FOCUS), grundlagen, randomUUID());
  // Lesson indices count from zero, as in the items above, so these are the third and fourth
  // lessons.
  return [2, 3].reduce(
    (before, lessonIndex) =>
      PLAN_PATCHES.markLessonDone(before, { lernpaketId: packageId('lernpfad'), lessonIndex }, start),
    filled,
  );
}

/** Of today's four tasks two are done, and one is begun. */
function withDays(plan: LernplanerData, today: Day) {
  // Offsets are in days from today. Days without capacity drop out, which is why the study times
  // must already be in the plan.
  const learnDays = (from: number, to: number) =>
    daysInRange(addDays(today, from), addDays(today, to)).filter(
      (day) => dayCapacity(plan.einstellungen, day) > 0,
    );
  // Reversed, so that `before[0]` is the latest study day before today. With study from Monday to
  // Friday and today a Wednesday, `before[0]` is Tuesday, `before[1]` Monday and `before[2]` the
  // Friday before. The lists below reach up to `before[5]` and `ahead[2]`, so the study times must
  // leave at least six study days in the past four weeks and three in the next four.
  const before = learnDays(-28, -1).reverse();
  const ahead = learnDays(1, 28);
  const { aufgaben, inhalte, lernpfad } = EXAM_PACKAGES;
  const [basics] = itemsOf(lernpfad.lessons[0]).map(({ title }) => title);
  // Names go by position: cases come first, then articles, each in the order of its keys. Content
  // that isn't found is left out and would shift the names after it.
  const [wintergarten, rennrad, ruecktritt, interessen, bauvertrag] = itemsOf(inhalte).map(
    ({ title }) => title,
  );

  // Page titles are written in no draft here. They must match the tasks that come from the
  // material package, so another amount per task there makes `taskIdOf` throw.
  const done: [title: string, day: Day][] = [
    ['Seiten 1–5', before[5]!],
    ['Seiten 6–10', before[4]!],
    [rennrad!, before[3]!],
    ['Seiten 11–15', before[2]!],
    [ruecktritt!, before[1]!],
    ['Seiten 21–25', today],
    [interessen!, today],
  ];
  const open: typeof done = [
    ['Seiten 16–20', before[0]!], // missed
    [wintergarten!, today],
    ['Seiten 26–30', today],
    [bauvertrag!, ahead[0]!],
    [basics!, ahead[1]!],
    [aufgaben.tasks[0], ahead[2]!],
  ];
  let filled = plan;
  for (const [title, day] of [...done, ...open]) {
    const taskId = taskIdOf(filled, title);
    // The planning is dated three weeks back, not today.
    filled = TASK_PATCHES.setTaskDay(filled, { taskId, day }, addDays(today, -21));
  }
  // Each of these is done on the very day it was planned for.
  for (const [title, day] of done) filled = doTask(filled, taskIdOf(filled, title), day);
  filled = PLAN_PATCHES.startTask(filled, { taskId: taskIdOf(filled, wintergarten!) }, today);
  const note = 'Schema zum Rücktritt noch einmal ansehen.';
  return PLAN_PATCHES.setTaskNote(filled, { taskId: taskIdOf(filled, 'Seiten 26–30'), note });
}

function withAppointments(plan: LernplanerData, today: Day, examId: string) {
  const { from, isoWeekday: weekday, name, to } = STUDY_GROUP;
  // The 14 days before today hold each weekday twice, so with an exam still ahead there is a
  // `first`.
  const [first, ...others] = daysInRange(addDays(today, -14), addDays(today, EXAM.inDays - 1)).filter(
    (day) => isoWeekday(day) === weekday,
  );
  let filled = addAppointment(plan, examId, name, { day: first!, from, to });
  // The title is looked up while a single task bears it; afterwards all the copies share it.
  filled = copyTaskToDays(filled, { taskId: taskIdOf(filled, name), days: others }, first!);
  // Days are ISO strings, so comparing them as text compares them in time. A meeting today stays
  // open.
  const past = filled.aufgaben.filter(({ day, title }) => title === name && day! < today);
  for (const { day, id } of past) filled = doTask(filled, id, day!);

  for (const { inDays, name: title, timeZone, ...clock } of APPOINTMENTS) {
    // An appointment keeps the zone in which the plan took place when it was made.
    const elsewhere = { ...filled, einstellungen: { ...filled.einstellungen, timeZone } };
    // Only the tasks are taken over, so the borrowed time zone doesn't reach the settings of the
    // plan.
    const { aufgaben } = addAppointment(elsewhere, examId, title, { day: addDays(today, inDays), ...clock });
    filled = { ...filled, aufgaben };
  }
  return filled;
}

function withFormerGoals(plan: LernplanerData, today: Day, idOf: IdOf) {
  const task = { art: 'einzelaufgabe', minutes: 240, fixed: null } as const;
  const paperDone = addDays(today, -PAPER.completedDaysAgo);

  // The paper's one task is planned and done on the day the goal was completed, and the goal is
  // completed last.
  let filled = addDraft(plan, idOf(PAPER), { ...task, title: 'Reinschrift', day: paperDone }, randomUUID());
  filled = doTask(filled, taskIdOf(filled, 'Reinschrift'), paperDone);
  filled = PLAN_PATCHES.completeGoal(filled, { lernzielId: idOf(PAPER) }, paperDone);

  // This task stays open and without a day when its goal is archived.
  filled = addDraft(
    filled,
    idOf(MOOT_COURT),
    { ...task, title: 'Schriftsatz entwerfen', day: null },
    randomUUID(),
  );
  return PLAN_PATCHES.archiveGoal(filled, { lernzielId: idOf(MOOT_COURT) });
}

function withToDos(plan: LernplanerData) {
  return TO_DOS.reduce((filled, title) => {
    const toDo = toDoFrom(filled, { title, minutes: 15 });
    return { ...filled, aufgaben: [...filled.aufgaben, toDo] };
  }, plan);
}

function addAppointment(
  plan: LernplanerData,
  goalId: string,
  title: string,
  fixed: { day: Day; from: string; to: string },
) {
  // The day and the clock times are in `fixed`; `day` stays null and the appointment takes no
  // minutes of its own.
  const draft = { art: 'einzelaufgabe', title, minutes: 0, day: null, fixed } as const;
  return addDraft(plan, goalId, draft, randomUUID());
}

function doTask(plan: LernplanerData, taskId: string, day: Day) {
  return TASK_PATCHES.setTaskDone(plan, { taskId, done: true }, day);
}

/**
 * Takes the first task with this title. Throwing stops the whole change, so a title that no longer
 * matches leaves no half-filled plan.
 */
function taskIdOf({ aufgaben }: LernplanerData, title: string) {
  const task = aufgaben.find((candidate) => candidate.title === title);
  if (!task) throw new Error(`No task "${title}"`);
  return task.id;
}

function itemsOf(keys: { cases: readonly string[]; articles: readonly string[] }): ContentItem[] {
  // Cases bring their own duration. Articles have none here, so they get 15 minutes and are marked
  // as estimated.
  const item = (kind: PlannerContentKind, id: string, title: string, minutes: number) => {
    return { contentId: id, kind, title, minutes, estimated: kind === 'article', lesson: null };
  };
  return [
    ...contentsOf(cases, 'case', keys.cases).map(({ durationToCompleteInMinutes, id, title }) =>
      item('case', id, title, durationToCompleteInMinutes),
    ),
    ...contentsOf(articles, 'article', keys.articles).map(({ id, title }) => item('article', id, title, 15)),
  ];
}

function contentsOf<Content extends { id: string }>(
  contents: readonly Content[],
  kind: 'article' | 'case',
  keys: readonly string[],
) {
  const ids = keys.map((key) => contentId(kind, key));
  // Searching key by key keeps the order of the keys, whatever the order of the library; an
  // unknown key yields nothing.
  return ids.flatMap((id) => contents.find((content) => content.id === id) ?? []);
}
