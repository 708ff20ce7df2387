/**
 * Lets TypeScript accept style sheet imports, such as those in main.tsx.
 */
declare module '*.css';
