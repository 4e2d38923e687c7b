/** Most browsers on a computer have no share sheet. */
export async function shareText(text: string): Promise<boolean> {
  if (!navigator.share) return false;
  await navigator.share({ text });
  return true;
}
