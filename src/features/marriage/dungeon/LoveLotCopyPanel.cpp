/*
 * Runs the panel of the couple's dungeon and the partner's request to pay for an entry. Opening
 * subscribes first, then asks the server for the entries and for the number of purchases, and
 * meanwhile draws what is already known; each answer redraws its own part. The price follows from
 * the number of entries bought, so both the label and the question depend on that count from
 * PriceData, which is dropped after each purchase and fetched again. The request panel either
 * leads to this feature or sends a refusal.
 */
#include "features/marriage/dungeon/LoveLotCopyPanel.h"

#include "common/TessikUtils.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "events/CopyEvents.h"
#include "events/PriceEvents.h"
#include "events/TeamEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceData.h"
#include "features/dungeon/PriceManager.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/social/TeamData.h"
#include "features/social/TeamManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/shop/shopHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {
using GameData::ChapterType;
using GameData::price_list_helper;

DESCRIBE(LoveLotRewardItem, LoveLotRulesView, LoveLotCopyPanel, InvitePartnerBuyLoveCopyTipsPanel)

static void showTip(int32_t tip) { SystemInfoManager::Instance()->Show(tip); }
static int32_t instanceId() { return GameData::global_params_helper::GetLoveLotCopyInstanceID(); }
static int32_t priceId() { return GameData::inst_type_operate_helper::GetBuyTimesPriceId(ChapterType::LoveLot); }

void LoveLotRewardItem::Refresh() {
  if (record()) _itemGrid->SetItemData(record()->Id());
}

// ---- The dungeon

void LoveLotCopyPanel::OnCreate() {
  constexpr int32_t kGap = 15;
  _closeBtn->setFeature(FunctionIdEnum::Marry);
  layOutCentredRow(*_reward_list, *_reward_scroll_view, kGap);
  _ruleDesc.show(false);
  constexpr int32_t kCaptainLeadsText = 57013;
  // A tap on the resting button explains that the captain has to start, instead of doing nothing.
  whileResting(*_challengeBtn.button, [] { TessikUtils::FloatTips(kCaptainLeadsText); });
}

void LoveLotCopyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The server's date, so the clock of the device has no say in which day it is.
  const Date today = TessikTimeUtil::GetServerDateTime();
  const std::string stamp = fmt("{0}{1}{2}", today.year(), today.month(), today.day());
  LocalCacheHelper::Write(LocalName::LoveLotCopy, make<List<std::string>>(std::vector{stamp}), 0, 0);
  GameData::Function::CheckNotice(FunctionIdEnum::MarryCopy);
  _challengeBtn.dot.show(false);
  listen(TeamEvents::ON_TEAM_CAPTAIN_CHANGE, &LoveLotCopyPanel::OnCaptainChange);
  listen(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_INFOS, &LoveLotCopyPanel::RefreshCopyTimes);
  listen(CopyEvents::ACTION_MISSION_TYPE_BUY_TIMES, &LoveLotCopyPanel::onEntryBought);
  listen(PriceEvents::ACTION_GET_PRICE_BUY_COUNT, &LoveLotCopyPanel::RefreshCost);
  keepCurrent(this, {"vip_right_level"}, &LoveLotCopyPanel::RefreshCopyTimes);
  SetData(data);
  // Draws from the data at hand, without waiting for the answers to the two requests in SetData.
  RefreshData();
  BasePanel::OnShow(data);
}

void LoveLotCopyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  MissionManager::Instance()->MissionInfosReq(ChapterType::LoveLot);
  PriceManager::Instance()->GetPriceBuyCount(priceId());
  // The event tells of changes alone, so the button's first state has to be set by hand.
  OnCaptainChange();
  BasePanel::SetData(data);
}

void LoveLotCopyPanel::RefreshData() {
  SCRIPTED(RefreshData);
  _reward_list->Fill<LoveLotRewardItem>(GameData::instance_reward_helper::GetRewardCap(instanceId()));
  RefreshCopyTimes();
  RefreshCost();
}

void LoveLotCopyPanel::ShowInfo() {
  SCRIPTED(ShowInfo);
  SetRoleDescVisible(true);
}

void LoveLotCopyPanel::CloseInfo() {
  SCRIPTED(CloseInfo);
  SetRoleDescVisible(false);
}

void LoveLotCopyPanel::SetRoleDescVisible(bool visible) {
  SCRIPTED(SetRoleDescVisible, visible);
  _ruleDesc.show(visible);
}

// ---- Entries

Ref<SingleCopyData> LoveLotCopyPanel::dungeon() const {
  return ofPlayer<CopyData>()->GetCopyData(ChapterType::LoveLot, instanceId());
}

void LoveLotCopyPanel::RefreshCopyTimes() {
  SCRIPTED(RefreshCopyTimes);
  constexpr int32_t kEntriesText = 57004, kPurchasesText = 57008;
  const auto entries = dungeon();
  // Before the server has told of the dungeon, the texts and the button stay as they are.
  if (!entries) return;
  const int32_t left = entries->GetLeftBuyTimes();
  _leaveBuyNumTxt->text(ExtensionUtil::ToLanguage(kEntriesText, entries->GetRemainTimes()));
  _leaveBuyNumTxt2->text(ExtensionUtil::ToLanguage(kPurchasesText, left));
  left < 1 ? _buyBtn->SetButtonDisable(true) : _buyBtn->SetButtonActive();  // a tap still tells why
}

