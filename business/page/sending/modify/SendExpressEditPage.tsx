/*
 * A form for either the sender or the receiver of an order, chosen by `title`. `blocks` translates
 * the neutral names (name, phone, province and so on) into the order's own field names, so one
 * form serves both. The fields are copied on opening and handed back through `callback` when
 * confirmed; leaving in another way changes nothing.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { useClosePage } from '@/app/navigation/useClosePage';
import { Toast } from '@/common/base/toast';
import { FormPage } from '@/common/components/page/FormPage';
import { CreateExpressOrderInfoRowView as Row, RenderOrderInfoInput as Input } from '../entry/cells';
import { RegionRow } from '../entry/RegionRow';
import { look } from '../parts/look';
import { blocks, partyFieldsOf, type BlockTitle, type PartyFields } from './partyFields';

interface Params extends Partial<PartyFields> {
  title: BlockTitle;
  callback?: (fields: Omit<PartyFields, 'sendName'>) => void;
}

/** Edits one party of an order and hands it back. The sender's name stays. */
export default function SendExpressEditPage({ navParams: { title, callback, ...given } }: { navParams: Params }) {
  const closePage = useClosePage();
  // Fields that were not given become '', so the inputs have a string from the start.
  const [fields, setFields] = useState(() => partyFieldsOf(given));
  const { name, phone, province, city, area, address } = blocks[title];
  const isSender = title === '寄件人';
  // Spreads the fields of the current render, so two calls in one event would lose the first. That
  // is why a picked region sets province, city and area in a single call.
  const change = (changes: Partial<PartyFields>) => setFields({ ...fields, ...changes });

  // Reports the first gap and stops. The sender's name cannot be edited here and so is not asked
  // for; of the region just the province is required, as city and area may be empty.
  const confirm = () => {
    if (!isSender && !fields[name]) return Toast.showShortBottom('请输入收件人姓名~');
    if (!fields[phone]) return Toast.showShortBottom(`请输入${title}手机号~`);
    if (!fields[province]) return Toast.showShortBottom('选择省市区~');
    if (!fields[address]) return Toast.showShortBottom('请输入详细地址~');
    // Still holds the fields of both parties, those of the other one as ''. The receiver of the
    // callback must take just the block it asked for, or it would blank the other party.
    const { sendName: _, ...edited } = fields;
    callback?.(edited);
    closePage();
  };

  // A lone line break is ignored, so pressing return in an empty address does not count as text.
  return (
    <FormPage title={`${title}信息`} hasRows submitTitle="确定" onSubmit={confirm}>
      <Row>
        {isSender ? (
          <Text style={look.label}>{fields.sendName}</Text>
        ) : (
          <Input
            value={fields[name]}
            placeholder={`请填写${title}姓名`}
            onChangeText={text => change({ [name]: text })}
          />
        )}
      </Row>
      <Row>
        <Input
          value={fields[phone]}
          placeholder={isSender ? '请填写手机号' : '请填写手机号或固话'}
          onChangeText={text => change({ [phone]: text })}
        />
      </Row>
      <RegionRow
        isPlain
        region={{ province: fields[province], city: fields[city], area: fields[area] }}
        onPick={picked => change({ [province]: picked.province, [city]: picked.city, [area]: picked.area })}
      />
      <Row isLast>
        <Input
          multiline
          maxLength={40}
          value={fields[address]}
          placeholder="请填写详细地址，至少5个字"
          onChangeText={text => text !== '\n' && change({ [address]: text })}
        />
      </Row>
    </FormPage>
  );
}
