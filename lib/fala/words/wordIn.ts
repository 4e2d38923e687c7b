/** Whether a bare text has one of these, as whole words. */
export const wordIn = (words: string) => {
  const pattern = new RegExp(`\\b(?:${words})\\b`);
  return (text: string): boolean => pattern.test(text);
};