void LoveLotCopyPanel::RefreshCost() {
  SCRIPTED(RefreshCost);
  const auto bought = ofPlayer<PriceData>()->buyCountOf(priceId());
  // The count already bought picks the price of the next entry: with 2 bought, GetPrice is asked
  // with 2. priceOfNext passes the same count, so the label and the question agree. An unknown
  // count leaves the label blank, not at a price of 0.
  _costTxt->text(bought ? toText(price_list_helper::GetPrice(priceId(), *bought)) : "");
  const auto row = bought ? price_list_helper::GetConfig(priceId()) : nullptr;
  if (row) _costImg->SetIcon(GameData::item_helper::GetIcon(row->currency_type()));
}

// The next one is dearer: until its price is here, none is sold.
void LoveLotCopyPanel::onEntryBought() {
  RefreshCopyTimes();
  // The empty list makes the count unknown: OnBuyCopyNum then returns before it asks, and a
  // question still open gets 0 from priceNow. The answer to the request below brings the count
  // back.
  ofPlayer<PriceData>()->pbPriceList = make<PbPriceList>();
  PriceManager::Instance()->GetPriceBuyCount(priceId());
}

static Ref<BaseItemData> priceOfNext() {
  const auto bought = ofPlayer<PriceData>()->buyCountOf(priceId());
  return bought ? price_list_helper::GetPriceItemData(priceId(), *bought) : nullptr;
}

void LoveLotCopyPanel::OnBuyCopyNum() {
  SCRIPTED(OnBuyCopyNum);
  constexpr int32_t kNotMarriedTip = 33223, kNoPurchaseLeftTip = 33222, kTitle = 57016, kQuestion = 57017;
  const auto entries = dungeon();
  // Comes before the test of entries, so an unmarried player gets his tip even while the dungeon's
  // data is still on its way.
  if (!ofPlayer<MarryData>()->IsMarried()) return showTip(kNotMarriedTip);
  if (!entries) return;
  if (entries->GetLeftBuyTimes() < 1) return showTip(kNoPurchaseLeftTip);
  // An unknown count is a normal wait and passes silently. Past this line a missing price means
  // that the table lacks a row, which is worth an error in the log.
  if (!ofPlayer<PriceData>()->buyCountOf(priceId())) return;
  const auto price = priceOfNext();
  if (!price) return LoggerHelper::Error("price_list表中缺少数据 priceId=" + toText(priceId()));
  // A function and not a number, so that the price can be read again at the confirmation, when
  // another purchase may have changed it. While the count is unknown it gives 0.
  const auto priceNow = [] {
    const auto next = priceOfNext();
    return next ? next->StackCount() : 0;
  };
  // Copies the id alone, so the callback needs neither this panel nor the entries record by the
  // time the player confirms.
  const auto buy = [id = entries->inst->id()] { MissionManager::Instance()->BuyTimesReq(id); };
  askIfSure({.title = kTitle,
             .text = ExtensionUtil::ToLanguage(kQuestion, price->StackCount(), price->Name()),
             .onSure = atThisPrice(price->StackCount(), priceNow, buy)});
}

void LoveLotCopyPanel::RequestPartnerBuy() {
  SCRIPTED(RequestPartnerBuy);
  MissionManager::Instance()->RequesetPartnerBuyLoveLotCopy();
}

// ---- The team

void LoveLotCopyPanel::OnCaptainChange() {
  SCRIPTED(OnCaptainChange);
  const bool isCaptain = ofPlayer<TeamData>()->IsMineCaptain();
  setUsable(*_challengeBtn.button, isCaptain);
}

void LoveLotCopyPanel::OnChallenge() {
  SCRIPTED(OnChallenge);
  MissionManager::Instance()->RequsetEnterMission(instanceId(), false);
}

void LoveLotCopyPanel::OnInvitePartner() {
  SCRIPTED(OnInvitePartner);
  constexpr int32_t kNotMarriedTip = 33226;
  const uint64_t partner = ofPlayer<MarryData>()->partner();
  // A partner id of 0 means that there is none.
  partner > 0 ? TeamManager::Instance()->InvitePlayer(partner) : showTip(kNotMarriedTip);
}

void LoveLotCopyPanel::OnInviteOppSex() {
  SCRIPTED(OnInviteOppSex);
  TeamManager::Instance()->InviteOppSexFriend();
}

// ---- The partner's request

void InvitePartnerBuyLoveCopyTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  constexpr int32_t kRequestText = 57020;
  _descTxt->text(ExtensionUtil::ToLanguage(kRequestText, PlayerAvatar::Player()->fere_name));
  // Should this set off ChangeToggleSelected, it would just write the same value back.
  _toggle->on(ofPlayer<MarryData>()->is_default_reject);
  BasePanel::OnShow(data);
}

void InvitePartnerBuyLoveCopyTipsPanel::ChangeToggleSelected(KToggle* toggle, bool isSelected) {
  SCRIPTED(ChangeToggleSelected, toggle, isSelected);
  // Kept in MarryData at once, whichever button follows; no request is sent from here.
  ofPlayer<MarryData>()->is_default_reject = isSelected;
}

void InvitePartnerBuyLoveCopyTipsPanel::GotoBuy() {
  SCRIPTED(GotoBuy);
  GameData::navigate(FunctionIdEnum::MarryCopy);
  ClosePanel();
}

void InvitePartnerBuyLoveCopyTipsPanel::Reject() {
  SCRIPTED(Reject);
  // The refusal is sent before the panel closes. The close button skips this and sends none.
  MissionManager::Instance()->RejectBuyCopy();
  ClosePanel();
}

}  // namespace ModuleMarry
