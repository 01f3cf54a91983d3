import { escapeHtml, scriptJson } from "./http";

/** Puts what the browser's host must know into the page, ahead of the app's own script. */
export function withHost(html: string, host: Record<string, unknown>): string {
  const script = `<script>globalThis.__VANDU_HOST__=${scriptJson(host)}</script>`;
  const first = html.search(/<script\b/i);
  const end = html.search(/<\/head>|<\/body>|$/i);
  const at = first >= 0 ? first : end;
  return html.slice(0, at) + script + html.slice(at);
}

/** Stands in for the app while there is no browser build. */
export function stateOfService(facts: Record<string, string>): string {
  const rows = Object.entries(facts)
    .map(([name, value]) => `<dt>${escapeHtml(name)}</dt><dd>${escapeHtml(value)}</dd>`)
    .join("");
  return `<!doctype html><html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Vandu service</title><style>body{font:16px/1.5 system-ui,sans-serif;max-width:32rem;margin:3rem auto;padding:0 1rem;color:#222}dt{color:#777}dd{margin:0 0 .75rem}</style></head><body><h1>The service is running</h1><p>There is no browser build yet.</p><dl>${rows}</dl></body></html>`;
}
