#include "ui/panels/interfaceClaims.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "script/Claims.h"
#include "script/LuaTableConverter.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"

// Class of the client -> class of the scripts, out of a table that says it the other way round.
static void claim(OrderedMap<std::string, std::string>& claimed, const char* table) {
  std::vector<std::pair<std::string, std::string>> pairs;
  for (auto& [scriptClass, name] : LuaTableConverter<std::string, std::string>(script::startTable(table)).myDict)
    pairs.emplace_back(scriptClass, name);
  std::ranges::sort(pairs);  // a table has no order of its own, and the first claim counts
  for (auto& [scriptClass, name] : pairs) {
    if (!claimed.has(name))
      claimed.add(name, scriptClass);
    else
      LoggerHelper::Error(fmt("{0}: {1} is claimed by {2} and {3}", table, name, claimed[name], scriptClass));
  }
}

void readInterfaceClaims() {
  for (auto& [key, name] : LuaTableConverter<Value, std::string>(script::startTable("PanelClassDef")).myDict)
    PanelManager::RegisterLuaClass(name);
  claim(KContainer::extensions().luaExtendDict, "ViewClassDef");
  claim(BasePanel::luaExtendBasePanelDict(), "UIPanelClassDef");
}
