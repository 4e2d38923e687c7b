/** Called with each link that opens the app, before its screen is looked up. */
export function redirectSystemPath({ path }: { path: string }): string {
  return path;
}
