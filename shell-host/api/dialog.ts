import type {
  MessageBoxOptions,
  MessageBoxReturnValue,
  OpenDialogOptions,
  OpenDialogReturnValue,
  SaveDialogOptions,
  SaveDialogReturnValue,
} from 'electron';

/** Electron's dialogs take the window that they belong to as first argument, or leave it out. */
type WithWindow<Options> = [options: Options] | [window: unknown, options: Options];

const optionsOf = <Options>(args: WithWindow<Options>) => args.at(-1) as Options;

/** What a person would get by pressing Escape. */
const cancelled = ({ cancelId, defaultId }: MessageBoxOptions) => cancelId ?? defaultId ?? 0;

export const dialog = {
  showMessageBox: (...args: WithWindow<MessageBoxOptions>): Promise<MessageBoxReturnValue> =>
    Promise.resolve({ response: cancelled(optionsOf(args)), checkboxChecked: false }),

  showMessageBoxSync: (...args: WithWindow<MessageBoxOptions>) => cancelled(optionsOf(args)),

  showErrorBox: (title: string, content: string) => console.error(`${title}\n${content}`),

  showOpenDialog: (..._args: WithWindow<OpenDialogOptions>): Promise<OpenDialogReturnValue> =>
    Promise.resolve({ canceled: true, filePaths: [] }),

  showSaveDialog: (..._args: WithWindow<SaveDialogOptions>): Promise<SaveDialogReturnValue> =>
    Promise.resolve({ canceled: true, filePath: '' }),
};

/** Where a download goes. A program that answers its own dialogs has no say here, as in Electron. */
export const showSaveDialog = dialog.showSaveDialog;
