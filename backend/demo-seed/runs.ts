import type { DemoSeedRun } from '@veltrana/shared/account/demoSeed';

import { type Database, update } from '../database';

export const demoSeedTables = [
  `create table demoSeedRun (
    id integer primary key,
    userId text not null references user (id) on delete cascade,
    createdAt text not null,
    status text not null,
    result text -- JSON
  )`,
];

export function findLastRun(db: Database, userId: string): DemoSeedRun | undefined {
  const run = db
    .prepare<[string], { status: DemoSeedRun['status']; createdAt: string; result: string | null }>(
      'select status, createdAt, result from demoSeedRun where userId = ? order by id desc limit 1',
    )
    .get(userId);
  return (
    run && {
      status: run.status,
      createdAt: new Date(run.createdAt),
      result: run.result ? (JSON.parse(run.result) as DemoSeedRun['result']) : undefined,
    }
  );
}

/** Notes the start; the answer notes the end. */
export function beginRun(db: Database, userId: string) {
  const { lastInsertRowid } = db
    .prepare(`insert into demoSeedRun (userId, createdAt, status) values (?, ?, 'running')`)
    .run(userId, new Date().toISOString());

  return (status: 'completed' | 'failed', result: DemoSeedRun['result']) =>
    update(db, 'demoSeedRun', lastInsertRowid, { status, result: JSON.stringify(result) });
}
