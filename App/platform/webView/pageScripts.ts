/** Scripts that run inside a page and report to the view around it. */

/** In the head it runs at once, and a tag that the page's text leaves open can't swallow it. */
export function withScript(html: string, script: string): string {
  return html.replace(/<\/head>|$/i, (end) => script + end)
}

/** Calls `report` with the page's height whenever that changes. */
export const watchHeight = (report: string) => `
  new ResizeObserver(() => (${report})(document.documentElement.offsetHeight))
    .observe(document.documentElement);`

/**
 * A browser tells nothing about what happens in a frame of another origin. So a page given as text
 * gets this script, and the local server's pages include it: it reports the load, and leaves it to
 * the app whether a link is followed.
 */
export const pageReporter = `<script>(() => {
  if (parent === window) return;
  const report = (message) => parent.postMessage(message, '*');
  addEventListener('DOMContentLoaded', () => report({ kind: 'load', url: location.href }));
  addEventListener('click', (event) => {
    const link = event.target.closest('a[href]');
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    const written = link.getAttribute('href');
    if (written.startsWith('#')) document.getElementById(written.slice(1))?.scrollIntoView();
    else report({ kind: 'link', url: link.href });
  });
  ${watchHeight("(height) => report({ kind: 'height', height })")}
})()</script>`
