import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { checkCardNo } from '@/app/format/validators';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import type { UserInfo } from '@/app/store/userInfo';
import { changeUserInfo } from '@/business/domain/user/userActions';
import { getUserInfoAction, updateRealNameAction } from '@/business/domain/user/userApi';
import { useCardPhotos } from './useCardPhotos';

export function useRealname() {
  const userId = useStationId();
  const isVerified = useAppSelector(({ user }) => Boolean(user.userInfo.userCradNo));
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

  function finish(proved: Pick<UserInfo, 'userCradNo' | 'userRealName'>) {
    Toast.showShortCenter('实名认证成功');
    setTimeout(() => {
      void changeUserInfoTo(proved);
      closePage();
    }, 1000);
  }

  // Another phone may have done it since this one signed in, and a member can't do it again.
  useLoad(async () => {
    if (isVerified) return;
    const { userCradNo, userRealName } = (await ask(getUserInfoAction, { userId })) ?? {};
    if (userCradNo) finish({ userCradNo, userRealName });
  });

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
    finish({ userCradNo: cardNo, userRealName: name });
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
