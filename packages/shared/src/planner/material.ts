/*
 * Cuts a learner's own material into tasks with a title, a length and a range. The task count is
 * worked out first and also rejects senseless input, so the splitting functions can rely on valid
 * numbers. Hours are cut by time, other units either by a given number per task or evenly towards
 * a target time. Where no time per task is given, the minutes of such units are estimated from the
 * size of each piece.
 */
import type { Material, PlannerUnit, UnitRange } from './records';

/** A task's share of own material. */
export type MaterialPiece = { title: string; minutes: number; estimated: boolean; range: UnitRange };

const DEFAULT_TASK_MINUTES = 90;
export const MAX_TASKS_PER_LERNPAKET = 1500;
export const MAX_MATERIAL_HOURS = 1000;
export const MAX_MATERIAL_AMOUNT = 10_000;

/**
 * Hours are left out because their length is not an estimate.
 */
export const MINUTES_PER_MATERIAL_UNIT: Record<Exclude<PlannerUnit, 'stunden'>, number> = {
  folien: 2,
  kapitel: 45,
  karten: 1,
  seiten: 4,
  videos: 15,
};

export const MATERIAL_UNIT_SINGULAR: Record<PlannerUnit, string> = {
  folien: 'Folie',
  kapitel: 'Kapitel',
  karten: 'Karte',
  seiten: 'Seite',
  stunden: 'Stunde',
  videos: 'Video',
};

export const MATERIAL_UNIT_PLURAL: Record<PlannerUnit, string> = {
  folien: 'Folien',
  kapitel: 'Kapitel',
  karten: 'Karten',
  seiten: 'Seiten',
  stunden: 'Stunden',
  videos: 'Videos',
};

/** Splits material into tasks: none where the input makes no sense. */
export function splitMaterial(material: Material, name: string): MaterialPiece[] {
  const count = materialTaskCount(material);
  // Past this line the amount is positive, and so are `perTask` and `minutesPerTask` where they
  // are set.
  if (count === 0) return [];
  if (isHoursUnit(material)) return splitHours(material, name, count);
  return material.perTask === null ? splitEvenly(material, count) : splitByUnits(material, material.perTask);
}

/** How many tasks `splitMaterial` gives, without splitting. */
export function materialTaskCount(material: Material): number {
  const { amount, minutesPerTask, perTask } = material;
  // Written as `!(amount > 0)` because NaN fails every comparison: `amount <= 0` would let it
  // through.
  if (!(amount > 0) || (minutesPerTask !== null && !(minutesPerTask > 0))) return 0;
  const taskMinutes = minutesPerTask ?? DEFAULT_TASK_MINUTES;
  if (isHoursUnit(material)) return Math.ceil(hoursToMinutes(amount) / taskMinutes);
  if (!Number.isInteger(amount) || (perTask !== null && !(perTask > 0))) return 0;
  // Counts a started group as a task: 25 units by 10 give floor(24 / 10) + 1 = 3.
  if (perTask !== null) return Math.floor((amount - 1) / perTask) + 1;
  // There are never more tasks than units, so no piece is empty: 2 chapters at 10 minutes per task
  // would need 9 tasks, but give 2.
  return Math.min(amount, Math.ceil((amount * minutesPerUnit(material)) / taskMinutes));
}

function splitHours({ amount, minutesPerTask }: Material, name: string, count: number): MaterialPiece[] {
  const chunk = minutesPerTask ?? DEFAULT_TASK_MINUTES;
  // The last piece takes what is left: 2.5 hours are 150 minutes, so after one piece of 90 it gets
  // 60.
  const lastChunk = hoursToMinutes(amount) - chunk * (count - 1);
  // A blank name gives an empty prefix, and the separator goes with it.
  const prefix = name.trim() && `${name.trim()} · `;
  return numbersTo(count).map((number) => ({
    title: `${prefix}Einheit ${number}`,
    minutes: roundTo5(number === count ? lastChunk : chunk),
    estimated: false,
    range: { from: number, to: number },
  }));
}

