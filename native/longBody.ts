/** A long text as the body of a request. */
export const longBody = (text: string, _type: string): string | Blob => text;
