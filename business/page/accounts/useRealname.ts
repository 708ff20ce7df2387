import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { checkCardNo } from '@/app/format/validators';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useStationId } from '@/app/store/hooks';
import { changeUserInfo } from '@/business/domain/user/userActions';
import { updateRealNameAction } from '@/business/domain/user/userApi';
import { useCardPhotos } from './useCardPhotos';

export function useRealname() {
  const userId = useStationId();
  const [name, setName] = useState('');
  const [cardNo, setCardNo] = useState('');
  const [userProSelect, setUserProSelect] = useState(false);
  const { photos, choose } = useCardPhotos();
  const ask = useAsk();
  const { changeUserInfoTo } = useActions({ changeUserInfoTo: changeUserInfo });
  const closePage = useClosePage();

  function leaveCardNo() {
    if (checkCardNo(cardNo)) return;
    Toast.showShortCenter('身份证格式有误');
    setCardNo('');
  }

  function finish() {
    Toast.showShortCenter('实名认证成功');
    setTimeout(() => {
      void changeUserInfoTo({ userCradNo: cardNo, userRealName: name });
      closePage();
    }, 1000);
  }

  const submit = useSubmit(async () => {
    if (!userProSelect) return Toast.showShortCenter('请勾选协议');
    if (!name) return Toast.showShortCenter('姓名不能为空');
    if (!checkCardNo(cardNo)) return Toast.showShortCenter('身份证格式不正确');
    const [idCardFrontUrl, idCardBackUrl] = [photos.firstPic.path, photos.secondPic.path];
    if (!idCardFrontUrl || !idCardBackUrl) return Toast.showShortCenter('请拍摄身份证正反面');
    await ask(updateRealNameAction, {
      stationId: userId,
      realName: name,
      idCard: cardNo,
      idCardFrontUrl,
      idCardBackUrl,
    });
    finish();
    return 'done';
  });

  const toggleAgreed = () => setUserProSelect(!userProSelect);
  return {
    name,
    setName,
    cardNo,
    setCardNo,
    leaveCardNo,
    userProSelect,
    toggleAgreed,
    photos,
    choosePhoto: choose,
    submit,
  };
}
