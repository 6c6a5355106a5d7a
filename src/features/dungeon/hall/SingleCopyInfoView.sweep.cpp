#include "features/dungeon/hall/SingleCopyInfoView.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/hall/CopyCheckBoxPanel.h"
#include "features/dungeon/hall/dungeonsOnOffer.h"
#include "features/dungeon/MissionManager.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "items/BagManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

using GameData::ChapterType;
using GameData::global_params_helper;
using GameData::item_helper;

// ---- What a sweep needs

int32_t SingleCopyInfoView::ticket() const { return GameData::inst_type_operate_helper::GetSweepItemId(chapterType()); }
int64_t SingleCopyInfoView::ticketsOwned() const { return item_helper::GetMyMoneyCountByItemId(ticket()); }

int32_t SingleCopyInfoView::levelForSweepingAll() const {
  return chapterType() == ChapterType::ImmortalEmperorTreasury ? global_params_helper::GetSaodangbaozangOpen()
                                                               : global_params_helper::GetSaodangMolingOpen();
}

static bool holdsOrTell(bool holds, int32_t refusalText) {
  if (!holds) ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, ExtensionUtil::ToLanguage(refusalText));
  return holds;
}

bool SingleCopyInfoView::checkEntries() const {
  constexpr int32_t kNoEntriesText = 51599;
  return holdsOrTell(dungeon_->GetRemainTimes() != 0, kNoEntriesText);
}

bool SingleCopyInfoView::checkStarsAndEntries() const {
  constexpr int32_t kTooFewStarsText = 51598;
  return holdsOrTell(starsOf(*dungeon_) >= kAllStars, kTooFewStarsText) && checkEntries();
}

void SingleCopyInfoView::offerTicket() const {
  MallManager::Instance()->RequestBuyItem(ticket(), 1, [] {});
}

// ---- The request and its answer

void SingleCopyInfoView::sweep(bool allEntries) {
  awaitsTicket_ = false;
  MissionManager::Instance()->RequsetCleanUpMission(instanceId(), allEntries ? 1 : 0);
}

void SingleCopyInfoView::OnMopUpMission() {
  SCRIPTED(OnMopUpMission);
  if (!dungeon_) return;
  showEntries();
  ExtensionUtil::Show(PanelName::CopyResultPanel, ofPlayer<CopyData>()->pbMopUpReward);
}

// ---- One entry

void SingleCopyInfoView::OnClickCleanUp() {
  SCRIPTED(OnClickCleanUp);
  constexpr int32_t kTitle = 51592, kUpperText = 51602, kLowerText = 51603;
  awaitsTicket_ = false;
  if (!dungeon_) return;
  if (chapterType() == ChapterType::NineGhost) return askSpaceTimeSweep();
  if (!checkStarsAndEntries()) return;
  CopyCheckBoxPanel::Show(ExtensionUtil::ToLanguage(kTitle), ExtensionUtil::ToLanguage(kUpperText),
                          ExtensionUtil::ToLanguage(kLowerText), ticket(),
                          bind(this, &SingleCopyInfoView::onSweepConfirmed), &CopyCheckBoxPanel::CloseBox);
}

void SingleCopyInfoView::onSweepConfirmed() {
  if (ticketsOwned() < 1) return offerTicket();
  sweep(false);
  CopyCheckBoxPanel::CloseBox();
}

// ---- Once more, without a question

void SingleCopyInfoView::OnMopUpCopy(int32_t missionId) {
  SCRIPTED(OnMopUpCopy, missionId);
  if (!dungeon_ || missionId != instanceId()) return;
  if (chapterType() == ChapterType::NineGhost) return askSpaceTimeSweep();
  if (!checkStarsAndEntries()) return;
  if (ticketsOwned() >= 1) return sweep(false);
  awaitsTicket_ = true;
  offerTicket();
}

void SingleCopyInfoView::OnMallBought() {
  SCRIPTED(OnMallBought);
  if (awaitsTicket_ && ticketsOwned() >= 1) sweep(false);
}

