import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';

type Router = NonNullable<ReturnType<typeof useNavigationContainerRef>['current']>;

/**
 * After a reload the router knows nothing of the pages before it. Gone back to by the browser, one of them makes it
 * build its state anew, and by a new key also its root: with every provider in it, which would open the account again.
 * Here the root keeps its key, and only the screens change.
 */
export function useSteadyRoot(): void {
  const container = useNavigationContainerRef();
  useEffect(() => keepRoot(container.current), [container]);
}

/** Gives the way back. */
function keepRoot(router: Router | null): (() => void) | undefined {
  if (!router) return;
  const { resetRoot } = router;
  router.resetRoot = (state) => {
    // A state that the router knows has all its keys.
    if (!state || state.stale === false) return resetRoot(state);
    const [root] = router.getRootState().routes;
    const routes = state.routes.map((route) =>
      route.name === root?.name ? { key: root.key, ...route } : route,
    );
    resetRoot({ ...state, routes });
  };
  return () => void (router.resetRoot = resetRoot);
}
