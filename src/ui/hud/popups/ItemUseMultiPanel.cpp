/*
 * Lists item stacks to be used, each with a switch that mutes its reminders, and keeps the list in
 * step with the bag. SetData takes the first stacks from the caller; after a use or a refill of
 * the bag, OnUseItemSuccess collects them anew. Both go through list(), which sorts and fills, and
 * both close the panel when nothing is left. The muted ids live in ItemGainNoticeManager: the
 * switches write them and the next collection reads them.
 */
#include "ui/hud/popups/ItemUseMultiPanel.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/basic/iconTables.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/ItemGainNoticeManager.h"
#include "ui/tips/toolTipsData.h"

namespace ModuleMainUI {

DESCRIBE(ItemUseMultiItem, ItemUseMultiPanel)

static bool isReminderMuted(const BaseItemInfo& stack) {
  return ExtensionUtil::Contains(ItemGainNoticeManager::Instance()->NoUseNoticeItemIdList(), stack.Id());
}

void ItemUseMultiItem::Refresh() {
  SCRIPTED(Refresh);
  frame_.show(IsSelected());
  cell_->Context = PanelName::ItemUseMulti;
  cell_->SetItemDataWithBaseItemInfo(record());
  cell_->IsClickable(false);
  mute_->on(record() && isReminderMuted(*record()));
}

void ItemUseMultiItem::OnToggleChanged(KToggle* toggle, bool isMuted) {
  SCRIPTED(OnToggleChanged, toggle, isMuted);
  // The row stays in the list for now. OnUseItemSuccess leaves it out the next time it runs.
  if (isMuted) return ItemGainNoticeManager::Instance()->AddNoUseNoticeItem(record()->Id());
  ItemGainNoticeManager::Instance()->RemoveNoUseNoticeItem(record()->Id());
}

void ItemUseMultiPanel::OnCreate() { items_->onItemClicked.AddListener(bind(this, &ItemUseMultiPanel::showTooltip)); }

void ItemUseMultiPanel::OnEnable() {
  listen(BagEvents::UseItem, &ItemUseMultiPanel::OnUseItemSuccess);
  listen(BagEvents::Init, &ItemUseMultiPanel::onBagFilled);
}

// An arrangement has moved the items to other cells.
void ItemUseMultiPanel::onBagFilled(int32_t bagType) {
  if (bagType == BagType::ItemBag) OnUseItemSuccess();
}

void ItemUseMultiPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto stacks = data.to<Ref<AnyList>>();
  if (!stacks || stacks->size() == 0) return ClosePanel();
  list(*stacks);
  items_->SelectedIndex(0);
  // Needs the filled list, as it takes the first row. No tooltip is opened while a window is
  // shown.
  if (!PanelManager::Instance()->IsUIPanelShow()) showTooltip(items_, items_->Item(0));
  BasePanel::SetData(data);
}

void ItemUseMultiPanel::update() {
  const bool isFree = !PanelManager::Instance()->IsUIPanelShow() &&
                      UIManager::Instance()->GetLayerVisibility(TessikUILayer::LayerUIToolTip);
  // Switches the canvas only when the wanted state differs from the present one, not at each
  // update.
  if (isFree == Canvas()->enabled()) return;
  isFree ? EnableCanvas() : DisableCanvas();
}

void ItemUseMultiPanel::OnUseItemSuccess() {
  SCRIPTED(OnUseItemSuccess);
  const ItemStacks left =
      BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoListBySecector([](Ref<BaseItemInfo> stack) {
        constexpr int32_t kTogether = 2;
        const auto row = GameData::item_use_notice::table[stack->Id()];
        // Items without a row in the table, or with a type other than 2, don't belong in this
        // list.
        return row && row->type() == kTogether && !isReminderMuted(*stack);
      });
  if (left->size() == 0) return ClosePanel();
  // Read before list() fills the rows again. The place is kept, not the item: if the stack at
  // index 1 is used up, the one that was at index 2 is selected next.
  const int32_t selected = items_->SelectedIndex();
  list(*left);
  items_->SelectedIndex(selected);
}

void ItemUseMultiPanel::list(AnyList& stacks) {
  auto sorted = Value(&stacks).to<std::vector<Ref<BaseItemInfo>>>();
  // Ascending, and a missing row counts as 0. Stacks with the sort values 3, none, 3 come out with
  // the second one first, and the two others keep their order.
  std::ranges::stable_sort(sorted, {}, [](const Ref<BaseItemInfo>& stack) {
    const auto row = GameData::item_use_notice::table[stack->Id()];
    return row ? row->sort() : 0;
  });
  // The order is written back, so the caller's list is changed as well.
  for (size_t i = 0; i < sorted.size(); i++) stacks.set(i, sorted[i]);
  items_->Fill<ItemUseMultiItem>(sorted);
}

void ItemUseMultiPanel::showTooltip(KList*, KListItemBase* item) {
  ExtensionUtil::Show(PanelName::ItemToolTips,
                      make<ToolTipsDataWrapper>(item->Data(), PanelName::ItemUseMulti, Value(), 1, 220.f));
}

}  // namespace ModuleMainUI
