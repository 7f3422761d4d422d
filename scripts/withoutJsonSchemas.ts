/*
 * A Vite plugin that swaps two zod modules, in the client environment alone, for stubs with the
 * same export names, so that imports of them still resolve.
 */
import type { Plugin } from 'vite';

const MODULES = /\/zod\/v4\/core\/(?:json-schema-processors|to-json-schema)\.js$/;

/** Every schema can describe itself as a JSON schema. The page asks none to, and would load that before anything else. */
export function withoutJsonSchemas(): Plugin {
  return {
    name: 'without-json-schemas',
    applyToEnvironment: ({ name }) => name === 'client',
    transform: {
      filter: { id: MODULES },
      handler(code) {
        const { body } = this.parse(code);
        // Statements that are no named export, and names that are no plain identifiers, add
        // nothing to the flattened list.
        const names = body.flatMap((statement) => {
          if (statement.type !== 'ExportNamedDeclaration') return [];
          const { declaration, specifiers } = statement;
          if (declaration?.type === 'FunctionDeclaration') return declaration.id?.name ?? [];
          if (declaration?.type === 'VariableDeclaration')
            return declaration.declarations.flatMap(({ id }) => (id.type === 'Identifier' ? id.name : []));
          return specifiers.flatMap(({ exported }) => (exported.type === 'Identifier' ? exported.name : []));
        });
        // With exports `a` and `b` the module ends in `export { nothing as a,nothing as b };`.
        return `const nothing = () => {};\nexport { ${names.map((name) => `nothing as ${name}`).join()} };`;
      },
    },
  };
}
