import type { RichtextEditorProps } from '@veltrana/rich-text/RichtextEditor';
import type { Locator, Page } from 'playwright-core';

/** An editor keeps itself at the element that it writes in. */
type EditableElement = HTMLElement & { editor: Parameters<RichtextEditorProps['onUpdate']>[1] };

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const readStored = (editable: Locator) =>
  editable.evaluate((element) => (element as EditableElement).editor.getHTML());

export async function enterEmptyEditor(page: Page) {
  const editable = field(page, 'Leer');
  await editable.click();
  return { page, editable, frame: page.locator('[data-slot=richtext-editor]', { has: editable }) };
}

/** Loads any HTML into editors and viewers. */
export async function load(page: Page, html: string) {
  await field(page, 'HTML').fill(html);
  await page.getByRole('button', { name: 'Zeigen', exact: true }).click();
  await field(page, 'Im Editor').waitFor();
}

export async function paste(editable: Locator, content: Record<string, string>) {
  await editable.evaluate((element, data) => {
    const clipboardData = new DataTransfer();
    for (const [type, text] of Object.entries(data)) clipboardData.setData(type, text);
    element.dispatchEvent(new ClipboardEvent('paste', { bubbles: true, cancelable: true, clipboardData }));
  }, content);
}
