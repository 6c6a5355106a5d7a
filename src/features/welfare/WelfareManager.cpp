/*
 * Asks the server about the player's welfare and passes the answers on: level rewards, sign-in,
 * blessings, the reward for reading notices and the binding of a phone. Level, sign-in and
 * blessing states are kept in the player's data objects, while the notice digest and canBind are
 * kept here. Answers reach the panels through events, and the red dots at the end read the stored
 * states. The notice reward needs an order of calls: QueryNoticeRewardStatus works out the digest
 * that RequestDrawNoticeReward later sends.
 */
#include "features/welfare/WelfareManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/SignInEvents.h"
#include "events/WelfareEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "features/welfare/LevelRewardData.h"
#include "features/welfare/PrayData.h"
#include "features/welfare/SignInData.h"
#include "kernel/Method.h"
#include "loading/FileUtils.h"
#include "login/servers/LoginNoticeMgr.h"
#include "net/paid.h"
#include "storage/SystemConfig.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {
using GameData::Function;

DESCRIBE(WelfareManager)

// ---- Levels and days

void WelfareManager::RequestLevelReward() {
  SCRIPTED(RequestLevelReward);
  request(ACTION_WELFARE_LEVEL_REWARD_REQ);
}
void WelfareManager::RequestLevelNumInfo() {
  SCRIPTED(RequestLevelNumInfo);
  request(ACTION_WELFARE_LEVEL_NUM_REQ);
}
void WelfareManager::RequestDrawLevelReward(int32_t levelRewardId) {
  SCRIPTED(RequestDrawLevelReward, levelRewardId);
  // Requests that claim a reward are wrapped in once(), while the plain queries beside them are
  // not. The answer to this one brings the level list again, so no extra query is needed after a
  // draw.
  request(once(ACTION_WELFARE_AWARD_LEVEL_REWARD_REQ), levelRewardId);
}
void WelfareManager::RequestSignInInfo() {
  SCRIPTED(RequestSignInInfo);
  request(ACTION_WELFARE_SIGN_IN_REQ);
}
void WelfareManager::RequestDrawSignInDaily() {
  SCRIPTED(RequestDrawSignInDaily);
  request(once(ACTION_WELFARE_SIGN_IN_DAY_REWARD_REQ));
}
void WelfareManager::RequestDrawSignInCumulative(int32_t day) {
  SCRIPTED(RequestDrawSignInCumulative, day);
  request(once(ACTION_WELFARE_SIGN_IN_MONTH_REWARD_REQ), day);
}

void WelfareManager::ZeroClock() {
  SCRIPTED(ZeroClock);
  // Clears the old day's states before asking, so that nothing still counts as drawn while the
  // answer is on its way.
  ofPlayer<SignInData>()->ZeroClockSetDataDirty();
  RequestSignInInfo();
}

ANSWER(WelfareResp, WelfareManager, WelfareResp)
void WelfareManager::WelfareResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(WelfareResp, actionId, errorId, bytes);
  using Levels = const Ref<PbWelfareLevelRewardList>&;
  using Days = const Ref<PbWelfareSignInList>&;
  // The query, a draw and the refresh message all carry the same kind of list, so one handler
  // serves the three.
  constexpr auto takeLevels = [](Levels list) { ofPlayer<LevelRewardData>()->UpdateWelfareLevelRewardList(list); };
  constexpr auto takeDays = [](Days list) { ofPlayer<SignInData>()->Update(list); };
  answer(actionId, errorId, bytes,
         {{ACTION_WELFARE_LEVEL_REWARD_REQ, takeLevels},
          {ACTION_WELFARE_AWARD_LEVEL_REWARD_REQ, takeLevels},
          {ACTION_WELFARE_LEVEL_REWARD_REFRESH_RESP, takeLevels},
          {ACTION_WELFARE_SIGN_IN_REQ,
           [](Days list) {
             EventDispatcher::TriggerEvent(SignInEvents::SignInRewardUpdate);
             ofPlayer<SignInData>()->Update(list);
           }},
          {ACTION_WELFARE_SIGN_IN_DAY_REWARD_REQ, takeDays},
          {ACTION_WELFARE_SIGN_IN_MONTH_REWARD_REQ, takeDays},
          {ACTION_WELFARE_LEVEL_NUM_REQ,
           [](const Ref<PbWelfareLevelNumInfoList>& list) { ofPlayer<LevelRewardData>()->Update(list); }}});
}

