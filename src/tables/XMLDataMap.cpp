/*
 * Gives an empty row of a table by looking up the table's record type in the registry; a stored
 * table is refused just like an unknown name.
 */
#include "tables/XMLDataMap.h"

#include "kernel/Method.h"
#include "tables/XMLManager.h"

DESCRIBE(GameData::XMLDataMap)

namespace GameData {
OPEN_STATIC(XMLDataMap, GetLuaConfig, &XMLDataMap::GetLuaConfig);

Ref<LuaConfigData> XMLDataMap::GetLuaConfig(const std::string& configName) {
  const AnyTable* table = XMLManager::find(configName);
  if (!table || LuaConfigData::isStored(table->row)) throw MissingKey("the scripts serve no table " + configName);
  return static_cast<LuaConfigData*>(table->row.make().get());
}

}  // namespace GameData
