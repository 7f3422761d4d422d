import { z } from 'zod';

/** Of a package that people put together themselves. */
export const packageName = z
  .string()
  .trim()
  .min(1, 'Bitte einen Namen eingeben.')
  .max(200, 'Höchstens 200 Zeichen.');

export const taskTitle = z
  .string()
  .trim()
  .min(1, 'Bitte einen Titel eingeben.')
  .max(500, 'Höchstens 500 Zeichen.');
