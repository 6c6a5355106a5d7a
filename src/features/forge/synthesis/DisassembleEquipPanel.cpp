/*
 * Fills a confirmation dialog with what comes back when a synthesised item is taken apart, and
 * sends the request once the player agrees. SetData finds the recipe by the item's id, turns it
 * into a list of stacks and hands that to the reward rows. The item is kept until OnConfirm, which
 * looks for it in the bag again before it asks for anything.
 */
#include "features/forge/synthesis/DisassembleEquipPanel.h"

#include "features/forge/EquipManager.h"
#include "features/forge/forgeRules.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "ui/kit/lists/centredLists.h"

namespace ModuleCombine {

using GameData::combine_helper;
using GameData::item_helper;

DESCRIBE(DisassembleEquipRewardItem, DisassembleEquipPanel)

void DisassembleEquipRewardItem::OnCreate() { cell_->IsClickable(false); }

void DisassembleEquipRewardItem::Refresh() {
  SCRIPTED(Refresh);
  cell_->SetItemDataWithBaseItemInfo(record());
  // The label is for equipment for which IsEquipedCombineItem is false; plain materials go without
  // it.
  anyPiece_.show(item_helper::IsEquip(record()->Id()) && !item_helper::IsEquipedCombineItem(record()->Id()));
}

void DisassembleEquipPanel::OnCreate() {
  constexpr int32_t kColumns = 6, kGap = 10;
  layOutCentredGrid(*rewards_, Vec2(585, 90), kColumns, kGap);
}

void DisassembleEquipPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  disassembleEquipInfo = cast<BaseItemInfo>(data.object());
  const int32_t made = disassembleEquipInfo ? disassembleEquipInfo->Id() : 0;
  const auto recipe = GameData::combine_equips::table[combine_helper::GetCombineEquipIdByItemId(made)];
  // When no recipe is found, the dialog closes before the rows are filled and before the base
  // class gets the data.
  if (!recipe) return ClosePanel();
  rewards_->Fill<DisassembleEquipRewardItem>(GetDisassembleRewardList(recipe));
  CommonPanel::SetData(data);
}

// The fixed materials, and a piece for each cell of the surest synthesis.
ItemStacks DisassembleEquipPanel::GetDisassembleRewardList(const Ref<GameData::combine_equips>& config) {
  SCRIPTED_STATIC(DisassembleEquipPanel, GetDisassembleRewardList, config);
  const auto rewards = make<List<Ref<BaseItemInfo>>>();
  for (const auto& [id, count] : *config->materials())
    rewards->items.push_back(ItemInfoCreator::CreateItemInfo(id, count));
  // Each piece is a stack of one, of the first kind listed: two materials and a maximum of five
  // cells give seven rewards.
  if (config->equip_materials()->size() > 0)
    for (int32_t i = 0; i < combine_helper::GetMaxCellNum(config); i++)
      rewards->items.push_back(ItemInfoCreator::CreateItemInfo((*config->equip_materials())[0], 1));
  return rewards;
}

void DisassembleEquipPanel::OnConfirm() {
  SCRIPTED(OnConfirm);
  // The item may have left the bag while the dialog was open; then nothing is requested, but the
  // dialog still closes.
  if (isStillIn(BagType::ItemBag, disassembleEquipInfo))
    EquipManager::Instance()->RequestDisassembleEquip(disassembleEquipInfo->Id(), disassembleEquipInfo->GridPosition());
  ClosePanel();
}

}  // namespace ModuleCombine
