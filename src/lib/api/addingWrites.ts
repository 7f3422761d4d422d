import type { AppRouter } from '@veltrana/backend/router';

/** Every write of the backend by its path. */
type WritesIn<Procedures> = {
  [Name in keyof Procedures & string]: Procedures[Name] extends { _def: { type: infer Kind } }
    ? Kind extends 'mutation'
      ? Name
      : never
    : `${Name}.${WritesIn<Procedures[Name]>}`;
}[keyof Procedures & string];
type PathsOf<Areas> = { [Area in keyof Areas & string]: `${Area}.${Areas[Area] & string}` }[keyof Areas &
  string];

/** Done twice, these leave behind what they leave when they are done once. */
type RepeatableWrites = {
  attribution: 'captureAuthenticatedTouch' | 'refreshMatchKeys';
  authentication: 'finishSocialSignUp' | 'register' | 'setPassword';
  badges: 'markBadgeAsSeen';
  bookmarks: 'addBookmark' | 'removeBookmark';
  casesProgress: 'resetProgress' | 'setProgressState';
  collections:
    | 'addContentPieceToCollections'
    | 'deleteCollectionItems'
    | 'emptyTrashBin'
    | 'moveCollectionItems'
    | 'permanentlyDeleteCollectionItems'
    | 'restoreCollectionItems'
    | 'updateCollectionItem';
  collectionsDev: 'insertSeedData';
  comments:
    | 'deleteComment'
    | 'hardDeleteComment'
    | 'removeCommentUpvote'
    | 'resolveComment'
    | 'unresolveComment'
    | 'updateComment'
    | 'upvoteComment';
  demoSeed: 'run';
  flashcards: 'addToSets' | 'delete' | 'deletePermanent' | 'removeFlashcardsFromSet' | 'restore';
  'flashcards.session': 'createNewSession' | 'endSession';
  'flashcards.sets': 'delete' | 'deletePermanent' | 'move' | 'restore' | 'toggleIsStarred';
  forum:
    | 'deleteAnswer'
    | 'deleteQuestion'
    | 'removeAnswerUpvote'
    | 'removeQuestionUpvote'
    | 'updateAnswer'
    | 'updateQuestion'
    | 'upvoteAnswer'
    | 'upvoteQuestion';
  gutachtenstil: 'rateEvaluation';
  learningPath:
    | 'insertLearningPathUnitCompletion'
    | 'insertLearningPathUnitProgress'
    | 'setLearningPathProgress'
    | 'startLearningPathUnitEarly';
  lernplaner:
    | 'adjustSiblingMinutes'
    | 'archiveGoal'
    | 'clearTaskDay'
    | 'completeGoal'
    | 'deleteGoal'
    | 'deleteLernpaket'
    | 'deleteTask'
    | 'deselectPackage'
    | 'deselectTask'
    | 'markLessonDone'
    | 'moveTaskToGoal'
    | 'pinTask'
    | 'removeFreeRange'
    | 'reselectPackage'
    | 'reselectTask'
    | 'restoreGoal'
    | 'setDayOverride'
    | 'setTaskDay'
    | 'setTaskDone'
    | 'setTaskMinutes'
    | 'setTaskNote'
    | 'setTaskTimeWindow'
    | 'startTask'
    | 'unpinTask'
    | 'updateGoal'
    | 'updateSettings'
    | 'workAhead';
  llmFeedback: 'rateLlmFeedback';
  notifications: 'markAllAsRead' | 'setNotificationReadStatus';
  productAnalytics: 'captureEvents' | 'captureSignupStep';
  recentRulingCaseProgress: 'resetProgress' | 'setProgressState';
  referral: 'createReferralCode';
  search: 'logSearchQuery';
  surveys: 'resetOnboardingForTesting' | 'setOnboardingResult' | 'setSurveyInviteeUrl';
  systemMessages: 'markSystemMessageAsSeen';
  userActivity: 'ping';
  users:
    | 'createSignedProfilePictureUploadUrl'
    | 'markAppTourAsSeen'
    | 'markContentChatNoticeAsAccepted'
    | 'markFlashcardsExplanationAsSeen'
    | 'markLearningPathsExplanationAsSeen'
    | 'markOnboardingMeetingWidgetAsSeen'
    | 'markUserAsActive'
    | 'markWalkthroughVideoAsDismissed'
    | 'setCookieConsent'
    | 'setProfilePicture'
    | 'updateFirstStepsState'
    | 'updateLastSeenChangelogAt'
    | 'updateUserDetails';
  views: 'addContentItemView' | 'setArticleHasRead' | 'toggleArticleHasRead';
  webinar: 'register';
};

/**
 * Writes that leave a second thing behind when they are done twice, or go a second step. Whoever gives the backend a
 * new write says here or above which kind it is.
 */
export const ADDING_WRITES: Record<
  Exclude<WritesIn<AppRouter['_def']['record']>, PathsOf<RepeatableWrites>>,
  true
> = {
  'affiliate.requestPayout': true,
  'casesProgress.submitSolution': true,
  'collections.createCollectionItems': true,
  'comments.postComment': true,
  'comments.postReply': true,
  'flashcards.createMany': true,
  'flashcards.reviews.saveReview': true,
  'flashcards.sets.upsert': true,
  'flashcards.upsert': true,
  'forum.postAnswer': true,
  'forum.postQuestion': true,
  'gamesProgress.setGameProgress': true,
  'gutachtenstil.startEvaluation': true,
  'lernplaner.addFreeRange': true,
  'lernplaner.addLernpaket': true,
  'lernplaner.addTask': true,
  'lernplaner.copyTaskToDays': true,
  'lernplaner.createLernziel': true,
  'lernplaner.moveTaskOrder': true,
  'lernplaner.shiftTaskDays': true,
  'llmFeedback.startLlmFeedback': true,
};