function splitByUnits(material: Material, perTask: number): MaterialPiece[] {
  const { amount, minutesPerTask } = material;
  return numbersTo(materialTaskCount(material)).map((number) => {
    const from = 1 + (number - 1) * perTask;
    const to = Math.min(from + perTask - 1, amount);
    // With 25 units by 10, the third piece runs from 21 to 25. Its size of 5 gives it 30 of 60
    // minutes.
    const size = to - from + 1;
    if (minutesPerTask === null) return pieceOf(material, { from, to }, null);
    // Only the last piece can be shorter, and takes its share of the time.
    const minutes = size === perTask ? minutesPerTask : roundTo5((minutesPerTask * size) / perTask);
    return pieceOf(material, { from, to }, minutes);
  });
}

function splitEvenly(material: Material, count: number): MaterialPiece[] {
  const size = Math.floor(material.amount / count);
  const larger = material.amount % count; // so many pieces, the first ones, hold one unit more
  return numbersTo(count).map((number) => {
    // Each earlier piece with an extra unit moves the start by one. For 101 units in 5 pieces, the
    // first is 1–21 and the second starts at 1 + 20 + 1 = 22.
    const from = 1 + (number - 1) * size + Math.min(number - 1, larger);
    const to = from + size - (number <= larger ? 0 : 1);
    return pieceOf(material, { from, to }, material.minutesPerTask);
  });
}

/**
 * Passing null for the minutes asks for an estimate and marks the piece as one.
 */
function pieceOf(material: Material, range: UnitRange, minutes: number | null): MaterialPiece {
  return {
    title: rangeTitle(material.unit, range),
    minutes: minutes ?? estimateMinutes(material, range.to - range.from + 1),
    estimated: minutes === null,
    range,
  };
}

function rangeTitle(unit: PlannerUnit, { from, to }: UnitRange) {
  return from === to
    ? `${MATERIAL_UNIT_SINGULAR[unit]} ${from}`
    : `${MATERIAL_UNIT_PLURAL[unit]} ${from}–${to}`;
}

/** Null where no estimate is needed, or none can be made. */
export function estimatedMinutesPerTask(material: Material): number | null {
  const { amount, minutesPerTask, perTask } = material;
  if (isHoursUnit(material) || perTask === null || minutesPerTask !== null) return null;
  // A task cannot hold more than there is: with 10 per task but only 6 pages, 6 are estimated.
  return estimateMinutes(material, Math.min(perTask, amount));
}

export function minutesPerMaterialTask(material: Material): number {
  // In an even split without a given time this is the target of 90, not the length of a real
  // piece, which can be shorter.
  return material.minutesPerTask ?? estimatedMinutesPerTask(material) ?? DEFAULT_TASK_MINUTES;
}

/** The form field to change when the material gives too many tasks. */
export function materialSplitField(material: Material): 'minutesPerTask' | 'perTask' {
  // Names the field that drives the count. With neither field set, `perTask` is the one to fill
  // in.
  const isSplitByTime = material.perTask === null && material.minutesPerTask !== null;
  return isHoursUnit(material) || isSplitByTime ? 'minutesPerTask' : 'perTask';
}

export function isHoursUnit({ unit }: Pick<Material, 'unit'>): boolean {
  return unit === 'stunden';
}

export function hoursToMinutes(hours: number): number {
  return Math.round(hours * 60);
}

function estimateMinutes(material: Material, count: number) {
  // No estimate falls below 5 minutes, so a single page takes 5 and not 4.
  return Math.max(5, count * minutesPerUnit(material));
}

function minutesPerUnit({ unit }: Material) {
  return unit === 'stunden' ? 60 : MINUTES_PER_MATERIAL_UNIT[unit];
}

function roundTo5(minutes: number) {
  // Without the lower limit, 2 minutes would round to 0.
  return Math.max(5, Math.round(minutes / 5) * 5);
}

function numbersTo(count: number) {
  return Array.from({ length: count }, (_, index) => index + 1);
}
