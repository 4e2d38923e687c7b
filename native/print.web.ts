import type { Print } from './print';

let last: HTMLIFrameElement | undefined;

/** A browser makes its PDFs itself, among its printers. */
export async function sharePdf({ html, name = '' }: Print): Promise<string | null> {
  // It stays until the next one: some browsers still read it after `print` has returned.
  last?.remove();
  const frame = document.createElement('iframe');
  last = frame;
  // No scripts: whatever a document holds, it can only be looked at.
  frame.sandbox.add('allow-same-origin', 'allow-modals');
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0';
  frame.ariaHidden = 'true';
  frame.tabIndex = -1;
  frame.srcdoc = html;
  await new Promise((loaded) => {
    // In the midst of its loading a page puts off printing, and `print` would not wait for the person.
    frame.onload = () => setTimeout(loaded);
    document.body.append(frame);
  });

  // The browser names the file after the page around the frame.
  const { title } = document;
  document.title = name || frame.contentDocument!.title;
  frame.contentWindow!.print();
  document.title = title;
  return null;
}
