/*
 * Chooses the panel for a tip, wraps the data for it and shows it. The script entry points for
 * items end in ShowItemTip, which picks a script callback or one of four panels by the item's
 * type. Whatever is shown through open leaves its context in _tipsContextDict, and CloseTip reads
 * it there to close the context as well.
 */
#include "ui/tips/ToolTipsManager.h"

#include "core/ExtensionUtil.h"
#include "items/BaseItemInfo.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "protocol/items.h"
#include "script/callOn.h"
#include "tables/item/item_reward_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/MythEquipToolTipsDataWrapper.h"
#include "ui/tips/toolTipsData.h"

DESCRIBE(ToolTipsManager)

void ToolTipsManager::made() {
  // Without the script manager the callback stays unset, while the item types that are not
  // registered for it still reach their panels.
  if (const auto scripts = scriptManager("LuaToolTipsManager")) _ShowItemTip = scripts->function("S_ShowItemTip");
  SCRIPTED_MADE();
}

void ToolTipsManager::ShowTip(int32_t panelId, const Value& data, int32_t context) {
  SCRIPTED(ShowTip, panelId, data, context);
  open(panelId, context, make<ToolTipsDataWrapper>(data, context));
}

void ToolTipsManager::ShowItemTip(const Ref<BaseItemInfo>& data, int32_t context, int32_t equipTipShowType,
                                  const Value& param) {
  SCRIPTED(ShowItemTip, data, context, equipTipShowType, param);
  // Type and contents are both taken from the object returned here, not from data, so the chosen
  // panel matches what it shows.
  const Ref<BaseItemInfo> stack = GameData::level_autofix_helper::GetNewItemData(data);
  const int32_t type = stack->Type();
  // Registered types are tested first, so registering Equip, for example, takes it away from
  // EquipToolTips. This branch bypasses open, so no context is recorded here.
  if (_usingLuaItemTips.has(type))
    _ShowItemTip.callIfAlive(stack, context, equipTipShowType, param);
  else if (type == BagItemType::Equip)
    open(PanelName::EquipToolTips, context, make<EquipToolTipsDataWrapper>(stack, equipTipShowType, context, param));
  else if (type == BagItemType::MythAnimalsEquip)
    open(PanelName::MythEquipToolTips, context,
         make<MythEquipToolTipsDataWrapper>(stack, equipTipShowType, context, param));
  else if (type == BagItemType::Seal)
    open(PanelName::SealToolTips, context, make<ItemToolTipsDataWrapper>(stack, context, param));
  else
    open(PanelName::ItemToolTips, context, make<ToolTipsDataWrapper>(stack, context, param));
}

// Despite its name, panelId is passed on as the context, not as the panel to open.
void ToolTipsManager::ShowItemTipByLua(const Ref<BaseItemInfo>& data, int32_t panelId, int32_t equipTipShowType,
                                       const Value& param) {
  SCRIPTED(ShowItemTipByLua, data, panelId, equipTipShowType, param);
  ShowItemTip(data, panelId, equipTipShowType, param);
}

// Rebuilds a protocol cell from the script's table, so that the item is created by ItemInfoCreator
// and then takes the same path as any other.
void ToolTipsManager::ShowItemTipByLuaTable(const Ref<script::ScriptTable>& luaTable, int32_t context,
                                            int32_t equipTipShowType, const Value& param) {
  SCRIPTED(ShowItemTipByLuaTable, luaTable, context, equipTipShowType, param);
  const auto cellTable = luaTable->table("_cellItem");
  const auto itemTable = cellTable->table("item_data");
  const auto cell = make<PbCellItem>();
  cell->cell_idx = cellTable->get<uint32_t>("cell_idx");
  cell->item_data = make<PbItem>();
  // These members are numbers and are set by name, so each string must match both the table's key
  // and the member. A member that is not listed keeps its default; husb_name is a text and is
  // therefore copied separately.
  for (const char* key : {"enchant_stair", "heart_lock_exp", "heart_lock_level", "item_cnt", "item_id", "outdate",
                          "part_open", "strengexp", "strenglevel"})
    setMember(*cell->item_data, key, itemTable->get<int64_t>(key));
  cell->item_data->husb_name = itemTable->get<Text>("husb_name");
  ShowItemTip(ItemInfoCreator::CreateItemInfoByPbCellItem(cell), context, equipTipShowType, param);
}

void ToolTipsManager::ShowItemShareTip(const Ref<BaseItemInfo>& data, int32_t context, int32_t equipTipShowType,
                                       const Value& param) {
  SCRIPTED(ShowItemShareTip, data, context, equipTipShowType, param);
  // Null data is allowed here: the conversion is skipped and the panel opens with a null stack.
  const auto stack = data ? GameData::level_autofix_helper::GetNewItemData(data) : nullptr;
  open(PanelName::ItemShareToolTips, context, make<ToolTipsDataWrapper>(stack, context, param));
}

void ToolTipsManager::RegisterItemTipsByLua(int32_t bagItemType) {
  SCRIPTED(RegisterItemTipsByLua, bagItemType);
  _usingLuaItemTips.add(bagItemType);
}

void ToolTipsManager::AddTipsContext(int32_t toolTipsId, int32_t context) {
  SCRIPTED(AddTipsContext, toolTipsId, context);
  _tipsContextDict.set(toolTipsId, context);
}

void ToolTipsManager::CloseTip(int32_t panelId, bool isCloseContext) {
  SCRIPTED(CloseTip, panelId, isCloseContext);
  ExtensionUtil::Close(panelId);
  // A panel with no recorded context is closed alone.
  if (isCloseContext && _tipsContextDict.has(panelId)) ExtensionUtil::Close(_tipsContextDict[panelId]);
}

// The context is recorded first, so it is in place before anything that Show sets off.
void ToolTipsManager::open(int32_t panelId, int32_t context, const Value& data) {
  AddTipsContext(panelId, context);
  ExtensionUtil::Show(panelId, data);
}