// ---- Blessings

void WelfareManager::RequirePrayInfo() {
  SCRIPTED(RequirePrayInfo);
  requestBless(ACTION_DAILY_BLESS_INFO_REQ);
}

void WelfareManager::RequirePray(int32_t prayType) {
  SCRIPTED(RequirePray, prayType);
  const auto blessings = ofPlayer<PrayData>();
  // Nothing is sent for a kind the server has not yet described, as its free state would be
  // unknown. The last argument tells the server whether this one is taken as free: 1 if isFree
  // holds at this moment, otherwise 0.
  if (blessings->CheckContainKey(prayType))
    requestBless(paid(ACTION_DAILY_BLESS_OPTION_REQ, Next::Differs), prayType, int32_t(blessings->isFree(prayType)));
}

ANSWER(OnBlessResp, WelfareManager, OnBlessResp)
void WelfareManager::OnBlessResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnBlessResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_DAILY_BLESS_OPTION_REQ,
           [](const Ref<PbCriticalData>& outcome) {
             // This answer brings only the outcome of the blessing. PrayData is left as it was;
             // its counts change with the info answer below.
             EventDispatcher::TriggerEvent(WelfareEvent::PRAY_AWARD_UPDATE, int32_t(outcome->critial_type));
           }},
          {ACTION_DAILY_BLESS_INFO_REQ, [](const Ref<PbDailyBless>& state) {
             // The state is stored before the event, so that a panel redrawn by it reads the new
             // counts and prices.
             ofPlayer<PrayData>()->UpdatePrayData(state);
             EventDispatcher::TriggerEvent(WelfareEvent::PRAY_INFO_UPDATE);
           }}});
}

// ---- Notices

std::string WelfareManager::GetNoticeStrMd5() {
  SCRIPTED(GetNoticeStrMd5);
  // The digest is worked out once. Returning early also keeps the loop below from adding the same
  // notices to noticeInfoList a second time.
  if (!_noticeStrMd5.empty()) return _noticeStrMd5;
  std::string text;
  const auto tabs = LoginNoticeMgr::Instance()->data;
  for (const auto& [title, notices] : *tabs) {
    for (const auto& notice : *notices) {
      if (notice->typeTag != NoticeInfo::kHot) continue;
      // The texts are joined in the order of the tabs, so the digest depends on that order as well
      // as on the wording.
      text += notice->noticeContent;
      noticeInfoList->items.push_back(notice);
      hasHotNotice = true;
    }
  }
  return _noticeStrMd5 = FileUtils::CreateMD5(text);
}

uint8_t WelfareManager::GetCheckCode(const std::string& noticeMd5) {
  SCRIPTED_STATIC(WelfareManager, GetCheckCode, noticeMd5);
  uint8_t code = 0;
  // Folds the characters into one byte by exclusive or: "ab" gives 0x61 ^ 0x62 = 0x03. The order
  // of the characters makes no difference, and two equal ones cancel out.
  for (const char digit : noticeMd5) code = uint8_t(code ^ uint8_t(digit));
  return code;
}

void WelfareManager::QueryNoticeRewardStatus() {
  SCRIPTED(QueryNoticeRewardStatus);
  // Leaves before a digest is made: one made without any notices would be kept and returned from
  // then on.
  if (LoginNoticeMgr::Instance()->data->size() == 0) return;
  const std::string mark = GetNoticeStrMd5();
  // hasHotNotice is set while GetNoticeStrMd5 runs, so the digest must be fetched before this
  // test.
  if (hasHotNotice) requestNotice(ACTION_ANNOUNCEMENT_REQ, mark, GetCheckCode(mark));
}

void WelfareManager::RequestDrawNoticeReward() {
  SCRIPTED(RequestDrawNoticeReward);
  // Sends the stored digest and does not work it out, so GetNoticeStrMd5 must have run before, as
  // it does in QueryNoticeRewardStatus.
  requestNotice(once(ACTION_ANNOUNCEMENT_REWARD_REQ), _noticeStrMd5, GetCheckCode(_noticeStrMd5));
}

