#include "features/character/playerNames.h"

#include "kernel/text.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/system/global_params_helper.h"

using GameData::global_params_helper;

bool resemblesServer(const std::string& name, const std::string& server) {
  if (name.empty() || server.empty() || !global_params_helper::IsLimitNameByServeName()) return false;
  return contains(name, server) || contains(server, name);
}

bool hasTooManySpecials(const std::string& name) {
  constexpr int32_t kMost = 1542, kSpecials = 1543;
  const auto specials = split(global_params_helper::GetGlobalParam(kSpecials), ",");
  int64_t count = 0;
  for (char16_t unit : toU16(name)) count += std::ranges::count(specials, fromU16({&unit, 1}));
  return count > parse<int32_t>(global_params_helper::GetGlobalParam(kMost));
}

std::string plainName(const std::string& name) { return replace(replace(name, "[", "［"), "<", "＜"); }
std::string plainName(const Bytes& name) { return plainName(TessikProtoUtils::ParseByteArrToString(name)); }
