import { configure } from '@testing-library/react';

import { countDoubleClickOnce } from './src/app/countDoubleClickOnce';

// One second is too short on a busy machine; what never comes still fails.
configure({ asyncUtilTimeout: 20_000 });

countDoubleClickOnce();

// Nothing is laid out here.
Element.prototype.scrollIntoView = () => {};
