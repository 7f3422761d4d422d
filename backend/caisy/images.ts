/** What the CMS knows about its images; the files lie beside this one. */
export const IMAGES = {
  gericht: {
    id: '2b3da83f-3f1f-4711-8e01-b9963ba9e3fb',
    title: 'Gerichtsgebäude',
    description: 'Ein Gerichtsgebäude mit sechs Säulen zwischen zwei Bäumen',
    width: 1200,
    height: 800,
    blurHash: 'LRPst[t7JCt7%%WWogj]xbayxYj[',
  },
  mahnwache: {
    id: '73f49402-3697-4b05-bc95-d1c4e520efd5',
    title: 'Mahnwache',
    description: 'Acht Menschen stehen abends mit Kerzen auf einem Platz',
    width: 1200,
    height: 800,
    blurHash: 'L1B3.}ifTfDm009s~Ux@004oMx^*',
  },
  rennrad: {
    id: '9022843b-c8ec-43dc-88b8-4ecbf45195ab',
    title: 'Rennrad',
    description: 'Ein blaues Rennrad lehnt vor einem Laden',
    width: 1200,
    height: 800,
    blurHash: 'LbP6mk%gxuVt_Nf6WBj]xrVsRjoz',
  },
  wintergarten: {
    id: 'ad1367c8-2f0f-4151-b50c-2b7b85e048b5',
    title: 'Undichter Wintergarten',
    description: 'In einen Wintergarten tropft Regenwasser',
    width: 1200,
    height: 800,
    blurHash: 'LeNA*YZ~tRyD_4V@kCozE1ozadV@',
  },
} satisfies Record<string, Image>;

/**
 * The id doubles as the name of the file: readImage finds the entry by it and appends .svg for the
 * address, and readImageFile looks for that name in the images folder. The other fields go into
 * the asset entry unchanged. Scaling doesn't use the width and height given here, but reads those
 * in the SVG itself.
 */
type Image = {
  id: string;
  title: string;
  description: string;
  width: number;
  height: number;
  blurHash: string;
};
