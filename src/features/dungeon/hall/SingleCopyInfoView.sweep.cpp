/*
 * Carries a sweep from the tap to the result: it checks stars and entries, asks the player, looks
 * at his tickets once he confirms, and then sends the request. Three ways lead in: the button for
 * one entry, the button for all of them, and "sweep again", which asks a question only for the
 * space-time dungeon. They meet in sweep(), and the answer comes back through OnMopUpMission.
 * Between an offer made by "sweep again" and the purchase, awaitsTicket_ holds the state, so that
 * OnMallBought knows whether to go on.
 */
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
#include "ui/dialogs/questions.h"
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

static int32_t ticketFor(const SingleCopyData& dungeon) {
  return GameData::inst_type_operate_helper::GetSweepItemId(dungeon.GetChapterType());
}
static int64_t ticketsOwnedFor(const SingleCopyData& dungeon) {
  return item_helper::GetMyMoneyCountByItemId(ticketFor(dungeon));
}
static void offerTicketFor(const SingleCopyData& dungeon) {
  MallManager::Instance()->RequestBuyItem(ticketFor(dungeon), 1, [] {});
}

// The treasury has a limit of its own; every other chapter type shares the second one.
int32_t SingleCopyInfoView::levelForSweepingAll() const {
  return chapterType() == ChapterType::ImmortalEmperorTreasury ? global_params_helper::GetSaodangbaozangOpen()
                                                               : global_params_helper::GetSaodangMolingOpen();
}

// Passes the condition through and shows the refusal only when it fails, so that checks can be
// chained with &&: a player with too few stars and no entries gets just the tip about the stars.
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

// ---- The request and its answer

void SingleCopyInfoView::sweep(const Dungeon& dungeon, bool allEntries) {
  // Cleared with each request, or a ticket bought later would start a sweep that nobody asked for.
  awaitsTicket_ = false;
  MissionManager::Instance()->RequsetCleanUpMission(dungeon->inst->id(), allEntries ? 1 : 0);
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
  // Tickets aren't looked at before the question. onSweepConfirmed does that, so a player without
  // one still gets to see the box.
  CopyCheckBoxPanel::Show(ExtensionUtil::ToLanguage(kTitle), ExtensionUtil::ToLanguage(kUpperText),
                          ExtensionUtil::ToLanguage(kLowerText), ticketFor(*dungeon_),
                          bind(this, &SingleCopyInfoView::onSweepConfirmed).with(dungeon_),
                          &CopyCheckBoxPanel::CloseBox);
}

void SingleCopyInfoView::onSweepConfirmed(const Dungeon& dungeon) {
  // Without a ticket the box is left open. This way doesn't set awaitsTicket_, so after buying one
  // he has to confirm again.
  if (ticketsOwnedFor(*dungeon) < 1) return offerTicketFor(*dungeon);
  sweep(dungeon, false);
  CopyCheckBoxPanel::CloseBox();
}

// ---- Once more, without a question

void SingleCopyInfoView::OnMopUpCopy(int32_t missionId) {
  SCRIPTED(OnMopUpCopy, missionId);
  // The id must match, because a view that shows another dungeon would otherwise sweep its own.
  if (!dungeon_ || missionId != instanceId()) return;
  if (chapterType() == ChapterType::NineGhost) return askSpaceTimeSweep();
  if (!checkStarsAndEntries()) return;
  if (ticketsOwnedFor(*dungeon_) >= 1) return sweep(dungeon_, false);
  // Set before the offer goes out, so that OnMallBought finds it however soon the purchase is
  // reported.
  awaitsTicket_ = true;
  offerTicketFor(*dungeon_);
}

