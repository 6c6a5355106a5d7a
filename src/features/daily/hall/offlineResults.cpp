/*
 * Shows what the character gained while offline and asks the server to give back further
 * experience in exchange for items. The views read one shared response through gains() and draw
 * nothing new while it is null. The result panel shows one of two views; in the one with recovery,
 * FindOnce and FindAll send the request if he holds enough items and otherwise open the tips
 * panel, which prices the missing ones and can send the same request. REFRESH_OFFLINE_INFO redraws
 * whichever view is active.
 */
#include "features/daily/hall/offlineResults.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/dungeon/MissionManager.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleDailyActivity {

DESCRIBE(OfflineHangRewardItem, OfflineHangResultView, OfflineHangResultView1, OfflineHangResultView2,
         OfflineHangResultPanel, OfflineHangResultTipsPanel)

static Ref<PbhangUpGetResp> gains() { return ofPlayer<DailyActivityData>()->pbhangUpGetResp; }

static int32_t expItem() { return GameData::global_params_helper::GetOfflineExpItemId(); }
static int64_t ownedItems() { return itemRules::heldByPlayer(expItem()); }

// The numbers serve both as the type in the request and as the argument that opens the tips panel,
// so they must not change.
enum Recovery : int32_t { kOnce = 0, kAll = 1 };

// ---- what he has gained

void OfflineHangRewardItem::Refresh() {
  // An entry without a record clears its cell, so nothing from an earlier record stays visible.
  if (!record()) return cell_->Clear();
  cell_->SetItemData(int32_t(record()->item_id), int64_t(record()->item_count));
  cell_->SetNumTextAnchor(int32_t(TextAlignment::MiddleRight));
}

void OfflineHangResultView::OnCreate() { layOutCentredRow(*rewards_, *window_, 15); }

int32_t OfflineHangResultView::GetHour(int32_t time) const {
  SCRIPTED(GetHour, time);
  return time / 60;
}

int32_t OfflineHangResultView::GetMin(int32_t time) const {
  SCRIPTED(GetMin, time);
  // In C++ the remainder of a negative number is negative or zero, so -5 would give -5; the lower
  // bound turns it into 0.
  return std::max(time % 60, 0);
}

// Chooses the text by whether there is a whole hour: 135 minutes give 2 and 15 in the first text,
// 45 minutes give 45 in the second.
std::string OfflineHangResultView::timeText(int32_t minutes, int32_t withHours, int32_t withoutHours) const {
  const int32_t hours = GetHour(minutes), rest = GetMin(minutes);
  return hours >= 1 ? ExtensionUtil::ToLanguage(withHours, hours, rest) : ExtensionUtil::ToLanguage(withoutHours, rest);
}

void OfflineHangResultView::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kExperience = 53641, kHoursUsed = 53653, kMinutesUsed = 53654, kHoursLeft = 53655,
                    kMinutesLeft = 53656;
  const auto all = gains();
  if (!all) return;
  // One label holds both times, the used one and then the one that is left, each with its own pair
  // of texts.
  time_->text(timeText(int32_t(all->used_time), kHoursUsed, kMinutesUsed) +
              timeText(int32_t(all->leave_time), kHoursLeft, kMinutesLeft));
  before_->text(toText(all->old_level));
  after_->text(toText(all->new_level));
  experience_->text(ExtensionUtil::ToLanguage(kExperience, all->total_exp));
  rewards_->Fill<OfflineHangRewardItem>(all->all_items);
}

void OfflineHangResultView::OnClickLeave() {
  SCRIPTED(OnClickLeave);
  ExtensionUtil::Close(PanelName::OfflineHangResult);
  MissionManager::Instance()->LeaveHangUpOfflinePanel();
}

// ---- more of it

void OfflineHangResultView1::OnEnable() {
  // The number of items he holds decides how the cell looks, so it is counted again whenever his
  // things change.
  keepCurrent(this, {kHisThings}, &OfflineHangResultView1::countItems);
  RefreshInfo();
}

void OfflineHangResultView1::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kNeed = 53809;
  OfflineHangResultView::RefreshInfo();
  const auto all = gains();
  // The base method's return on missing data ends only the base method, so the test is needed here
  // too.
  if (!all) return;
  recovered_->text(toText(ofPlayer<DailyActivityData>()->extraTotleExp));
  need_->text(ExtensionUtil::ToLanguage(kNeed, int32_t(all->get_back)));
  left_->text(toText(all->back_exp));
  // With nothing left to recover both buttons go out of use, and come back if a later response has
  // something.
  for (const auto* button : {&once_, &all_}) {
    setUsable(**button, all->get_back != 0);
  }
  RefreshExpItem(BagType::ItemBag);
}

void OfflineHangResultView1::countItems() { RefreshExpItem(BagType::ItemBag); }

