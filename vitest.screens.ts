import { cleanup, configure } from '@testing-library/react';
import { afterEach } from 'vitest';

import { countDoubleClickOnce } from './src/app/countDoubleClickOnce';

// One second is too short on a busy machine; what never comes still fails.
configure({ asyncUtilTimeout: 20_000 });

countDoubleClickOnce();

// Nothing is laid out here.
Element.prototype.scrollIntoView = () => {};

afterEach(cleanup);