void SingleCopyInfoView::OnMallBought() {
  SCRIPTED(OnMallBought);
  // The event doesn't say what was bought, so the ticket count decides. After some other purchase
  // the flag stays up and the view goes on waiting.
  if (awaitsTicket_ && ticketsOwnedFor(*dungeon_) >= 1) sweep(dungeon_, false);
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
  // Holds the dungeon and not the view, so the count stays that of the dungeon in question even if
  // another one is shown meanwhile.
  const auto entriesNow = [dungeon = dungeon_] { return dungeon->GetRemainTimes(); };  // midnight brings new ones
  const auto sweepAll = bind(this, &SingleCopyInfoView::onSweepAllConfirmed).with(dungeon_);
  CopyCheckBoxPanel::Show(ExtensionUtil::ToLanguage(kTitle), ExtensionUtil::ToLanguage(kUpperText, entriesNow()),
                          ExtensionUtil::ToLanguage(kLowerText), ticketFor(*dungeon_),
                          atThisPrice(entriesNow(), entriesNow, sweepAll, &CopyCheckBoxPanel::CloseBox),
                          &CopyCheckBoxPanel::CloseBox);
}

// Offers only the difference: with 5 entries left and 2 tickets held, 3 more. The number is fixed
// when the offer is made, but the goods are looked up when he accepts; if the mall has none for
// this item, no request is sent.
static void offerMissingTicketsFor(const SingleCopyData& dungeon) {
  const int32_t itemId = ticketFor(dungeon);
  const int64_t missing = dungeon.GetRemainTimes() - itemRules::heldByPlayer(itemId);
  if (missing <= 0) return;
  BagManager::offersToBuy(*ItemInfoCreator::CreateItemInfo(itemId, 0), missing, [itemId, missing] {
    if (const auto goods = ofPlayer<MallDataManager>()->GetMallDataByItemId(itemId))
      MallManager::Instance()->RequireBuyMallItem(goods->Version(), goods->Id(), goods->ItemID(), double(missing));
  });
}

void SingleCopyInfoView::onSweepAllConfirmed(const Dungeon& dungeon) {
  // Each entry takes a ticket, and the entries are counted when he answers: 4 left with 3 tickets
  // leads to the offer, 4 with 4 to the sweep.
  if (ticketsOwnedFor(*dungeon) < dungeon->GetRemainTimes()) return offerMissingTicketsFor(*dungeon);
  EventDispatcher::TriggerEvent(CopyEvents::RESULT_PANEL_AGAIN_STATE);
  sweep(dungeon, true);
  CopyCheckBoxPanel::CloseBox();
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
  // The panel gets the first reward as its item, or 0 when there is no list or an empty one, as
  // [0] may be read only from a filled one.
  question->itemId = rewards && rewards->size() > 0 ? (*rewards)[0]->Id() : 0;
  question->count = dungeon_->GetRemainTimes();
  question->type = chapterType();
  question->confirmAction = bind(this, &SingleCopyInfoView::onSpaceTimeSweepConfirmed).with(dungeon_);
  question->cancelAction = [] { ExtensionUtil::Close(PanelName::ExpCopyCheckBoxPanel); };
  ExtensionUtil::Show(PanelName::ExpCopyCheckBoxPanel, question);
}

void SingleCopyInfoView::onSpaceTimeSweepConfirmed(const Dungeon& dungeon) {
  constexpr int32_t kBoundDiamonds = 3, kTooFewDiamondsTip = 33276;
  // Diamonds come first, so a player who lacks both gets only this tip. Either refusal leaves the
  // panel open. A sweep from here takes one entry, however many are left.
  if (item_helper::GetMyMoneyCountByItemId(kBoundDiamonds) < global_params_helper::GetSaodangMijingCost())
    return SystemInfoManager::Instance()->Show(kTooFewDiamondsTip);
  if (ticketsOwnedFor(*dungeon) < 1) return offerTicketFor(*dungeon);
  EventDispatcher::TriggerEvent(CopyEvents::RESULT_PANEL_AGAIN_STATE);
  sweep(dungeon, false);
  ExtensionUtil::Close(PanelName::ExpCopyCheckBoxPanel);
}

}  // namespace ModuleCopy
