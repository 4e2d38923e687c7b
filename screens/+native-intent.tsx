/**
 * Called with each link that opens the app, before its screen is looked up. What follows the "#" are tokens of a
 * sign-in, which the router has no use for.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  return path.split('#')[0] ?? '';
}
