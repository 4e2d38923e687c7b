import type { Page } from 'playwright-core';

/** What a person sees and touches, by its whole text. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

export const press = (page: Page, name: string | RegExp) => button(page, name).click();

export const see = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).waitFor();
