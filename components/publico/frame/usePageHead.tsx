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
    const name = description ? 'description' : 'robots';
    // The server may have written one, which knew less.
    document.querySelector(`meta[name=${name}]`)?.remove();
    const entry = Object.assign(document.createElement('meta'), { name, content: description ?? 'noindex' });
    document.head.append(entry);
    return () => entry.remove();
  }, [description]);
}
