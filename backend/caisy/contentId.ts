import {
  FIRST_SEMESTER_PATH_IDS,
  FIRST_STEPS_INTRO_ARTICLE_ID,
  INTRO_CASE_ID,
} from '@veltrana/shared/library/introContents';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

type ContentType = 'article' | 'case' | 'learning-path' | 'ruling';

/** Contents that the page knows by their ids. */
const KNOWN_IDS: Readonly<Record<string, string>> = {
  'article:anspruchsgrundlagen': FIRST_STEPS_INTRO_ARTICLE_ID,
  'case:weinversteigerung': INTRO_CASE_ID,
  'learning-path:bgb-at': FIRST_SEMESTER_PATH_IDS.bgbAt,
  'learning-path:strafrecht-at': FIRST_SEMESTER_PATH_IDS.strafrechtAt,
  'learning-path:staatsorganisationsrecht': FIRST_SEMESTER_PATH_IDS.staatsorganisationsrecht,
  'learning-path:grundrechte': FIRST_SEMESTER_PATH_IDS.grundrechte,
};

/** The id of a content by its key, under which its text lies here. */
export function contentId(type: ContentType, key: string) {
  return KNOWN_IDS[`${type}:${key}`] ?? uuidFromKey(`${type}:${key}`);
}
