/*
 * Builds and hands out the buttons that item tooltips offer. One table maps a function type to a
 * single button object with its colour and label; the other maps a panel to an ordered group of
 * those objects. Building the group table goes through GetFunction, so the function table is
 * filled first. Scripts can replace entries in both, but a group keeps the objects it looked up
 * when it was built, so a new function for a known type reaches only groups built afterwards.
 */
#include "core/ExtensionUtil.h"
#include "features/functions/Function.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/functions/bagFunctions.h"
#include "ui/tips/functions/ToolTipsFunction.h"
#include "ui/tips/functions/tradeFunctions.h"
#include "ui/tips/functions/wearFunctions.h"

namespace ModuleCommonUI {

namespace {
// Holds one object per function type, shared by the groups that name the type. A field such as
// equipInfo in ToolTipsWearFunction is therefore common to panels too: Bag and Seals get the same
// Wear object.
struct FunctionTable {
  template<class Function> void add(int32_t type, int32_t color, int32_t label) {
    const auto function = make<Function>();
    function->FunctionType = type;
    function->buttonType = color;
    // Label 0 means no text id: ToLanguage is skipped and the literal is used, as for OnSale.
    // Other labels are resolved once, when the table is built, and kept as text.
    function->buttonName = label != 0 ? ExtensionUtil::ToLanguage(label) : "上架中文id";
    byType.set(type, function);
  }

  FunctionTable() {
    using Is = ToolTipsFunctionType;
    constexpr int32_t blue = ToolTipsButtonType::blue, yellow = ToolTipsButtonType::yellow;
    add<ToolTipsSellFunction>(Is::Sell, yellow, 3019);
    add<ToolTipsSplitFunction>(Is::Split, yellow, 3016);
    add<ToolTipsUseFunction>(Is::Use, blue, 3020);
    add<ToolTipsWearFunction>(Is::Wear, blue, 1073);
    add<ToolTipsUndressFunction>(Is::Undress, blue, 1096);
    add<ToolTipsTakeOutFunction>(Is::TakeOut, blue, 3025);
    add<ToolTipsPutInFunction>(Is::PutIn, blue, 3024);
    add<ToolTipsInlayFunction>(Is::Inlay, blue, 10028);
    add<ToolTipsCombineFunction>(Is::Combine, blue, 19004);
    add<ToolTipsOnSaleFunction>(Is::OnSale, blue, 0);
    add<ToolTipsBuyFunction>(Is::Buy, yellow, 17208);
    add<ToolTipsCombineEquipFunction>(Is::CombineEquip, yellow, 19013);
    add<ToolTipMarketSellFunction>(Is::MarketSell, yellow, 20014);
    add<ToolTipMarketBuyFunction>(Is::MarketBuy, yellow, 17208);
    add<ToolTipMarketOutOfStockFunction>(Is::MarketOutOfStock, yellow, 20015);
    add<ToolTipExchangeFunction>(Is::Exchange, yellow, 8520);
    add<ToolTipDonateFunction>(Is::Donate, yellow, 20779);
    add<ToolTipsRechargeFunction>(Is::Recharge, yellow, 1094);
    add<ToolTipsDisassembleFunction>(Is::Disassemble, yellow, 19021);
    add<ToolTipsMythWearFunction>(Is::MythWear, blue, 1073);
    add<ToolTipsCastPutOnFunction>(Is::PutOnCast, blue, 33621);
    add<ToolTipsCastTakeOutFunction>(Is::TakeOutCast, blue, 33622);
    add<ToolTipLimitExchangeFunction>(Is::LimitExchange, blue, 13186);
    add<ToolTipPreviewFunction>(Is::Preview, blue, 3032);
    add<ToolTipsReplaceFunction>(Is::Replace, blue, 33710);
    add<ToolTipsDischargeFunction>(Is::Discharge, blue, 63048);
    add<ToolTipsEquipedFunction>(Is::Equiped, blue, 63100);
  }