void OfflineHangResultView1::RefreshExpItem(int32_t id) {
  SCRIPTED(RefreshExpItem, id);
  // Changes to other bags are ignored. The cell gets the number he holds and the number needed to
  // recover everything.
  if (id == BagType::ItemBag && gains())
    item_->SetItemDataWithGrey(expItem(), ownedItems(), int64_t(gains()->get_back));
}

// Asked twice before the answer, the server would be paid twice.
static void recover(int32_t type) {
  // Comes before the request, so that the registration already holds when the request goes out.
  ExtensionUtil::Register(action_config::ACTION_MISSION_HANG_UP_GET_BACK_EXP);
  MissionManager::Instance()->RequestOfflineHangUpBackExp(type);
}

void OfflineHangResultView1::FindOnce() {
  SCRIPTED(FindOnce);
  // A single recovery takes one item, however much is still to be recovered.
  if (ownedItems() >= 1)
    recover(kOnce);
  else
    ExtensionUtil::Show(PanelName::OfflineHangResultTips, int32_t(kOnce));
}

void OfflineHangResultView1::FindAll() {
  SCRIPTED(FindAll);
  if (!gains()) return;
  // All of it takes as many items as there are recoveries left: with get_back at 5, holding 5
  // sends the request and holding 3 opens the tips panel.
  if (ownedItems() >= int64_t(gains()->get_back))
    recover(kAll);
  else
    ExtensionUtil::Show(PanelName::OfflineHangResultTips, int32_t(kAll));
}

// ---- the panels

void OfflineHangResultPanel::OnEnable() {
  listen(DailyActivityEvents::REFRESH_OFFLINE_INFO, &OfflineHangResultPanel::RefreshInfo);
}

void OfflineHangResultPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Picks the view before the base class goes on with showing the panel.
  SetData(data);
  BasePanel::OnShow(data);
}

void OfflineHangResultPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  Refresh();
  BasePanel::SetData(data);
}

void OfflineHangResultPanel::Refresh() {
  SCRIPTED(Refresh);
  if (!gains()) return;
  // Recovery needs both something to recover and a VIP right level other than 0; if either is
  // lacking he gets the plain view. The two calls below use opposite conditions, so exactly one
  // view is shown.
  const bool canRecover = gains()->get_back != 0 && PlayerAvatar::Player()->vip_right_level() != 0;
  recovering_.show(canRecover);
  plain_.show(!canRecover);
}

// Redraws the active view but does not choose again between the two: after the last recovery he
// stays on the same view, with its buttons out of use. A hidden view can be skipped, as it fills
// itself when enabled.
void OfflineHangResultPanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  for (const Found<OfflineHangResultView> view :
       std::initializer_list<OfflineHangResultView*>{recovering_.get(), plain_.get()})
    if (view->node().activeSelf()) view->RefreshInfo();
}

void OfflineHangResultTipsPanel::OnEnable() {
  keepCurrent(this, {kHisThings}, &OfflineHangResultTipsPanel::countItems);
}

void OfflineHangResultTipsPanel::countItems() { Refresh(BagType::ItemBag); }

void OfflineHangResultTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void OfflineHangResultTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Without an argument the error is logged and type keeps its former value, at first -1, with
  // which OnSure sends nothing.
  if (data.isNone())
    LoggerHelper::Error("=======OfflineHangResultTipsPanel===传入参数有误，请查找原因=====");
  else
    type = data.to<int32_t>();
  Refresh(BagType::ItemBag);
  BasePanel::SetData(data);
}

void OfflineHangResultTipsPanel::Refresh(int32_t id) {
  SCRIPTED(Refresh, id);
  constexpr int32_t kNeed = 53820, kPrice = 53821;
  if (id != BagType::ItemBag || !gains()) return;
  // One item for a single recovery, otherwise one for each that is left.
  const int64_t owned = ownedItems(), needed = type == kOnce ? 1 : int64_t(gains()->get_back);
  item_->SetItemDataWithGrey(expItem(), owned, needed);
  need_->text(ExtensionUtil::ToLanguage(kNeed, GameData::item_helper::GetItemName(expItem()).value_or(""), needed));
  const auto prices = ItemInfoCreator::CreateItemInfo(expItem(), owned)->BuyPrice();
  // A price appears only if the item can be bought and some are missing. It takes the first price
  // entry times the shortfall: 5 needed, 3 held and a price of 20 make 40.
  const bool isForSale = prices && !prices->entries.empty() && needed > owned;
  price_->text(isForSale ? ExtensionUtil::ToLanguage(
                               kPrice, ExtensionUtil::ToShort((*prices->entries.begin()).value * (needed - owned)))
                         : "");
}

void OfflineHangResultTipsPanel::OnSure() {
  SCRIPTED(OnSure);
  if (type == kOnce || type == kAll) recover(type);
}

}  // namespace ModuleDailyActivity
