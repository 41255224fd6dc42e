// What holds the plank: one column that keeps it fully tilted, two that keep it level, or nothing.
export type ColumnState = 'singleColumn' | 'doubleColumns' | 'noColumns';
