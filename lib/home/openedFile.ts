import { setPendingFile } from './pending';

/**
 * The screen for a file that was opened with the app: the statement import, which finds the file waiting. Null for any
 * other link.
 */
export function screenOfFile(link: string): '/extrato/importar' | null {
  if (!/^(content|file):\/\//i.test(link)) return null;
  try {
    const [name = ''] = decodeURIComponent(link.slice(link.lastIndexOf('/') + 1)).split('?');
    setPendingFile({ name, uri: link });
    return '/extrato/importar';
  } catch {
    return null;
  }
}
