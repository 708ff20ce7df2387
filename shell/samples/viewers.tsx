/*
 * Shows the calendar list and the zoomable photo viewer, each in a box of fixed height. The photos
 * are SVG data URIs made here, so no network is needed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Toast } from '@/common/base/toast';
import { CalendarListView, type DayMarks } from '@/common/components/pickers/CalendarListView';
import { ZoomImageViewer } from '@/common/components/media/ZoomImageViewer';
import type { SampleGroup } from './sample';

function Calendar() {
  // Keyed by date string. The first press on a day marks it `end`, and later presses set
  // `between`; the spread keeps the other days.
  const [marks, setMarks] = useState<DayMarks>({});
  return (
    <View style={styles.page}>
      <CalendarListView
        pastScrollRange={1}
        markedDates={marks}
        onDayPress={({ dateString }) => setMarks({ ...marks, [dateString]: marks[dateString] ? 'between' : 'end' })}
      />
    </View>
  );
}

/**
 * Encoding is required: a raw `#` from a colour would begin a URL fragment and cut the picture
 * short.
 */
const drawPhoto = (colour: string, text: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="600" height="800"><rect width="600" height="800" fill="${colour}"/><rect x="90" y="180" width="420" height="440" fill="#fff"/><text x="300" y="420" font-size="56" text-anchor="middle">${text}</text></svg>`)}`;
/**
 * The middle entry has no picture, to show how the viewer copes.
 */
const photos = [{ url: drawPhoto('#c69c6d', 'A-3-2-0018') }, { url: '' }, { url: drawPhoto('#8d6e63', 'B-1-4-0231') }];

const Photos = () => (
  <View style={styles.page}>
    <ZoomImageViewer images={photos} onSave={() => Toast.show('保存')} />
  </View>
);

export const viewers: SampleGroup = {
  title: '日历与照片',
  samples: [
    { title: '日历', View: Calendar },
    { title: '照片（第二张无法显示）', View: Photos },
  ],
};

const styles = StyleSheet.create({ page: { height: 500, marginBottom: 10 } });
