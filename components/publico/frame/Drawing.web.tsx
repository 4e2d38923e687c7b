import type { DrawingProps } from './Drawing';

/** A browser draws by itself; the package that does it on phones is left out of the pages that clients load. */
export function Drawing({ grid, size, fits, paths }: DrawingProps) {
  return (
    <svg
      viewBox={`0 0 ${grid} ${grid}`}
      width={size}
      height={size}
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      style={fits ? { maxWidth: '100%', height: 'auto' } : { flexShrink: 0 }}
      aria-hidden
    >
      {paths.map((path) => (
        <path key={path.d} {...path} />
      ))}
    </svg>
  );
}
