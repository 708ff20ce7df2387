type TypedField = 'inputName' | 'inputPhone' | 'autoNumber';

/** What the operator entered for a parcel, by field. */
export type Typed = Partial<Record<TypedField, string>>;
export type TypedParcel = Typed & { typed?: Typed };

/** Whether the field still shows what the operator entered. Then nothing that is found out takes its place. */
export const isTyped = (parcel: TypedParcel, field: TypedField) =>
  Boolean(parcel[field]) && parcel.typed?.[field] === parcel[field];

/** The name of a recipient who was looked up. */
export const nameOf = (parcel: TypedParcel = {}, found = '') =>
  (isTyped(parcel, 'inputName') && parcel.inputName) || found;
