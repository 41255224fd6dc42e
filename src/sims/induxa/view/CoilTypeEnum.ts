// The two kinds of coil, by their number of loops.
const CoilTypeEnum = Object.freeze({ TWO_COIL: 'two-coil', FOUR_COIL: 'four-coil' } as const);

export type CoilType = (typeof CoilTypeEnum)[keyof typeof CoilTypeEnum];

export default CoilTypeEnum;
