/** Given as text, a browser would copy it where the page is drawn, and stand still for seconds. */
export const longBody = (text: string, type: string): string | Blob => new Blob([text], { type });
