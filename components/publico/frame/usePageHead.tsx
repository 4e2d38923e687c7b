import { useEffect } from 'react';
import { Platform } from 'react-native';

const isWeb = Platform.OS === 'web';

/** The page's name in the browser. Search engines find only pages with a description: others are personal links. */
export function usePageHead(title: string, description?: string): void {
  useEffect(() => {
    if (isWeb) document.title = title;
  }, [title]);

  useEffect(() => {
    if (!isWeb) return;
    const entry = document.createElement('meta');
    entry.name = description ? 'description' : 'robots';
    entry.content = description ?? 'noindex';
    document.head.append(entry);
    return () => entry.remove();
  }, [description]);
}
