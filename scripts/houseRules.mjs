import { posix, relative, sep } from 'node:path';

/** Imports run one way: app, boot and routes → components → hooks and stores → lib → utils → packages. */
const LAYERS = { app: 4, boot: 4, routes: 4, components: 3, hooks: 2, stores: 2, lib: 1, utils: 0 };

/** Components that every area may use. */
const COMMON = ['app-shell', 'content', 'errors', 'page', 'status', 'uploads'];
/** So may these be used, but among them only by the later ones. */
const SHELVES = ['games', 'flashcards', 'library', 'content-chat', 'comments', 'detail'];

/** What is wrong with an import, given both files' paths from the root of the repository. */
function objectionTo(importer, target) {
  const [root, folder, area] = importer.split('/');
  const [targetRoot, targetFolder, targetArea] = target.split('/');

  if (root === 'packages') {
    const isOwn = targetRoot === root && targetFolder === folder;
    return isOwn ? undefined : 'Packages know nothing of the program, and each other by name.';
  }
  if (root === 'backend') {
    return targetRoot === 'src' ? 'The backend shares rules with the page in packages/shared.' : undefined;
  }
  if (targetRoot !== 'src') return 'The page takes from packages only.';

  if (LAYERS[targetFolder] > LAYERS[folder]) {
    return folder === 'components'
      ? 'Routes place screens; a screen gets what it needs as a prop.'
      : `src/${folder} knows no screen, nor what screens keep: take the value as an argument, or move the caller up.`;
  }
  if (folder !== 'components' || targetFolder !== folder || targetArea === area) return;
  if (SHELVES.includes(targetArea)) {
    const isEarlier = !SHELVES.includes(area) || SHELVES.indexOf(targetArea) < SHELVES.indexOf(area);
    return isEarlier ? undefined : `Of ${SHELVES.join(', ')} only the later ones use the earlier.`;
  }
  if (!COMMON.includes(targetArea)) {
    return 'Areas do not reach sideways: move a shared look to the design system, a shared rule to src/lib, a shared hook to src/hooks.';
  }
}

/** The file that an import means, however it is spelled; none for packages. */
function fileNamed(specifier, importer) {
  if (specifier.startsWith('@/')) return `src/${specifier.slice(2)}`;
  if (specifier.startsWith('.')) return posix.join(posix.dirname(importer), specifier);
}

/** Stands for "nothing" or "none": an empty list, a text or number, `NO_SETS`. */
function isMadeUp({ elements, name = '', type }) {
  return type === 'Literal' || elements?.length === 0 || /^(NO|EMPTY)_/.test(name);
}

export default {
  meta: { name: 'house' },
  rules: {
    'imports-run-one-way': {
      create(context) {
        const importer = relative(context.cwd, context.filename).split(sep).join('/');

        function check(node) {
          const target = node.source && fileNamed(node.source.value, importer);
          const message = target && objectionTo(importer, target);
          if (message) context.report({ node, message });
        }
        return { ImportDeclaration: check, ExportAllDeclaration: check, ExportNamedDeclaration: check };
      },
    },

    'no-made-up-answers': {
      create(context) {
        function check({ id, init }) {
          if (id.type !== 'ObjectPattern' || !/^use[A-Z]/.test(init?.callee?.name)) return;
          for (const node of id.properties) {
            if (node.key?.name !== 'data' || node.value.type !== 'AssignmentPattern') continue;
            if (!isMadeUp(node.value.right)) continue;
            const message =
              'What could not be loaded is not nothing: show the query in Loaded or LoadedStat.';
            context.report({ node, message });
          }
        }
        return { VariableDeclarator: check };
      },
    },

    'no-lost-text': {
      create(context) {
        let hasEditor = false;
        return {
          ImportDeclaration({ source }) {
            hasEditor ||= /\/(textarea|RichtextEditor)$/.test(source.value);
          },
          CallExpression(node) {
            if (!hasEditor || node.callee.name !== 'useState' || node.arguments[0]?.value !== '') return;
            const message = 'What is typed here goes with the page: keep it by useForm or useUnsavedText.';
            context.report({ node, message });
          },
        };
      },
    },
  },
};