void WelfareManager::OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status) {
  SCRIPTED(OnAnnouncementResp, actionId, errorCode, status);
  const auto action = action_config(actionId);
  // The status comes as a plain number, not as bytes to decode, so this method tests the error and
  // the action itself instead of using answer(). Both notice actions bring the same status.
  if (showsError(errorCode, {}) || (action != ACTION_ANNOUNCEMENT_REQ && action != ACTION_ANNOUNCEMENT_REWARD_REQ))
    return;
  // Stored first, because the NoticeRead dot checked below reads it: it shows only for status 1
  // and with a hot notice.
  LoginNoticeMgr::Instance()->rewardStatus = status;
  EventDispatcher::TriggerEvent(WelfareEvent::NOTICE_REWARD_STATUS_UPDATE);
  Function::CheckNotice(FunctionIdEnum::NoticeRead);
}

// ---- Phones

bool WelfareManager::ShowBindPhoneTip() {
  GETTER(ShowBindPhoneTip);
  return *showsBindPhoneTip_;
}
void WelfareManager::ShowBindPhoneTip(bool value) {
  SETTER(ShowBindPhoneTip, value);
  *showsBindPhoneTip_ = value;
}
bool WelfareManager::OnCheckBindPhoneTip() {
  SCRIPTED(OnCheckBindPhoneTip);
  const std::string offered = SystemConfig::GetValueInCfg("isShowBindMobile");
  // All the conditions must hold: the setting is neither empty nor "0", the server allows binding,
  // and the tip is still switched on. Any other text in the setting, not just "1", counts as
  // offered.
  return !offered.empty() && offered != "0" && canBind && ShowBindPhoneTip();
}
void WelfareManager::RequestBindInfo() {
  SCRIPTED(RequestBindInfo);
  requestMobile(ACTION_GET_BIND_MOBILE_INFO);
}
void WelfareManager::GetVerificationCode(const std::string& phone_number) {
  SCRIPTED(GetVerificationCode, phone_number);
  requestMobile(ACTION_GET_VERIFICATION_CODE, phone_number);
}
void WelfareManager::CommitVerificationCode(const std::string& verifi_code) {
  SCRIPTED(CommitVerificationCode, verifi_code);
  requestMobile(once(ACTION_BIND_MOBILE), verifi_code);
}

ANSWER(OnBindMobileResp, WelfareManager, OnBindMobileResp)
void WelfareManager::OnBindMobileResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnBindMobileResp, actionId, errorId, bytes);
  LoggerHelper::Info(fmt("OnBindMobileResp {0}", actionId));
  // Only the binding info has a handler here. The requests for a code and for its check have none,
  // so their answers do not change canBind.
  answer(actionId, errorId, bytes, {{ACTION_GET_BIND_MOBILE_INFO, [](const Ref<PbBindMobileInfo>& info) {
                                       // Must precede the check on the next line, since
                                       // OnCheckBindPhoneTip reads canBind. Any can_bind other
                                       // than 1 counts as no.
                                       Instance()->canBind = info->can_bind == 1;
                                       Function::CheckNotice(FunctionIdEnum::BindMobile);
                                       EventDispatcher::TriggerEvent(WelfareEvent::BIND_MOBILE_INFO_UPDATE, info);
                                     }}});
}

}  // namespace Modules::Mgr

// ---- red dots

NOTICE(BindMobile, BindPhoneFunction, WelfareManager::Instance()->OnCheckBindPhoneTip())
NOTICE(NoticeRead, NoticeReadFunction,
       LoginNoticeMgr::Instance()->rewardStatus == 1 && WelfareManager::Instance()->hasHotNotice)

namespace GameData {
class GuideFansFunction : public Function {
  KIND(GuideFansFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // Opens for exactly "1", which is stricter than the phone setting above. isTip has no
    // influence on the result.
    return SystemConfig::GetValueInCfg("isShowGuideFansPanel") == "1";
  }
};
}  // namespace GameData
FUNCTION(GuideFansFunction, GuideFans)
