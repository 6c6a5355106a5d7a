#include "tables/FunctionWorld.h"

#include "kernel/Method.h"
#include "storage/SystemConfig.h"

using namespace GameData;

DESCRIBE(FunctionWorld::Player, FunctionWorld::FunctionData, FunctionWorld::Data)

FunctionWorld::FunctionWorld() {
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  EngineDriver::Instance->enabled(false);  // only a place for the updates
  core::services().player = [this] { return player; };
  core::services().showTip = [this](auto...) { tips++; };
  data->FunctionData = stored;
  features().playerData = [this] { return data; };
}

int32_t FunctionWorld::Player::CheckLimitWithIntIntDictionary(const Ref<IntIntDictionary>& conditions, bool) {
  for (size_t i = 0; i < conditions->keys.size(); i++) {
    const int32_t kind = conditions->keys[i], value = conditions->values[i];
    const bool holds = kind == 2   ? function_helper::IsOpen(row(value), false, false)
                       : kind == 4 ? level < value
                       : kind == 5 ? GetAttribute(value) >= 1
                                   : level >= value;
    if (!holds) return kind;
  }
  return 0;
}
int32_t FunctionWorld::Player::CheckOrLimit(const Ref<IntIntDictionary>& conditions, bool tip) {
  int32_t failed = 0;
  for (size_t i = 0; i < conditions->keys.size(); i++) {
    const auto one = make<IntIntDictionary>();
    one->keys = {conditions->keys[i]}, one->values = {conditions->values[i]};
    const int32_t kind = CheckLimitWithIntIntDictionary(one, tip);
    if (kind == 0) return 0;
    if (failed == 0) failed = kind;
  }
  return failed;
}

void FunctionWorld::FunctionData::UpdateFunctionNotice(int32_t id, bool isNotice) {
  SCRIPTED(UpdateFunctionNotice, id, isNotice);
  notices[id] = isNotice;
}

void FunctionWorld::configure(const std::string& key, const std::string& value) {
  if (!SystemConfig::CfgNodeData) SystemConfig::CfgNodeData = make<TextMap>();
  SystemConfig::CfgNodeData->entries.set(key, value);
}

FunctionWorld::Ints FunctionWorld::ids(const function_helper::Rows& rows) {
  Ints found;
  if (rows)
    for (const Row& row : *rows) found.push_back(row->id());
  return found;
}
