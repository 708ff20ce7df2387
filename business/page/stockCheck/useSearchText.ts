import { useState } from 'react';

/** A search field's text. `turn` changes with each search, as the key of a `useLoad`. */
export function useSearchText() {
  const [text, setText] = useState('');
  const [turn, setTurn] = useState(0);
  const onSearch = () => setTurn(last => last + 1);
  return {
    text,
    turn,
    searchFor(scanned: string) {
      setText(scanned);
      onSearch();
    },
    fieldProps: { value: text, onChangeText: setText, onSearch, hasButton: true },
  };
}
