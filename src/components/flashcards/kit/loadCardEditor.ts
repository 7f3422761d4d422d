/** Half a megabyte, so whoever is about to write a card has it on its way already. */
export const loadCardEditor = () =>
  import('../editor/FlashcardUpsertDialogNewVersion').then(
    ({ FlashcardUpsertDialogNewVersion: dialog }) => dialog,
  );
