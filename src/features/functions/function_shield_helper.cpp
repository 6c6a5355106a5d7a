/*
 * Keeps the functions and panels that are switched off for this client. InitShieldFuncSet fills
 * both sets from the table; IsOpen and IsShowPanel then look ids up in them. Before that nothing
 * is shielded.
 */
#include "features/functions/function_shield_helper.h"

#include "engine/Engine.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(function_shield_helper)

namespace {
struct Shielded {
  OrderedSet<int32_t> functions, panels;
};
Shielded& shielded() { return eng::single<Shielded>(); }

bool isFor(const function_shield& row, const std::string& platform, const std::string& channel) {
  // "0" stands for any platform, and the channel is not compared then. For a matching platform the
  // channel must match too, or be "0".
  if (row.platform() != platform) return row.platform() == "0";
  return row.channal() == channel || row.channal() == "0";
}

bool isRoot(int32_t id) {
  const auto row = function::table[id];
  return row && row->em() == 0;
}
// A tab has its own panel, a root those of its tabs: also of tabs that another season or other territories will bring.
Ref<List<int32_t>> panelsOf(const OrderedSet<int32_t>& functions) {
  const auto panels = make<List<int32_t>>();
  const auto ids = function::table->GetIndexList();
  for (int32_t id : *ids) {
    const auto row = function::table[id];
    const int32_t parent = row->em();
    // A root is skipped here, so its own panel is not shielded through this list.
    if (parent == 0 || row->panel() <= 0) continue;
    // A shielded root takes its direct tabs along, a shielded tab just itself and not the tabs
    // below it.
    if (functions.has(id) || (functions.has(parent) && isRoot(parent))) panels->items.push_back(row->panel());
  }
  return panels;
}
}  // namespace

void function_shield_helper::InitShieldFuncSet(const std::string& gameId, const std::string& platform,
                                               const std::string& channel) {
  SCRIPTED_STATIC(function_shield_helper, InitShieldFuncSet, gameId, platform, channel);
  // The first call that finds something settles the set; later calls change nothing, even with
  // other arguments. After an empty result a new call searches again.
  if (!shielded().functions.empty()) return;
  OrderedSet<int32_t> functions;
  const auto ids = function_shield::table->GetIndexList();
  for (int32_t id : *ids) {
    const auto row = GetCfgData(id);
    if (row->game_id() != gameId || !isFor(*row, platform, channel)) continue;
    for (int32_t function : *row->function_id()) functions.add(function);
  }
  if (functions.empty()) return;
  AddShieldPanelSet(panelsOf(functions));
  shielded().functions = functions;
}

bool function_shield_helper::IsOpen(int32_t funcId) {
  SCRIPTED_STATIC(function_shield_helper, IsOpen, funcId);
  return !shielded().functions.has(funcId);
}
// Goes by panel alone: one that a shielded and an open tab share is hidden for both.
bool function_shield_helper::IsShowPanel(int32_t panelId) {
  SCRIPTED_STATIC(function_shield_helper, IsShowPanel, panelId);
  return !shielded().panels.has(panelId);
}
Ref<function_shield> function_shield_helper::GetCfgData(int32_t id) {
  SCRIPTED_STATIC(function_shield_helper, GetCfgData, id);
  return function_shield::table[id];
}
void function_shield_helper::AddShieldPanelSet(const Ref<List<int32_t>>& panelList) {
  SCRIPTED_STATIC(function_shield_helper, AddShieldPanelSet, panelList);
  // Adds to the set and leaves earlier panels in it.
  for (int32_t panel : *panelList) shielded().panels.add(panel);
}

}  // namespace GameData
