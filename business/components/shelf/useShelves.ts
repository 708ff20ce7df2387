import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { queryShelfAction } from '@/business/domain/shelf/shelfApi';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/** Returns the function that requests the station's shelves. */
export function useQueryShelf() {
  const userId = useStationId();
  const ask = useAsk();
  return async (): Promise<ShelfInfo[]> => (await ask(queryShelfAction, { userId })) ?? [];
}

/** The station's shelves; undefined until they have come. */
export const useShelves = (options?: { onEachAppear: boolean }): ShelfInfo[] | undefined =>
  useLoad(useQueryShelf(), options).data;
