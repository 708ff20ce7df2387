/** A phone never takes the end of a drag for a tap. */
export function dropComingTap() {}
