import { useEffect } from 'react';
import { Platform } from 'react-native';

const isWeb = Platform.OS === 'web';

/** The page's name in the browser. Personal links stay out of the search engines. */
export function usePageHead(title: string): void {
  useEffect(() => {
    if (isWeb) document.title = title;
  }, [title]);

  useEffect(() => {
    if (!isWeb) return;
    const robots = document.createElement('meta');
    robots.name = 'robots';
    robots.content = 'noindex';
    document.head.append(robots);
    return () => robots.remove();
  }, []);
}
