#pragma once
#include "tables/LuaConfigData.h"

namespace GameData {

// Makes the rows of the tables that the scripts serve.
class XMLDataMap : public Object {
  CLASS(XMLDataMap, Object);
  static Ref<LuaConfigData> GetLuaConfig(const std::string& configName);  // empty; an unknown table throws MissingKey
};

}  // namespace GameData
