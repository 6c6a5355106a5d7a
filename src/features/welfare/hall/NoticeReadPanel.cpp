/*
 * Shows the login's notices in a scrolling list, with a reward for reading to the end. SetData
 * fills the reward row and the list, and loads the notices if there are none yet. Once they come,
 * onLoad asks for the reward status and fills the list again. The status event redraws the button,
 * while scrolling redraws just its particle.
 */
#include "features/welfare/hall/NoticeReadPanel.h"

#include "core/public_config.h"
#include "events/WelfareEvent.h"
#include "features/welfare/WelfareManager.h"
#include "kernel/Method.h"
#include "login/panels/NoticePanel.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModuleWelfare {

DESCRIBE(NoticeReadPanel)

static LoginNoticeMgr& notices() { return *LoginNoticeMgr::Instance(); }

void NoticeReadPanel::OnCreate() {
  _contentList->updateItemListLayout = [list = Handle<KList>(&*_contentList)] { ModuleLogin::stackNotices(*list); };
  // Whether the end is reached depends on the scroll position, so the particle is decided anew at
  // each change.
  _contentScrollView->ScrollRect()->changed.add([this](Vec2) { RefreshDrawParticle(); });
}

void NoticeReadPanel::OnEnable() {
  listen(WelfareEvent::NOTICE_REWARD_STATUS_UPDATE, &NoticeReadPanel::RefreshDrawStatus);
}

void NoticeReadPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const int32_t reward = GameData::global_params_helper::GetReadAnnoncementRewardId();
  items_.show(GameData::item_reward_helper::ofPlayer(reward), PanelName::NoticeRead);
  RefreshNoticeList();
  RefreshDrawStatus();
  if (notices().data->size() == 0) notices().LoadData(bind(this, &NoticeReadPanel::onLoad));
  WelfareBasePanel::SetData(data);
}

void NoticeReadPanel::onLoad() {
  // An empty load asks for no status and leaves the list as it is.
  if (notices().data->size() == 0) return;
  WelfareManager::Instance()->QueryNoticeRewardStatus();
  RefreshNoticeList();
}

void NoticeReadPanel::RefreshNoticeList() {
  SCRIPTED(RefreshNoticeList);
  _contentList->Fill<ModuleLogin::NoticeInfoItem>(WelfareManager::Instance()->noticeInfoList);
}

bool NoticeReadPanel::isReadToEnd() const {
  constexpr float kEnd = 0.01f;
  const KScrollRect& window = *_contentScrollView->ScrollRect();
  // A list of height 300 in a window of 400 cannot scroll and counts as read at once. A longer one
  // has to come within 0.01 of position 0.
  return _contentList.node().makeRect().height() <= window.node().makeRect().height() || window.position().y < kEnd;
}

void NoticeReadPanel::RefreshDrawStatus() {
  SCRIPTED(RefreshDrawStatus);
  RefreshDrawParticle();
  // The server counts from 1, but without "not reached".
  const int32_t status = notices().rewardStatus + 1;
  // With a hot notice, rewardStatus 1 is shown as state 2; without one, state 0 is shown whatever
  // the status.
  state_.show(WelfareManager::Instance()->hasHotNotice ? status : 0);
}

void NoticeReadPanel::RefreshDrawParticle() {
  SCRIPTED(RefreshDrawParticle);
  if (notices().rewardStatus == 1 && isReadToEnd())
    _drawParticle->Play(true);
  else
    _drawParticle->Stop();
}

void NoticeReadPanel::OnDrawButtonClick() {
  SCRIPTED(OnDrawButtonClick);
  constexpr int32_t kReadOn = 33722;
  // Short of the end, a click brings up a message and sends no request.
  if (isReadToEnd())
    WelfareManager::Instance()->RequestDrawNoticeReward();
  else
    SystemInfoManager::Instance()->Show(kReadOn, {});
}

}  // namespace ModuleWelfare
