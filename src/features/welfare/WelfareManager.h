#pragma once
#include "features/FeatureManager.h"
#include "login/servers/LoginNoticeMgr.h"
#include "protocol/welfare.h"
#include "storage/remembered/PerCharacter.h"

namespace Modules::Mgr {

// The gifts of the welfare hall.
class WelfareManager : public FeatureManager, public Singleton<WelfareManager> {
  CLASS(WelfareManager, FeatureManager);
  static constexpr Requests request{"welfare_req"};
  static constexpr Requests requestBless{"bless_action_req"};
  static constexpr Requests requestMobile{"bind_mobile_action_req"};
  static constexpr Requests requestNotice{"announcement_req"};

  void RequestLevelReward();
  void RequestLevelNumInfo();
  void RequestDrawLevelReward(int32_t levelRewardId);
  void RequestSignInInfo();
  void RequestDrawSignInDaily();
  void RequestDrawSignInCumulative(int32_t day);  // for so many days
  void ZeroClock();

  void RequirePrayInfo();
  void RequirePray(int32_t prayType);  // free, if it can be

  // The login's hot notices. Whoever reads them to the end is rewarded, once for each text.
  FIELD(0, bool, hasHotNotice);
  FIELD(0, Ref<LoginNoticeMgr::Notices>, noticeInfoList, make<LoginNoticeMgr::Notices>());
  std::string GetNoticeStrMd5();
  static uint8_t GetCheckCode(const std::string& noticeMd5);
  void QueryNoticeRewardStatus();  // only when there are any
  void RequestDrawNoticeReward();

  FIELD(0, bool, canBind);  // a phone to the account
  bool ShowBindPhoneTip();  // its panel has not been seen yet
  void ShowBindPhoneTip(bool value);
  bool OnCheckBindPhoneTip();
  void RequestBindInfo();
  void GetVerificationCode(const std::string& phone_number);
  void CommitVerificationCode(const std::string& verifi_code);

  void WelfareResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnBlessResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnBindMobileResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status);

 private:
  std::string _noticeStrMd5;  // none before notices have come
  PerCharacter<bool> showsBindPhoneTip_{true};
};

}  // namespace Modules::Mgr

using Modules::Mgr::WelfareManager;
