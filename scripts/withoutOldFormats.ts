import type { Plugin } from 'vite';

const METHODS = /(?<=\$constructor\("ZodString", [^}]+\}), \{.+?\n\}(?=\);)/s;

/**
 * Texts still have the old ways to ask for two dozen formats, and would load the rules of all. The page asks by functions
 * such as `z.email()`, which lint sees to.
 */
export function withoutOldFormats(): Plugin {
  return {
    name: 'without-old-formats',
    applyToEnvironment: ({ name }) => name === 'client',
    transform: {
      filter: { id: /\/zod\/v4\/classic\/schemas\.js$/ },
      handler(code) {
        if (!METHODS.test(code)) this.error('The old ways to ask for a format are elsewhere now');
        return code.replace(METHODS, '');
      },
    },
  };
}
