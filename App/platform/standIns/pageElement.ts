/** What the browser's stand-ins for the phone's own dialogs and notifications are made of. */

export const systemCard: Partial<CSSStyleDeclaration> = {
  boxSizing: 'border-box',
  padding: '16px 20px',
  border: 'none',
  borderRadius: '20px',
  colorScheme: 'light dark',
  color: 'light-dark(#1d1d1f, #f5f5f7)',
  background: 'light-dark(#fbfaf8, #2c2b2a)',
  boxShadow: '0 12px 40px rgb(0 0 0 / 0.3)',
  font: '15px/1.4 system-ui, sans-serif',
}

export const systemButton: Partial<CSSStyleDeclaration> = {
  minHeight: '48px',
  padding: '0 16px',
  border: 'none',
  borderRadius: '14px',
  color: 'inherit',
  background: 'light-dark(#eceae5, #3d3b39)',
  font: '600 15px system-ui, sans-serif',
  cursor: 'pointer',
}

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  style: Partial<CSSStyleDeclaration>,
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag)
  Object.assign(made.style, style)
  made.append(...children)
  return made
}
