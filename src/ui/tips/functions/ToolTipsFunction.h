#pragma once
#include "script/ScriptTable.h"
#include "ui/tips/toolTipsData.h"

namespace ModuleCommonUI {

CONSTANTS(ToolTipsButtonType, blue = 0, yellow = 1);
CONSTANTS(ToolTipsFunctionType, None = 0, Sell = 1, Split = 2, Use = 3, Wear = 4, Undress = 5, TakeOut = 6, PutIn = 7,
          Inlay = 8, Combine = 9, OnSale = 10, Buy = 11, CombineEquip = 12, MarketSell = 13, MarketBuy = 14,
          MarketOutOfStock = 15, Exchange = 16, Donate = 17, Recharge = 18, Disassemble = 19, MythWear = 20,
          PutOnCast = 21, TakeOutCast = 22, LimitExchange = 23, Preview = 24, Replace = 25, Discharge = 26,
          Equiped = 27);

inline constexpr int32_t kSealWithoutSlot = 12;  // a sub-type

// One button of a tooltip: whether it is shown for an item, and what a press does. There is one object of each type.
// A new one overrides the two, and gets a row in functionTables.cpp. This class itself asks a class of the scripts.
class ToolTipsFunction : public Object {
  CLASS(ToolTipsFunction, Object);
  using Tip = Ref<ItemToolTipsDataWrapper>;
  FIELD(0, int32_t, FunctionType);
  FIELD(0, int32_t, buttonType);
  FIELD(0, std::string, buttonName);
  FIELD(0, std::string, toolTipsFunctionName);  // of the scripts' class
  FIELD(0, Ref<script::ScriptTable>, luaScritp);
  virtual bool ButtonVisible(const Tip& tip);
  virtual bool TipsVisible(const Tip& tip);
  virtual void ClickHandler(const Tip& tip);

 private:
  std::optional<int32_t> askScript(const char* function, const Tip& tip) const;
};

// The panel that opens a tooltip chooses the group of its buttons.
class ToolTipsFunctionManager : public Object {
  CLASS(ToolTipsFunctionManager, Object);
  using Group = Ref<List<Ref<ToolTipsFunction>>>;
  static Ref<ToolTipsFunction> GetFunction(int32_t functionType);
  static ToolTipsFunctionManager::Group CreateToolTipsFunctionGroup(const std::vector<int32_t>& functionTypes);
  static void RegisterToolTipsFunctionByLua(int32_t toolTipsFunctionType, const std::string& toolTipsFunctionName,
                                            int32_t buttonType, const std::string& buttonName);
};

class ToolTipsFunctionGroupManager : public Object {
  CLASS(ToolTipsFunctionGroupManager, Object);
  static ToolTipsFunctionManager::Group GetToolTipsFunctionGroup(int32_t panelName);
  static void RegisterToolTipsFunctionByLua(int32_t panelName, const std::vector<int32_t>& functionTypes);
};

}  // namespace ModuleCommonUI
