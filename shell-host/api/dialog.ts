import { spawn, spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';

import type {
  MessageBoxOptions,
  MessageBoxReturnValue,
  SaveDialogOptions,
  SaveDialogReturnValue,
} from 'electron';

import type { Question, Reply } from '../dialog-window.ts';
import { program } from '../program.ts';
import { isHeadless } from './command-line.ts';

/** Electron's dialogs take the window that they belong to as first argument, or leave it out. */
type WithWindow<Options> = [options: Options] | [window: unknown, options: Options];

export const dialog = {
  async showMessageBox(...args: WithWindow<MessageBoxOptions>): Promise<MessageBoxReturnValue> {
    return ask(toQuestion(args.at(-1) as MessageBoxOptions));
  },

  showMessageBoxSync(...args: WithWindow<MessageBoxOptions>) {
    return askAndStop(toQuestion(args.at(-1) as MessageBoxOptions)).response;
  },

  showErrorBox(title: string, content: string) {
    console.error(`${title}\n${content}`);
    void ask(toQuestion({ message: title, detail: content }));
  },
};

/** Where a download goes. As in Electron, the program has no part in this dialog. */
export async function showSaveDialog(options: SaveDialogOptions): Promise<SaveDialogReturnValue> {
  const { title = 'Speichern unter', defaultPath = '' } = options;
  const question = toQuestion({ message: title, buttons: ['Speichern', 'Abbrechen'], cancelId: 1 });
  const { response, path } = await ask({ ...question, path: defaultPath });
  return { canceled: response !== 0 || path === '', filePath: path };
}

function toQuestion({ title, message, detail = '', buttons = [], ...options }: MessageBoxOptions): Question {
  const { cancelId = 0, defaultId = 0, checkboxLabel = '', checkboxChecked = false } = options;
  return {
    title: title ?? program.name,
    message,
    detail,
    buttons: buttons.length > 0 ? buttons : ['OK'],
    cancelId,
    defaultId,
    checkboxLabel,
    checkboxChecked,
  };
}

// A dialog is a small program of its own: the main process may stand still until it is answered.
const command = () => [join(import.meta.dirname, 'dialog-window.js')];
const env = { ...process.env, ELECTRON_RUN_AS_NODE: '1' };

async function ask(question: Question): Promise<Reply> {
  if (isHeadless()) return dismiss(question);
  const child = spawn(process.execPath, command(), { env, stdio: ['pipe', 'pipe', 'inherit'] });
  const close = () => child.kill();
  process.once('exit', close); // no dialog outlives its program
  child.stdin.end(JSON.stringify(question));
  const answer = await text(child.stdout);
  process.off('exit', close);
  return readReply(answer, question);
}

function askAndStop(question: Question): Reply {
  if (isHeadless()) return dismiss(question);
  const input = JSON.stringify(question);
  const { stdout } = spawnSync(process.execPath, command(), {
    env,
    input,
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  return readReply(stdout.toString(), question);
}

/** What a person gets by pressing Escape, and a run without a display in any case. */
const dismiss = ({ cancelId, checkboxChecked }: Question): Reply => ({
  response: cancelId,
  checkboxChecked,
  path: '',
});

const readReply = (answer: string, question: Question) =>
  answer ? (JSON.parse(answer) as Reply) : dismiss(question);
