import { z } from 'zod';

import { optionalSearchParam } from '@/lib/searchParams';

/** The name that the CMS gives to the frame of a field. */
export const cmsFieldSearchSchema = z.object({ uid: optionalSearchParam(z.string()) });
