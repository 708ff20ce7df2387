import { ScrollPage } from '@/common/components/page/Page';

export default function TestPrintPage() {
  return <ScrollPage title="测试页面" />;
}
