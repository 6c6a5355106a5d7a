/*
 * Two dialogs that turn an item stack into a choice. ItemSelectCountPanel asks for a count and
 * answers its opener through the callback of the wrapper; ItemUseSelectRewardPanel lists the
 * rewards of an item and sends the use request itself. Both keep what SetData gave them until
 * confirm reads it.
 */
#include "ui/dialogs/itemPickers.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "engine/ui/GridLayout.h"
#include "items/BagManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ItemSelectCountWrapper)

namespace ModuleCommonUI {

DESCRIBE(ItemSelectCountPanel, ItemUseSelectRewardItem, ItemUseSelectRewardPanel)

void ItemSelectCountPanel::OnCreate() {
  constexpr int32_t kConfirmText = 17761, kCancelText = 17798;
  confirm_->Label()->text(ExtensionUtil::ToLanguage(kConfirmText));
  cancel_->Label()->text(ExtensionUtil::ToLanguage(kCancelText));
  item_->IsClickable(false);
}

void ItemSelectCountPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  question_ = data.to<Ref<ItemSelectCountWrapper>>();
  const Ref<BaseItemInfo> stack = question_->baseItemInfo;
  title_->text(question_->title);
  item_->SetItemDataWithBaseItemInfo(stack);
  name_->text(stack->ColorName());
  // The size of the stack is the upper limit, for the first count as well as for the stepper.
  count_.reset(firstCountOf(question_->SelectMode, stack->StackCount(), question_->initSelectCount),
               stack->StackCount());
  BasePanel::SetData(data);
}

void ItemSelectCountPanel::confirm() {
  const Ref<BaseItemInfo> stack = question_->baseItemInfo;
  // Without a choice the panel closes and the callback isn't called.
  if (count_.hasChoice())
    question_->callback.callIfAlive(
        ItemInfoCreator::CreateItemInfoWithGridPosition(stack->Id(), count_.value(), stack->GridPosition()));
  ClosePanel();
}

void ItemUseSelectRewardItem::Refresh() { item_->SetItemDataWithBaseItemInfo(record()); }

void ItemUseSelectRewardItem::ShowSelected(bool selected) {
  frame_.show(selected);
  // The icon takes taps only while selected, in step with the two taps that OnPointerClick tells
  // apart.
  item_->IsClickable(selected);
}

void ItemUseSelectRewardItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // Letting go after a scroll must not count as a choice.
  if (event->dragging) return;
  if (IsSelected())
    ToolTipsManager::Instance()->ShowItemTip(record());
  else
    Click();
}

void ItemUseSelectRewardPanel::OnCreate() {
  constexpr int32_t kOkText = 17797;
  confirm_->Label()->text(ExtensionUtil::ToLanguage(kOkText));
  layOutCentredGrid(*rewards_, *scroll_, 4, 0);
}

void ItemUseSelectRewardPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kSelectItem = 11;
  used_ = data.to<Ref<BaseItemInfo>>();
  // The list has to be emptied first: if the item has no such effect or no reward row, nothing
  // below fills it and the former rewards would stay.
  rewards_->RemoveAll();
  // The value of the effect is the id of a reward row: effect 11 with the value 205 looks up row
  // 205. The player's vocation then goes into the making of the list.
  if (const auto effects = used_->UseEffect(); effects && effects->IndexOf(kSelectItem) >= 0)
    if (const auto row = GameData::item_reward_helper::GetItemRewardDataCfg(effects->TryGetValue(kSelectItem)))
      rewards_->Fill<ItemUseSelectRewardItem>(
          GameData::item_reward_helper::GetItemInfoList(row, PlayerAvatar::Player()->vocation));
  BasePanel::SetData(data);
}

void ItemUseSelectRewardPanel::confirm() {
  constexpr int32_t kChooseTip = 3034;
  // Leaves the panel open, so the player can still choose.
  if (rewards_->SelectedIndex() < 0) return TessikUtils::FloatTips(kChooseTip);
  const auto reward = rewards_->Item(rewards_->SelectedIndex())->Data().to<Ref<BaseItemInfo>>();
  // Asks to use a single item of the stack, found by cell and id; the last argument names the
  // chosen reward.
  BagManager::Instance()->RequestUseItem(used_->GridPosition(), used_->Id(), 1, BagManager::kAnyOrBought, nullptr,
                                         reward->Id());
  ClosePanel();
}
}  // namespace ModuleCommonUI
