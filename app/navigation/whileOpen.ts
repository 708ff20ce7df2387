import { isPromise } from '@/common/base/isPromise';
import { callableNotLoading, type Dispatchable, type StateFunction } from '../store/middleware';
import { stackActions } from './routesReducer';

const { reset: _, ...moves } = stackActions;
const isMove = (form: unknown) => Object.values<unknown>(moves).includes((form as { type?: unknown } | null)?.type);

/** The same form, but it changes the stack only as long as the page that dispatches it is open, however late it does so. */
export function whileOpen(isOpen: () => boolean, form: unknown): Dispatchable {
  const follow = (part: unknown) => whileOpen(isOpen, part);
  if (Array.isArray(form)) return form.map(follow);
  if (isPromise(form)) return keepingQuiet(form, Promise.resolve(form).then(follow));
  if (typeof form === 'function')
    return keepingQuiet(form, (state: Parameters<StateFunction>[0]) => follow((form as StateFunction)(state)));
  return isMove(form) && !isOpen() ? undefined : (form as Dispatchable);
}

const keepingQuiet = <Form extends Dispatchable>(form: object, next: Form) =>
  (form as StateFunction).disableLoading ? callableNotLoading(next) : next;
