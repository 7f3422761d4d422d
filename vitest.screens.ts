import { cleanup, configure } from '@testing-library/react';
import { afterEach, beforeAll } from 'vitest';

import { countDoubleClickOnce } from './src/app/countDoubleClickOnce';

// One second is too short on a busy machine; what never comes still fails.
configure({ asyncUtilTimeout: 20_000 });

countDoubleClickOnce();

// As for everybody who is signed in: calls leave at once.
beforeAll(() => import('./src/lib/api/links'));

// Nothing is laid out here.
Element.prototype.scrollIntoView = () => {};

afterEach(cleanup);
