// Browsers ask for a font once a text needs it. Titles would be there before theirs, and some break anew when it comes.
// The skeleton comes first.
requestAnimationFrame(() =>
  setTimeout(() => {
    const { fonts } = document;
    fonts?.ready.then(() => fonts.load('700 1em "Libre Baskerville"')).catch(() => {});
  }),
);
