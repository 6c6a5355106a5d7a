#pragma once
#include "core/Singleton.h"
#include "script/ScriptTable.h"

class BaseItemInfo;

// Opens tips and tooltips. The context is the panel from which one is opened: it chooses the tooltip's buttons.
//   ToolTipsManager::Instance()->ShowItemTip(stack, PanelName::Bag, EquipTipShowType::HaveAndCompare);
//   ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, text);
class ToolTipsManager : public Object, public Singleton<ToolTipsManager> {
  CLASS(ToolTipsManager, Object);
  void made() override;
  void ShowTip(int32_t panelId, const Value& data, int32_t context = 0);
  void ShowItemTip(const Ref<BaseItemInfo>& data, int32_t context = 0, int32_t equipTipShowType = 0,
                   const Value& param = {});
  void ShowItemTipByLua(const Ref<BaseItemInfo>& data, int32_t panelId, int32_t equipTipShowType, const Value& param);
  void ShowItemTipByLuaTable(const Ref<script::ScriptTable>& luaTable, int32_t context, int32_t equipTipShowType,
                             const Value& param);
  void ShowItemShareTip(const Ref<BaseItemInfo>& data, int32_t context, int32_t equipTipShowType, const Value& param);
  void RegisterItemTipsByLua(int32_t bagItemType);
  void AddTipsContext(int32_t toolTipsId, int32_t context);
  void CloseTip(int32_t panelId, bool isCloseContext);

 private:
  void open(int32_t panelId, int32_t context, const Value& data);
  OrderedMap<int32_t, int32_t> _tipsContextDict;  // of the last opening of each panel
  Callback<void(Ref<BaseItemInfo>, int32_t, int32_t, Value)> _ShowItemTip;
  OrderedSet<int32_t> _usingLuaItemTips;  // the item types whose tooltips the scripts show
};
