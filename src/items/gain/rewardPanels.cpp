/*
 * Shows gained rewards in a centred grid whose cells grow into view. Opening a panel runs OnShow,
 * which hands the data to the SetData of the derived class. That method turns the data into item
 * stacks, calls prepareFor to rewind the scroll view and settle the firework, and then fills the
 * list. Each cell starts at scale zero in Refresh, and SetItemShowType brings it up to full size.
 * The firework effect is borrowed from the pool on first need and then kept, so a later refill
 * only plays or stops it.
 */
#include "items/gain/rewardPanels.h"

#include "assets/ObjectPool.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/reason_config.h"
#include "engine/Rectangle.h"
#include "engine/ui/Tween.h"
#include "events/LotteryEvents.h"
#include "features/welfare/LotteryDataManager.h"
#include "items/BagManager.h"
#include "items/gain/ItemGainUseContinueDataWrapper.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "protocol/missions.h"
#include "tables/activity/festivalHelpers.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/MythEquipToolTipsDataWrapper.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"

DESCRIBE(ItemGainUseContinueDataWrapper)

namespace ModuleItemGain {

DESCRIBE(ItemGainGrid, ItemGainGridFast, ItemGainRewardPanel, ItemGainMultiplePanel, ItemGainMultipleFastPanel,
         ItemGainUseContinuePanel)

constexpr const char* kFireworkPath = "fx/ui/fx_ui_lihua.prefab";

// ---- a reward

void ItemGainGrid::OnCreate() {
  cell_->IsClickable(false);
  cell_->Context = PanelName::ItemGainMultiple;
  // It grows from its middle, and stays where the template has it.
  eng::Rectangle& rect = cell_.node().makeRect();
  const Vec2 middle{0.5f, 0.5f};
  // Moving the pivot alone would shift the cell, so its position is first moved by the same
  // distance. With pivot (0, 1), size 100 x 80 and position (10, -10), the shift is (50, -40) and
  // the new position (60, -50). This must come before the pivot is set, since it reads the old
  // one.
  rect.at(rect.at() + (middle - rect.pivot()) * rect.size());
  rect.pivot(middle);
}

void ItemGainGrid::Refresh() {
  SCRIPTED(Refresh);
  // The scale goes back to zero on every refresh; a cell already at full size would otherwise have
  // nothing to grow from.
  cell_.node().localScale({});
  SetItemShowType(&*cell_, ITEM_SHOW_TIME);
  cell_->SetItemDataWithBaseItemInfo(record());
}

void ItemGainGrid::SetItemShowType(ItemGrid* cell, int32_t showTime) {
  SCRIPTED(SetItemShowType, cell, showTime);
  // The delay is in seconds: with 300 ms, the cell of Index 0 starts at once and that of Index 3
  // after 0.9 s. A cell takes 0.15 s, so it is done before the next one starts.
  eng::tweenScale(cell->node(), Vec3::one, 0.15f, {.delay = float(showTime) * float(Index) / 1000});
}

void ItemGainGridFast::SetItemShowType(ItemGrid* cell, int32_t showTime) {
  SCRIPTED(SetItemShowType, cell, showTime);
  // No delay and no duration, whatever showTime says. The call is still needed, because Refresh
  // has left the cell at scale zero.
  eng::tweenScale(cell->node(), Vec3::one, 0);
}

void ItemGainGrid::showTip() {
  constexpr int32_t kContext = PanelName::ItemGainMultiple;
  const auto stack = cell_->stack();  // the scripts may have put another item in the place of the record's
  if (!stack) return;
  const auto tips = ToolTipsManager::Instance();
  const int32_t type = stack->Type();
  // These two types have a tips panel of their own, and its context is registered before the panel
  // is shown.
  if (type == BagItemType::PetEquip || type == BagItemType::RideEquip) {
    tips->AddTipsContext(PanelName::MythEquipToolTips, kContext);
    return ExtensionUtil::Show(PanelName::MythEquipToolTips,
                               make<MythEquipToolTipsDataWrapper>(stack, EquipTipShowType::Have, kContext));
  }
  // Only a Prop passes this panel's context on; other types pass 0.
  tips->ShowItemTip(stack, type == BagItemType::Prop ? kContext : 0, EquipTipShowType::None, {});
}

// ---- what the panels share

void ItemGainRewardPanel::OnCreate() {
  constexpr int32_t kGap = 13;
  layOutCentredGrid(*rewards_, *scrollView_, columns_, kGap);
}

void ItemGainRewardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ItemGainRewardPanel::OnCloseBtn() {
  SCRIPTED(OnCloseBtn);
  ClosePanel();
}

// Runs at each fill. An effect already held is played or stopped at once, and a request still
// under way is not repeated. wantsFirework_ is set before either check because the pending
// callback reads it: if the panel is refilled with a plain item during loading, the effect arrives
// and is stopped.
void ItemGainRewardPanel::prepareFor(int32_t usedItemId) {
  scrollView_->ResetContentPosition();
  wantsFirework_ = usedItemId != 0 && GameData::fireworks_helper::IsFirework(usedItemId);
  if (firework_) return showFirework();
  if (!wantsFirework_ || firework_.loading()) return;
  ObjectPool::Instance()->GetUIGameObject(kFireworkPath,
                                          firework_.expect([this](eng::Node* effect) { placeFirework(effect); }));
}

void ItemGainRewardPanel::placeFirework(eng::Node* effect) {
  // Without an effect the panel simply goes on with no firework.
  if (!effect) return;
  try {
    effect->parent(&*fireworkPlace_, false);
    effect->makeRect();
    effect->name = replace(effect->name, "(Clone)", "");
    effect->localPos({});
    effect->localScale(Vec3::one);
    showFirework();
  } catch (const Error& why) {
    // The placeholders are numbered, so the message, {2}, is printed before the stack, {1}. The
    // error ends here and the rewards stay on show.
    LoggerHelper::Error(fmt("UI:{0} 错误信息:{2} 打开失败:{1} ", kFireworkPath, why.stack(), why.message()));
  }
}

void ItemGainRewardPanel::showFirework() {
  // Stopping matters as much as playing: the same effect stays with the panel when a refill no
  // longer wants it.
  const auto effect = firework_->getOrAdd<KParticle>();
  if (wantsFirework_)
    effect->Play(true, true);
  else
    effect->Stop();
}

// ---- many items

void ItemGainMultiplePanel::OnCreate() {
  ItemGainRewardPanel::OnCreate();
  // Taken before showDepotButton can move the button, as each later position is worked out from
  // this one.
  okPlace_ = ok_.node().localPos();
}

void ItemGainMultiplePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  // A notice is tried first; any other data must be a PbMissionReward.
  const Ref notice = cast<PbItemNotice>(data.object());
  if (notice) {
    // The loop walks a copy of the list, so a change to rwd_items while the stacks are being made
    // can't upset it.
    for (const auto& item : std::vector(notice->rwd_items))
      stacks->items.push_back(ItemInfoCreator::CreateItemInfoByPbItem(item));
  } else {
    for (const auto& reward : std::vector(data.to<Ref<PbMissionReward>>()->all_rewards))
      stacks->items.push_back(ItemInfoCreator::CreateItemInfo(int32_t(reward->item_id), int64_t(reward->item_num)));
  }
  // A mission reward has no notice, so it never shows the depot button and never counts as a used
  // item.
  showDepotButton(notice && notice->reason == reason_config::LOTTERY_GAIN);
  prepareFor(notice && notice->org_item ? int32_t(notice->org_item->item_id) : 0);
  SetRewardList(&*rewards_, stacks);
  BasePanel::SetData(data);
}

