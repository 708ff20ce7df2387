/*
 * Shows a feedback record handed over as a page parameter, without loading anything itself. The
 * annex is turned into a list of addresses, whose thumbnails open the picture page at the tapped
 * position. A reply is HTML and is rendered in a WebView, which can't size itself to its content:
 * an injected script measures the document and posts the height back, and that height is given to
 * the surrounding view.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import type { FeedbackRecord } from '@/business/domain/types/feedback';
import { ThemeColors } from '@/common/base/theme';
import { ResizeImage } from '@/common/components/media/images';
import { ScrollPage } from '@/common/components/page/Page';
import { WebView } from '@/native/WebView';
import { feedbackType, picturesOf } from './feedback';

/** Keeps the margins of the reply inside the height that is measured. */
const replyStyle =
  '<style>body{margin:0;display:flow-root;color:#333;font-family:sans-serif;line-height:1.5}img{max-width:100%}</style>';

/**
 * Runs inside the web page. The viewport is set before the measurement, so scrollHeight is read
 * after the scale has been requested. postMessage carries strings only, hence String() here and
 * parseInt on the receiving side. The closing true gives the injected script a plain final value,
 * as the WebView library asks for.
 */
const measureScript = `
var meta = document.createElement('meta');
meta.name = 'viewport';
meta.content = 'initial-scale=0.5, maximum-scale=0.5, user-scalable=0';
document.head.appendChild(meta);
window.ReactNativeWebView.postMessage(String(document.body.scrollHeight));
true;`;

/**
 * The label has a minimum width and the value takes the rest, so values line up in a column. A
 * missing value still renders the row, with the text left blank.
 */
const Fact = ({ label, value }: { label: string; value?: string }) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

/** One feedback, and the platform's reply. */
export default function FeedDetailPage({ feedDetail }: { feedDetail: FeedbackRecord }) {
  // An absent type becomes an empty key, which feedbackType doesn't contain, so the row shows no
  // name. Type 2 gives 产品问题.
  const { type = '', content, annex, contact, replyContent } = feedDetail;
  const { pushTo } = useNavigation();
  // Starts at 0, so the reply takes no space until the script reports. A message that doesn't
  // parse as a number also ends up as 0 instead of passing NaN to the layout.
  const [height, setHeight] = useState(0);
  // The whole list goes to PicInfoPage along with the index, so both must come from this same
  // array. It is empty when there is no annex, and the attachment row is then left out.
  const urls = picturesOf(annex);
  return (
    <ScrollPage title="意见反馈">
      <View style={styles.block}>
        <Fact label="问题类型：" value={feedbackType[type]} />
        <Fact label="反馈内容：" value={content} />
        {urls.length > 0 && (
          <View style={styles.fact}>
            <Text style={styles.label}>附件：</Text>
            {urls.map((uri, index) => (
              <TouchableOpacity
                key={index}
                onPress={() => void pushTo({ page: 'PicInfoPage', params: { urls, index } })}
                accessibilityRole="button"
                accessibilityLabel={`附件${index + 1}`}
              >
                <ResizeImage style={styles.tile} source={{ uri }} />
              </TouchableOpacity>
            ))}
          </View>
        )}
        <Fact label="联系电话：" value={contact} />
      </View>
      {!!replyContent && (
        <View style={styles.block}>
          <Text style={styles.label}>客服回复：</Text>
          <View style={{ height }} testID="reply">
            <WebView
              style={styles.reply}
              source={{ html: replyStyle + replyContent }}
              javaScriptEnabled
              injectedJavaScript={measureScript}
              onMessage={({ nativeEvent }) => setHeight(parseInt(nativeEvent.data, 10) || 0)}
            />
          </View>
        </View>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  block: { gap: 10, marginTop: 10, padding: 15, backgroundColor: 'white' },
  fact: { flexDirection: 'row', flexWrap: 'wrap' },
  label: { minWidth: 78, fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor },
  value: { flex: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  tile: { width: 70, height: 70, marginRight: 10, borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  reply: { backgroundColor: 'transparent' },
});