// ---- All entries

void SingleCopyInfoView::OnClickOnceCleanUp() {
  SCRIPTED(OnClickOnceCleanUp);
  constexpr int32_t kLevelTooLowTip = 33273, kTitle = 55614, kUpperText = 55616, kLowerText = 55618;
  awaitsTicket_ = false;
  if (!dungeon_) return;
  if (PlayerAvatar::Player()->level() < levelForSweepingAll())
    return SystemInfoManager::Instance()->Show(kLevelTooLowTip, {levelForSweepingAll()});
  if (!checkStarsAndEntries()) return;
  CopyCheckBoxPanel::Show(ExtensionUtil::ToLanguage(kTitle),
                          ExtensionUtil::ToLanguage(kUpperText, dungeon_->GetRemainTimes()),
                          ExtensionUtil::ToLanguage(kLowerText), ticket(),
                          bind(this, &SingleCopyInfoView::onSweepAllConfirmed), &CopyCheckBoxPanel::CloseBox);
}

void SingleCopyInfoView::onSweepAllConfirmed() {
  if (ticketsOwned() < dungeon_->GetRemainTimes()) return offerMissingTickets();
  EventDispatcher::TriggerEvent(CopyEvents::RESULT_PANEL_AGAIN_STATE);
  sweep(true);
  CopyCheckBoxPanel::CloseBox();
}

void SingleCopyInfoView::offerMissingTickets() const {
  const int32_t itemId = ticket();
  const int64_t missing = dungeon_->GetRemainTimes() - itemRules::heldByPlayer(itemId);
  if (missing <= 0) return;
  BagManager::offersToBuy(*ItemInfoCreator::CreateItemInfo(itemId, 0), missing, [itemId, missing] {
    if (const auto goods = ofPlayer<MallDataManager>()->GetMallDataByItemId(itemId))
      MallManager::Instance()->RequireBuyMallItem(goods->Version(), goods->Id(), goods->ItemID(), double(missing));
  });
}

// ---- The space-time dungeon needs no stars, but bound diamonds. Its question is a panel of the scripts.

void SingleCopyInfoView::askSpaceTimeSweep() {
  constexpr int32_t kTitle = 55603, kCostText = 55605, kExpText = 55606;
  if (!checkEntries()) return;
  const auto rewards = GameData::instance_reward_helper::GetRewardCap(instanceId());
  const auto question = make<CopyCheckCountBoxData>();
  question->title = ExtensionUtil::ToLanguage(kTitle);
  question->contentUp = ExtensionUtil::ToLanguage(kCostText, global_params_helper::GetSaodangMijingCost());
  question->contentDown = ExtensionUtil::ToLanguage(kExpText, expId_);
  question->itemId = rewards && rewards->size() > 0 ? (*rewards)[0]->Id() : 0;
  question->count = dungeon_->GetRemainTimes();
  question->type = chapterType();
  question->confirmAction = bind(this, &SingleCopyInfoView::onSpaceTimeSweepConfirmed);
  question->cancelAction = [] { ExtensionUtil::Close(PanelName::ExpCopyCheckBoxPanel); };
  ExtensionUtil::Show(PanelName::ExpCopyCheckBoxPanel, question);
}

void SingleCopyInfoView::onSpaceTimeSweepConfirmed() {
  constexpr int32_t kBoundDiamonds = 3, kTooFewDiamondsTip = 33276;
  if (item_helper::GetMyMoneyCountByItemId(kBoundDiamonds) < global_params_helper::GetSaodangMijingCost())
    return SystemInfoManager::Instance()->Show(kTooFewDiamondsTip);
  if (ticketsOwned() < 1) return offerTicket();
  EventDispatcher::TriggerEvent(CopyEvents::RESULT_PANEL_AGAIN_STATE);
  sweep(false);
  ExtensionUtil::Close(PanelName::ExpCopyCheckBoxPanel);
}

}  // namespace ModuleCopy
