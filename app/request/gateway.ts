import { callWithLoading, type CallOptions } from '../store/loading';
import { createApi, type ApiOptions } from './createApi';

interface Operation {
  request: object;
  reply: unknown;
}

interface GatewayFields {
  /** The user's id. */
  stationId: string | number | undefined;
  _options?: ApiOptions;
}

/** One path that many server operations share; each request names its own. `Table` tells by that name what it sends and gets. */
export function createGateway<Table extends { [Name in keyof Table]: Operation }>(path: string) {
  type Name = keyof Table;
  type Fields<Of extends Name> = Table[Of]['request'] & GatewayFields;
  type Request = { [Of in Name]: { actionName: Of } & Fields<Of> & CallOptions<Table[Of]['reply']> }[Name];

  const api = createApi<object>(path);
  const tvSendAppApi = <Of extends Name>(request: { actionName: Of } & Fields<Of>) =>
    api(request) as Promise<Table[Of]['reply']>;
  const tvSendAppAction = callWithLoading(api) as (request: Request) => Promise<never[]>;
  return {
    tvSendAppApi,
    tvSendAppAction,
    /** A single operation for `ask`, which takes the reply's type from it: `ask(createSendAction(copyOrder), fields)`. */
    createSendAction:
      <Of extends Name>(actionName: Of) =>
      (request: Fields<Of> & CallOptions<Table[Of]['reply']>) =>
        tvSendAppAction({ ...request, actionName } as Request),
    /** A single operation: `const copyOrderApi = createSendApi(copyOrder)`. */
    createSendApi:
      <Of extends Name>(actionName: Of) =>
      (request: Fields<Of>) =>
        tvSendAppApi({ ...request, actionName }),
  };
}
