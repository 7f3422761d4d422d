import { cva } from 'class-variance-authority';
import { type ClassValue, clsx } from 'clsx';
import { extendTailwindMerge } from 'tailwind-merge';

/** Joins class lists; of two classes that set the same property, the later one stays. */
export function mergeClassNames(...classes: ClassValue[]) {
  const given = classes.filter(Boolean);
  const [first] = given;
  // Most parts are given nothing besides their own list, which has no rivals in itself.
  return given.length === 1 && typeof first === 'string' ? first : merge(clsx(given));
}

/** A class-variant table whose later axes win over earlier ones. */
export const classVariants: typeof cva = (base, config) => {
  const table = cva(base, config);
  return (props) => merge(table(props));
};

// Names from the theme that the library cannot know; unnamed, both of two rivals would survive.
const merge = extendTailwindMerge<'type-role' | 'type-role-with-colour'>({
  extend: {
    theme: {
      shadow: ['card', 'lift'],
      container: ['page-sm', 'page-md', 'page-lg', 'page-xl', 'page-2xl'],
    },
    classGroups: {
      'type-role': [{ type: ['display', 'page-title', 'section-title', 'card-title', 'label', 'nav'] }],
      'type-role-with-colour': [{ type: ['lead', 'meta', 'eyebrow', 'eyebrow-lg'] }],
    },
    conflictingClassGroups: {
      'type-role': ['type-role-with-colour', 'font-size', 'leading', 'tracking', 'font-weight'],
      'type-role-with-colour': ['type-role', 'font-size', 'leading', 'tracking', 'font-weight', 'text-color'],
    },
  },
});
