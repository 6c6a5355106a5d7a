/*
 * Sets up and changes what feature code finds around it: the driver, the player's data and the
 * configuration. The members of the fixture, engine included, are complete before the constructor
 * body creates the driver.
 */
#include "tables/FunctionWorld.h"

#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "world/player/PlayerDataManager.h"

using namespace GameData;

FunctionWorld::FunctionWorld(eng::Options options) : engine(std::move(options)) {
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  EngineDriver::Instance->enabled(false);  // only a place for the updates
  PlayerDataManager::isMainUIShow = true;
}

void FunctionWorld::loseData() {
  // Goes by reflection, so numbers and flags keep their values.
  for (const Field& field : typeOf<PlayerDataManager>().fields)
    if (field.kind == Kind::Object && field.name != "SettingData") field.set(*data, Value());
}

void FunctionWorld::configure(const std::string& key, const std::string& value) {
  // An existing map is kept, with the entries of earlier calls.
  if (!SystemConfig::CfgNodeData) SystemConfig::CfgNodeData = make<TextMap>();
  SystemConfig::CfgNodeData->entries.set(key, value);
}

FunctionWorld::Ints FunctionWorld::ids(const function_helper::Rows& rows) {
  Ints found;
  // Null rows give an empty list.
  if (rows)
    for (const Row& row : *rows) found.push_back(row->id());
  return found;
}
