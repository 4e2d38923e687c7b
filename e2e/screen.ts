import type { FileChooser, Page } from 'playwright-core';

/** What a person sees and touches, by its whole text. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

export const press = (page: Page, name: string | RegExp) => button(page, name).click();

export const see = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).waitFor();

/** Presses what asks for a file, and gives it one. */
export async function chooseFile(page: Page, name: string, file: Parameters<FileChooser['setFiles']>[0]) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, name);
  await (await chooser).setFiles(file);
}
