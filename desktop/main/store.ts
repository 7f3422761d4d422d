import path from 'node:path';

import { app } from 'electron';

import './config'; // has moved the user-data folder of a trial build
import { createJsonStore } from './json-store';

/** What the main process keeps across restarts. */
export const store = createJsonStore(path.join(app.getPath('userData'), 'settings.json'));
