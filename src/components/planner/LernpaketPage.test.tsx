import { fireEvent, screen } from '@testing-library/react';
import { goalOf, packageOf, planOf, taskOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test } from 'vitest';

import { LernpaketPage } from './LernpaketPage';
import { providePlanner } from './planner.testing';

const show = providePlanner();
const Page = () => <LernpaketPage lernzielId="zivilrecht" lernpaketId="skript" />;
const button = (name: string) => screen.findByRole<HTMLButtonElement>('button', { name });

test('tasks change places at once, and none leaves the list', async () => {
  show(planOf(['Erst', 'Dann'].map((id, order) => taskOf(id, { order }))), Page);
  expect((await button('„Erst“ nach oben')).getAttribute('aria-disabled')).toBe('true');
  expect((await button('„Dann“ nach unten')).getAttribute('aria-disabled')).toBe('true');
  fireEvent.click(await button('„Dann“ nach oben'));
  await expect
    .poll(() => screen.getAllByRole('checkbox').map((box) => box.getAttribute('aria-label')))
    .toEqual(['Abhaken: Dann', 'Abhaken: Erst']);
});

test('a learning path opens at its first lesson that is not done', async () => {
  const lernpakete = [packageOf({ art: 'lernpfad' })];
  const inLesson = (index: number, title: string) => ({ lesson: { index, title }, order: index });
  const done = { status: 'erledigt', doneOn: '2026-02-01' } as const;
  const tasks = [
    taskOf('Fertig', { ...inLesson(0, 'Anspruch'), ...done }),
    taskOf('Offen', inLesson(1, '')),
    taskOf('Später', inLesson(2, 'Anfechtung')),
  ];
  show(planOf(tasks, { lernpakete }), Page);
  const isOpen = async (name: string) => (await button(name)).getAttribute('aria-expanded');
  expect(await Promise.all(['Anspruch', 'Lektion 2', 'Anfechtung'].map(isOpen))).toEqual([
    'false',
    'true',
    'false',
  ]);
  await button('Als bereits erledigt markieren');
});

test.each([
  [{ amount: 9000, unit: 'karten', perTask: 1500, minutesPerTask: null }, '9.000 Karten, 1.500 je Aufgabe'],
  [
    { amount: 1.5, unit: 'stunden', perTask: null, minutesPerTask: null },
    '1,5 Stunden, 1 h 30 min je Aufgabe',
  ],
] as const)('material says how it was split: %o', async (material, text) => {
  show(planOf([], { lernpakete: [packageOf({ art: 'material', material })] }), Page);
  await screen.findByText(text, { exact: false });
});

test('a package is found under its own goal only', async () => {
  const lernziele = [goalOf(), goalOf({ id: 'strafrecht' })];
  show(planOf([], { lernziele }), () => <LernpaketPage lernzielId="strafrecht" lernpaketId="skript" />);
  await screen.findByRole('heading', { name: 'Lernpaket nicht gefunden' });
  screen.getByRole('link', { name: 'Zurück zum Lernziel' });
});
