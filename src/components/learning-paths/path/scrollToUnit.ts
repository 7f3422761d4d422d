import { focusIfFree } from '@veltrana/design-system/focus-return';
import { scrollBehavior } from '@veltrana/design-system/motion';
import type { MouseEvent } from 'react';

/*
 * The page finds its lessons and tests by the marks they carry, because a closed lesson has to open before there is
 * anything to scroll to.
 */

const TEST_BLOCK = '[data-testid="learning-path-unit-test"]';
const START_BUTTON = '[data-unit-test-start]';

/** Leads to a lesson, opened. Without one, the link does what links do. */
export function jumpToUnit(event: MouseEvent, unitId: string) {
  const unit = document.getElementById(unitId);
  if (!unit) return;
  event.preventDefault();
  openUnit(unit);
  requestAnimationFrame(() => unit.scrollIntoView({ behavior: scrollBehavior(), block: 'start' }));
}

/** Begins a lesson's test, or shows it where it can't be begun yet. */
export function goToUnitTest(unitId: string, nextTestId: string | null) {
  const unit = document.getElementById(unitId);
  if (!unit) return;
  const startButton = findStartButton(unit, nextTestId);
  if (isUnitOpen(unit) && startButton && !startButton.disabled) return startButton.click();

  openUnit(unit);
  requestAnimationFrame(() => {
    const block =
      findStartButton(unit, nextTestId)?.closest(TEST_BLOCK) ?? unit.querySelector(TEST_BLOCK) ?? unit;
    block.scrollIntoView({ behavior: scrollBehavior(), block: 'center' });
  });
}

/** For buttons that go with the lesson they open: whoever pressed one goes on at its head. */
export function focusUnit(unitId: string) {
  const unit = document.getElementById(unitId);
  const trigger = unit && triggerOf(unit);
  if (trigger) focusIfFree(trigger);
}

function findStartButton(unit: HTMLElement, testId: string | null) {
  const buttons = [...unit.querySelectorAll<HTMLButtonElement>(START_BUTTON)];
  return (
    buttons.find(({ dataset }) => dataset.unitTestStart === testId) ??
    buttons.find(({ disabled }) => !disabled)
  );
}

function openUnit(unit: HTMLElement) {
  if (!isUnitOpen(unit)) triggerOf(unit)?.click();
}

function isUnitOpen(unit: HTMLElement) {
  return triggerOf(unit)?.dataset.state === 'open';
}

function triggerOf(unit: HTMLElement) {
  return unit.querySelector<HTMLElement>('[data-unit-trigger]');
}
