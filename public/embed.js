// The booking button on somebody's own website:
// <script src="…/embed.js" data-slug="ana" data-cor="#0F766E" data-texto="Agendar horário" async></script>
(() => {
  const script = document.currentScript;
  const { slug, cor, texto } = script.dataset;
  if (!slug) return;

  const color = /^#[0-9a-f]{6}$/i.test(cor) ? cor : '#0F766E';
  const link = document.createElement('a');
  link.href = new URL(`agendar/${encodeURIComponent(slug)}`, script.src);
  link.target = '_blank';
  link.rel = 'noopener';
  link.textContent = texto || 'Agendar horário';
  link.style.cssText = `
    position: fixed; right: 16px; bottom: calc(16px + env(safe-area-inset-bottom)); z-index: 2147483000;
    box-sizing: border-box; max-width: calc(100vw - 32px); padding: 15px 22px; border-radius: 28px;
    font: 700 16px/1.3 system-ui, sans-serif; text-align: center; text-decoration: none; overflow-wrap: anywhere;
    color: ${isBright(color) ? '#0A0A0B' : '#FFFFFF'}; background: ${color};
    box-shadow: 0 0 0 1px rgba(255, 255, 255, 0.5), 0 4px 16px rgba(0, 0, 0, 0.3)`;

  // The styles of the page around it end at the shadow root.
  const host = document.createElement('div');
  host.attachShadow({ mode: 'open' }).append(link);
  if (document.body) document.body.append(host);
  else addEventListener('DOMContentLoaded', () => document.body.append(host));

  /** Black reads better on it than white. */
  function isBright(hex) {
    const [r, g, b] = [1, 3, 5].map((at) => (parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2);
    return 0.2126 * r + 0.7152 * g + 0.0722 * b > 0.179;
  }
})();
