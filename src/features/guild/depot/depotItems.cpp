/*
 * Draws the equipment cells of the guild depot and of the donation dialog, and the lines of the
 * depot's history. Both kinds of cell share ComparedItem, which compares a piece with the worn one
 * and turns a tap into OnGridClick. Depot cells override that to mark pieces while the depot is
 * being cleared, with the mode and the marks kept in the guild data and not in the cell. The
 * donation dialog filters the player's bag and rebuilds its list after each donation.
 */
#include "features/guild/depot/depotItems.h"

#include "common/TessikUtils.h"
#include "core/time/TessikTimeUtil.h"
#include "items/BagData.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleGuild {

DESCRIBE(ComparedItem, GuildDepotEquipItem, GuildDepotRecordItem, GuildDonateEquipItem, GuildDonateEquipView)

// ---- Cells

void ComparedItem::OnCreate() {
  // The inner cell gives up its own clicks, as the tap is handled by OnPointerClick of the whole
  // item.
  cell_->IsClickable(false);
  // Remembers the record at the moment of the press, for the check in OnPointerClick.
  pressed_.watch(node());
}

void ComparedItem::Refresh() {
  using enum EquipItemInfo::Comparison;
  cell_->Context = context_;
  cell_->SetItemDataWithBaseItemInfo(record());
  // Any result other than Better or Worse hides both arrows.
  const auto comparison = EquipItemInfo::compareWithWorn(record());
  better_.show(comparison == Better);
  worse_.show(comparison == Worse);
}

void ComparedItem::ShowItemTip() {
  SCRIPTED(ShowItemTip);
  if (record()) ToolTipsManager::Instance()->ShowItemTip(record(), context_, EquipTipShowType::HaveAndCompare);
}

void ComparedItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // An empty cell may pass this check too, none being equal to none, so ShowItemTip and the
  // overrides of OnGridClick test the record themselves.
  if (pressed_.take() == record()) OnGridClick();  // somebody may just have taken the piece that he pressed
}

// The two kinds of cell differ here in the panel they name, which reaches both the grid and the
// tooltip as the context.
GuildDepotEquipItem::GuildDepotEquipItem() : ComparedItem(PanelName::GuildDepot) {}
GuildDonateEquipItem::GuildDonateEquipItem() : ComparedItem(PanelName::GuildInfo) {}

void GuildDepotEquipItem::OnEnable() {
  listen(GuildEvents::CLICK_BATCH_PROCESS_BTN, &GuildDepotEquipItem::RefreshBatchedState);
  listen(GuildEvents::CLICK_CANCEL_BATCH_PROCESS_BTN, &GuildDepotEquipItem::RefreshBatchedState);
  // The mode may have changed while the cell was disabled and heard no events, so its state is
  // read once at the start.
  RefreshBatchedState();
}

void GuildDepotEquipItem::Refresh() {
  ComparedItem::Refresh();
  // The cell may have got another record, and the mark belongs to the grid position of the record.
  RefreshBatchedState();
}

int32_t GuildDepotEquipItem::GetGridState() const {
  SCRIPTED(GetGridState);
  return record() ? GuildDepotGridState::Occupied : GuildDepotGridState::Empty;
}

void GuildDepotEquipItem::RefreshBatchedState() {
  SCRIPTED(RefreshBatchedState);
  const auto data = GuildManager::Instance()->guildData();
  const bool isMarked = record() && data->CheckGuildDepotItemSelect(record()->GridPosition());
  // The mark lies inside this container, so it is seen only while the depot is being cleared. An
  // unmarked cell at index 3 hides the container; an unmarked one at index 0 shows it without the
  // mark.
  marking_.show(data->isClearingDepot && (Index == 0 || isMarked));
  mark_.show(isMarked);
}

void GuildDepotEquipItem::OnGridClick() {
  SCRIPTED(OnGridClick);
  if (!record()) return;
  const auto data = GuildManager::Instance()->guildData();
  if (data->isClearingDepot) return BatchedProcess();
  // Set before the tooltip opens, so that a number left from an earlier exchange is not used.
  data->exchangeNum = 1;  // the tooltip of equipment has no count to choose
  ShowItemTip();
}