  OrderedMap<int32_t, Ref<ToolTipsFunction>> byType;
};

struct GroupTable {
  void add(int32_t panel, const std::vector<int32_t>& fromTheTop) {
    byPanel.set(panel, ToolTipsFunctionManager::CreateToolTipsFunctionGroup(fromTheTop));
  }
  GroupTable() {
    using Is = ToolTipsFunctionType;
    // Doubles as the fallback in GetToolTipsFunctionGroup, so a change here also changes the
    // panels without an entry.
    add(PanelName::Empty, {Is::Preview});
    // Lists what the bag could offer; the ButtonVisible of the functions narrows it to the item.
    // OnSale, for one, answers false and shows only if a script takes over.
    add(PanelName::Bag, {Is::MarketSell, Is::Sell, Is::Split, Is::Use, Is::Inlay, Is::Combine, Is::OnSale, Is::Wear,
                         Is::Recharge, Is::Disassemble});
    add(PanelName::Rune, {Is::Undress, Is::Preview});
    add(PanelName::Seals, {Is::Wear, Is::Sell, Is::MarketSell});
    // The two exclude each other: a seal at strengthen level 0 gets Discharge, from level 1 on
    // Equiped.
    add(PanelName::SealToolTips, {Is::Discharge, Is::Equiped});
    add(PanelName::Combine, {Is::CombineEquip, Is::Preview});
    add(PanelName::Mall, {Is::Buy, Is::Preview});
    add(PanelName::Market, {Is::MarketSell, Is::Preview});
    add(PanelName::MarketBuy, {Is::MarketBuy, Is::Preview});
    add(PanelName::MarketOutOfStock, {Is::MarketOutOfStock, Is::Preview});
    add(PanelName::GuildInfo, {Is::Donate, Is::Preview});
    add(PanelName::GuildDepot, {Is::Exchange, Is::Preview});
    add(PanelName::LotteryDepot, {Is::TakeOut, Is::Preview});
    add(PanelName::LotteryMall, {Is::Buy, Is::Preview});
    add(PanelName::HandbookBag, {Is::Sell, Is::MarketSell, Is::Use});
    add(PanelName::ItemUseMulti, {Is::Use});
    add(PanelName::Depot, {Is::TakeOut});
    add(PanelName::DepotBag, {Is::PutIn});
    add(PanelName::BagEquip, {Is::Undress});
    // PutOnCast and TakeOutCast test the same state with opposite results, so one of the two
    // shows.
    add(PanelName::MythEquipCast, {Is::PutOnCast, Is::TakeOutCast, Is::Preview});
    add(PanelName::MythBagEquip, {Is::Undress, Is::Preview, Is::Replace});
    add(PanelName::MythDepot, {Is::MarketSell, Is::OnSale, Is::MythWear, Is::Preview});
    add(PanelName::ExchangeFestivalActivity, {Is::LimitExchange, Is::Preview});
  }

  OrderedMap<int32_t, ToolTipsFunctionManager::Group> byPanel;
};
}  // namespace

Ref<ToolTipsFunction> ToolTipsFunctionManager::GetFunction(int32_t functionType) {
  SCRIPTED_STATIC(ToolTipsFunctionManager, GetFunction, functionType);
  return eng::single<FunctionTable>().byType[functionType];
}

// Looks each type up now and stores the object, not the type number. An empty list gives an empty
// group, and a type listed twice appears twice.
ToolTipsFunctionManager::Group ToolTipsFunctionManager::CreateToolTipsFunctionGroup(
    const std::vector<int32_t>& functionTypes) {
  SCRIPTED_STATIC(ToolTipsFunctionManager, CreateToolTipsFunctionGroup, functionTypes);
  const auto group = make<Group::Target>();
  for (int32_t type : functionTypes) group->items.push_back(GetFunction(type));
  return group;
}

// A class with S_Construct keeps colour and label to itself.
void ToolTipsFunctionManager::RegisterToolTipsFunctionByLua(int32_t toolTipsFunctionType,
                                                            const std::string& toolTipsFunctionName, int32_t buttonType,
                                                            const std::string& buttonName) {
  SCRIPTED_STATIC(ToolTipsFunctionManager, RegisterToolTipsFunctionByLua, toolTipsFunctionType, toolTipsFunctionName,
                  buttonType, buttonName);
  const auto function = make<ToolTipsFunction>();
  function->FunctionType = toolTipsFunctionType;
  function->toolTipsFunctionName = toolTipsFunctionName;
  function->luaScritp = newScriptObject(toolTipsFunctionName);
  // Without a script object, or without S_Construct in it, the callback is empty and the else
  // branch stores the colour and label on the function itself.
  if (const Callback<void(int32_t, std::string)> construct(
          function->luaScritp ? function->luaScritp->function("S_Construct") : nullptr);
      construct) {
    construct(buttonType, buttonName);
  } else {
    function->buttonType = buttonType;
    function->buttonName = buttonName;
  }

  eng::single<FunctionTable>().byType.set(toolTipsFunctionType, function);
}

ToolTipsFunctionManager::Group ToolTipsFunctionGroupManager::GetToolTipsFunctionGroup(int32_t panelName) {
  SCRIPTED_STATIC(ToolTipsFunctionGroupManager, GetToolTipsFunctionGroup, panelName);
  auto& groups = eng::single<GroupTable>().byPanel;
  // A panel that was never registered gets the Empty group, which holds just Preview unless a
  // script has replaced it.
  return groups[groups.has(panelName) ? panelName : PanelName::Empty];
}

void ToolTipsFunctionGroupManager::RegisterToolTipsFunctionByLua(int32_t panelName,
                                                                 const std::vector<int32_t>& functionTypes) {
  SCRIPTED_STATIC(ToolTipsFunctionGroupManager, RegisterToolTipsFunctionByLua, panelName, functionTypes);
  // The new list replaces the old group whole: registering Depot with PutIn alone leaves no
  // TakeOut there. Registering Empty changes the fallback as well.
  eng::single<GroupTable>().byPanel.remove(panelName);
  eng::single<GroupTable>().add(panelName, functionTypes);
}

}  // namespace ModuleCommonUI
