/**
 * Declares just enough of `react-dom/client` to create a root and render into it.
 */
declare module 'react-dom/client' {
  export function createRoot(container: Element): {
    render(content: import('react').ReactNode): void;
  };
}
