/** A request that failed has shown its toast already. A fault in our own code must not pass for one. */
export function passOnFault(failure: unknown) {
  if (failure instanceof TypeError || failure instanceof ReferenceError) throw failure;
}
