/*
 * Checks a client against requirement rows and finds the product information of a game.
 * IsInDeviceReq reads the device, gathers the names that the client goes by and passes them to the
 * check for that device; the checks differ in the columns they test. The second helper builds an
 * index by game id on first use, and GetInfoString relies on NeedReadXmlData to fill it and to
 * vouch for the game's row.
 */
#include "tables/system/special_platform_helper.h"

#include "core/ExtensionUtil.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(special_platform_helper, platform_info_change_helper)

template<class Passes> static bool anyPasses(const Ref<List<int32_t>>& ids, Passes passes) {
  // One passing row is enough. An empty list of ids passes nothing, and an id without a row is
  // skipped.
  return std::any_of(ids->begin(), ids->end(), [&](int32_t id) {
    const auto row = special_platform::table[id];
    return row && passes(*row);
  });
}
static bool lists(const special_platform& row, const std::string& platform) {
  // Whole names are compared, so "ab" is found in "ab|cd" but not in "abc|cd".
  return holds(split(row.platform(), "|"), platform);
}
// A blank cell sets no condition; a filled one does not accept a client whose own value is blank.
static bool anyOr(const std::string& wanted, const std::string& own) { return wanted.empty() || wanted == own; }

bool special_platform_helper::IsInDeviceReq(const Ids& cfgIds) {
  SCRIPTED_STATIC(special_platform_helper, IsInDeviceReq, cfgIds);
  const std::string& device = eng::engine().options.platform;
  // The names of iOS platforms carry the prefix IOS in the table. This branch returns before the
  // SDK manager is read.
  if (device == "ios") return IsInIOSDeviceReq(cfgIds, "IOS" + SystemConfig::IosPlatformName);
  // Any other device, "windowsEditor" among them, meets no requirement.
  if (device != "android" && device != "windows") return false;
  const PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
  if (device == "windows") return IsInPCDeviceReq(cfgIds, sdk.PlatformName());
  return IsInAndroidDeviceReq(cfgIds, sdk.OrvelGameId(), sdk.PfChannel(), sdk.PlatformName());
}

bool special_platform_helper::IsInIOSDeviceReq(const Ids& cfgIds, const std::string& clientPlatform) {
  SCRIPTED_STATIC(special_platform_helper, IsInIOSDeviceReq, cfgIds, clientPlatform);
  // Only platform counts here. A blank one does not pass, unlike on Android and Windows.
  return anyPasses(cfgIds, [&](auto& row) { return lists(row, clientPlatform); });
}
bool special_platform_helper::IsInAndroidDeviceReq(const Ids& cfgIds, const std::string& clientGameId,
                                                   const std::string& clientChannel,
                                                   const std::string& clientPlatform) {
  SCRIPTED_STATIC(special_platform_helper, IsInAndroidDeviceReq, cfgIds, clientGameId, clientChannel, clientPlatform);
  return anyPasses(cfgIds, [&](auto& row) {
    return anyOr(row.game_id(), clientGameId) && anyOr(row.channal(), clientChannel) &&
           (row.platform().empty() || lists(row, clientPlatform));
  });
}
bool special_platform_helper::IsInPCDeviceReq(const Ids& cfgIds, const std::string& clientPlatform) {
  SCRIPTED_STATIC(special_platform_helper, IsInPCDeviceReq, cfgIds, clientPlatform);
  // The game id is read here and not passed in, so a caller that supplies clientPlatform still
  // gets the running client's game. The channel is not tested.
  const std::string game = PlatformSdkMgr::Instance->OrvelGameId();
  return anyPasses(cfgIds, [&](auto& row) {
    return anyOr(row.game_id(), game) && (row.platform().empty() || lists(row, clientPlatform));
  });
}

bool platform_info_change_helper::GetCfg(int32_t id) {
  SCRIPTED_STATIC(platform_info_change_helper, GetCfg, id);
  const bool found = platform_info_change::table->ContainsKey(id);
  if (!found) eng::error("@策划  配置表platform_info_change.xml未找到配置项: " + toText(id));
  return found;
}
void platform_info_change_helper::Init() {
  SCRIPTED_STATIC(platform_info_change_helper, Init);
  // The index is built once, so rows that change afterwards are not seen while dic is set.
  if (dic) return;
  const auto byGame = make<Map<std::string, Ref<platform_info_change>>>();
  const auto ids = platform_info_change::table->GetIndexList();
  for (int32_t id : *ids) {
    const auto row = platform_info_change::table[id];
    if (!byGame->entries.has(row->game_id())) byGame->entries.add(row->game_id(), row);
  }
  // Assigned last, so that dic is never set to a half-filled index.
  dic = byGame;
}
bool platform_info_change_helper::NeedReadXmlData(const std::string& gameId, const std::string& platform,
                                                  const std::string& channel) {
  SCRIPTED_STATIC(platform_info_change_helper, NeedReadXmlData, gameId, platform, channel);
  Init();
  const auto row = dic->entries.get(gameId);
  // An unknown game and an unlisted platform both give -1 and end in false.
  const int32_t at = row ? row->platform()->IndexOf(platform) : -1;
  if (at < 0) return false;
  const auto& channels = row->platform()->values[size_t(at)];
  return channels && ExtensionUtil::Contains(channels, channel.empty() ? "0" : channel);
}
std::string platform_info_change_helper::GetInfoString(const std::string& gameId, const std::string& platform,
                                                       const std::string& channel) {
  SCRIPTED_STATIC(platform_info_change_helper, GetInfoString, gameId, platform, channel);
  // The row is read without a check because the call before it has already found one for this
  // game.
  return NeedReadXmlData(gameId, platform, channel) ? dic->entries[gameId]->product_info() : "";
}

}  // namespace GameData
