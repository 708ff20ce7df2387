import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { queryShelfApi } from '@/business/domain/shelf/shelfApi';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/** Returns the function that requests the station's shelves. */
export function useQueryShelf() {
  const userId = useStationId();
  return (): Promise<ShelfInfo[]> => queryShelfApi({ userId });
}

/** The station's shelves; undefined until they have come. */
export const useShelves = (options?: { onEachAppear: boolean }): ShelfInfo[] | undefined =>
  useLoad(useQueryShelf(), options).data;
