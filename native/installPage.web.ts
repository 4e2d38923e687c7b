/*
 * Holds the browser's offer to install the page until the app asks for it. The offer comes as an
 * event; `keep` stores it and tells the listeners, who can then ask `canInstall`. `install` uses
 * it up, and an installation clears it too. Apart from that, `describeApp` adds the app's tags to
 * the page's head.
 */
import type { PageApp } from './installPage';

interface InstallPrompt extends Event {
  prompt(): Promise<void>;
  userChoice: Promise<{ outcome: 'accepted' | 'dismissed' }>;
}

let waiting: InstallPrompt | null = null;
const listeners = new Set<() => void>();

const inBrowser = typeof document !== 'undefined';
/** Its browsers install nothing by themselves: the person finds it in their menu. */
export const isIphone = inBrowser && /iphone|ipad|ipod/i.test(navigator.userAgent);
export const isInstalled =
  inBrowser && !!globalThis.matchMedia?.('(display-mode: standalone), (display-mode: fullscreen)').matches;

function keep(prompt: InstallPrompt | null): void {
  // Set before the listeners run, so that `canInstall` already gives them the new answer.
  waiting = prompt;
  listeners.forEach((listener) => listener());
}

if (inBrowser) {
  window.addEventListener('beforeinstallprompt', (event) => {
    event.preventDefault(); // the page has a button for it
    keep(event as InstallPrompt);
  });
  window.addEventListener('appinstalled', () => keep(null));
}

export function describeApp({ name, icon, manifest }: PageApp): () => void {
  const parts = [
    element('link', { rel: 'manifest', href: manifest }),
    element('meta', { name: 'apple-mobile-web-app-title', content: name }),
    ...(icon ? [element('link', { rel: 'apple-touch-icon', href: icon })] : []),
  ];
  document.head.append(...parts);
  return () => parts.forEach((part) => part.remove());
}

export const canInstall = (): boolean => waiting !== null;

export function onInstallable(listener: () => void): () => void {
  // A function added twice is told once, and the first removal ends both.
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export async function install(): Promise<boolean> {
  const prompt = waiting;
  if (!prompt) return false;
  await prompt.prompt();
  // A choice that fails counts as a no: null gives false below.
  const choice = await prompt.userChoice.catch(() => null);
  keep(null); // a browser lets it be used once
  return choice?.outcome === 'accepted';
}

function element(tag: string, attributes: Record<string, string>): HTMLElement {
  // These are set as properties, so a key must be the element's property name: `className`, not
  // `class`.
  return Object.assign(document.createElement(tag), attributes);
}