void ItemGainMultiplePanel::showDepotButton(bool visible) {
  depot_.show(visible);
  // A lone OK button goes halfway between the two places: with OK at (100, -200) and the depot at
  // (-100, -200), it lands at (0, -200). Starting from okPlace_ and not from the current position
  // keeps repeated calls from drifting.
  ok_.node().localPos(visible ? okPlace_ : (okPlace_ + depot_.node().localPos()) / 2);
}

void ItemGainMultiplePanel::SetRewardList(KList* list, const ItemStacks& items) {
  SCRIPTED(SetRewardList, list, items);
  list->Fill<ItemGainGrid>(items);
}

void ItemGainMultiplePanel::OnOKBtn() {
  SCRIPTED(OnOKBtn);
  ClosePanel();
}

void ItemGainMultiplePanel::OnOpenLotteryDepot() {
  SCRIPTED(OnOpenLotteryDepot);
  ClosePanel();
  ExtensionUtil::Show(PanelName::LotteryDepot);
}

void ItemGainMultipleFastPanel::OnCreate() {
  constexpr int32_t kAgainText = 25686;
  ItemGainMultiplePanel::OnCreate();
  // Must follow the base OnCreate, so that this text replaces the caption set up there.
  okCaption_->text(TessikLanguageUtil::GetContent(kAgainText));
}

void ItemGainMultipleFastPanel::SetRewardList(KList* list, const ItemStacks& items) {
  SCRIPTED(SetRewardList, list, items);
}

void ItemGainMultipleFastPanel::OnOKBtn() {
  SCRIPTED(OnOKBtn);
  ClosePanel();
  const auto lotteries = ofPlayer<LotteryDataManager>();
  // The draw isn't made here: the event carries the last button's index and free flag, so that a
  // listener can repeat it.
  EventDispatcher::TriggerEvent(LotteryEvents::LOTTERY_AGAIN, lotteries->LottryRunButtonLastIndex,
                                lotteries->LottryRunButtonLastFree);
}

// ---- using one more

void ItemGainUseContinuePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto gain = data.to<Ref<ItemGainUseContinueDataWrapper>>();
  // Kept for useAgain. It may be null, and then prepareFor gets 0 and no firework is wanted.
  offered_ = gain->itemUseData;
  prepareFor(offered_ ? offered_->Id() : 0);
  rewards_->Fill<ItemGainGrid>(gain->rewardList);
  cell_->SetItemDataWithBaseItemInfo(offered_);
  BasePanel::SetData(data);
}

// The server's notice of that use opens or refills the panel.
void ItemGainUseContinuePanel::useAgain() {
  // The local reference keeps the stack usable after ClosePanel. With a count of 3 the panel stays
  // open and one item is requested; with 1 it closes and the last one is still requested; with no
  // stack it only closes.
  const auto stack = offered_;
  if (!stack || stack->StackCount() <= 1) ClosePanel();
  if (stack) BagManager::Instance()->RequestUseItem(stack->GridPosition(), stack->Id(), 1, stack->IsBind() ? 1 : 0);
}

}  // namespace ModuleItemGain