// Needs a record, which OnGridClick has checked. The mark is looked up by grid position, while the
// exception for the first cell goes by its index in the list.
void GuildDepotEquipItem::BatchedProcess() {
  SCRIPTED(BatchedProcess);
  constexpr int32_t kStays = 20814;
  const int32_t position = record()->GridPosition();
  const bool isMarked = GuildManager::Instance()->guildData()->CheckGuildDepotItemSelect(position);
  if (Index == 0 && !isMarked) return TessikUtils::FloatTips(kStays);
  // The event goes out before the refresh, so that a change which a listener makes at once is
  // already drawn.
  EventDispatcher::TriggerEvent(isMarked ? GuildEvents::DESELECTED_BATCH_ITEM : GuildEvents::SELECTED_BATCH_ITEM,
                                position);
  RefreshBatchedState();
}

// ---- The history

void GuildDepotRecordItem::Refresh() {
  constexpr int32_t kDonated = 35800, kTaken = 35801, kCleared = 35878, kClearedByItself = 35930;
  // Cleared first, because a line that returns early or finds no item would otherwise keep the
  // text of its former record.
  clear();
  const auto event = cast<PbAllianceRecord>(Data().object());
  if (!event) return;
  const std::string name = nameOf(event->option_name);
  const std::string time = TessikTimeUtil::ToLocalTime(event->option_time, "MM-dd hh:mm") + "  ";
  switch (int32_t(event->option_type)) {
    case public_config::ALLIANCE_PKG_DONATE:
      if (event->option_item) show(kDonated, {time, name, event->option_item->item_id});
      break;
    case public_config::ALLIANCE_PKG_EXCHANGE: {
      // An exchange without an item of its own is shown with the first of the default rewards. If
      // there are none either, the line stays empty.
      const auto usual = GuildManager::Instance()->guildData()->defaultRewardItemList();
      if (event->option_item)
        show(kTaken, {time, name, event->option_item->item_id});
      else if (usual->size() > 0)
        show(kTaken, {time, name, (*usual)[0]->Id()});
      break;
    }
    case public_config::ALLIANCE_PKG_CLEAR: show(kCleared, {time, name}); break;
    case public_config::ALLIANCE_PKG_AUTO_CLEAR:
      // This text gets the time as it came, not the formatted string, and two extra values that
      // count as 0 when the record lacks them.
      show(kClearedByItself,
           {event->option_time, name, event->extra("option_stair", 0u), event->extra("option_quality", 0u)});
      break;
  }
}

// ---- Donating

void GuildDonateEquipView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_DONATE_ITEM_REQ, &GuildDonateEquipView::OnAllianceDonateItemResp);
  keepCurrent(this, {kHisThings}, &GuildDonateEquipView::RefreshContent);
  RefreshContent();
}

void GuildDonateEquipView::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto list = GetDonateEquipList();
  equipment_.show(list->size() > 0);
  // An empty list is not handed over: the scroll view is merely hidden and gets new rows once
  // there are some.
  if (list->size() > 0) equipment_->SetDataList<GuildDonateEquipItem>(list);
}

void GuildDonateEquipView::OnAllianceDonateItemResp() {
  SCRIPTED(OnAllianceDonateItemResp);
  RefreshContent();
  // The donation adds to the history as well, so the records are asked for again.
  GuildManager::Instance()->AlliancePkgRecordsReq();
}

Ref<List<Ref<BaseItemInfo>>> GuildDonateEquipView::GetDonateEquipList() const {
  SCRIPTED(GetDonateEquipList);
  struct {
    int32_t stairs = 4, quality = 3, star = 1;
  } least;
  // The table replaces the three limits together or not at all: a list of two numbers leaves 4, 3
  // and 1 in force. The order is stairs, quality, star.
  if (const auto limits = GameData::global_params_helper::GetAlliacenDonateItemLimitList();
      limits && limits->size() >= 3)
    least = {(*limits)[0], (*limits)[1], (*limits)[2]};
  const auto isAccepted = [&](const Ref<BaseItemInfo>& stack) {
    const auto equip = cast<EquipItemInfo>(stack);
    // The piece must be unbound, not strengthened and without gems, and must reach all three
    // limits. With 4, 3 and 1, a piece of stairs 5, quality 2 and star 1 is refused for its
    // quality.
    return equip && !equip->IsBind() && equip->StrengthenLevel() == 0 && equip->AttatchGemList().empty() &&
           equip->Stairs() >= least.stairs && equip->Quality() >= least.quality && equip->StarLevel() >= least.star;
  };
  // A new list is filled, so the one from the bag stays as it is.
  const auto list = make<List<Ref<BaseItemInfo>>>();
  const auto equipment = BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(BagItemType::Equip);
  for (const auto& stack : *equipment)
    if (isAccepted(stack)) list->add(stack);
  return list;
}

}  // namespace ModuleGuild
