import type { MouseEvent } from 'react';

let pressedId: string | undefined;

/**
 * Whether somebody meant the task that they pressed. The first press of a double click can take a row away, and the
 * second one then hits the task that has moved up.
 */
export function isPressMeantFor(taskId: string, { detail }: MouseEvent): boolean {
  const isSecondOfTwo = detail === 2;
  if (!isSecondOfTwo) pressedId = taskId;
  return pressedId === taskId;
}
