#pragma once
#include "tables/system/platformTables.h"

namespace GameData {

// Does this client meet one of several requirements? Each names publishing platforms, a channel and a game; what counts
// depends on the device. A requirement without a row is never met.
class special_platform_helper : public Object {
  CLASS(special_platform_helper, Object);
  using Ids = Ref<List<int32_t>>;
  static bool IsInDeviceReq(const Ids& cfgIds);
  static bool IsInIOSDeviceReq(const Ids& cfgIds, const std::string& clientPlatform);
  static bool IsInAndroidDeviceReq(const Ids& cfgIds, const std::string& clientGameId, const std::string& clientChannel,
                                   const std::string& clientPlatform);
  static bool IsInPCDeviceReq(const Ids& cfgIds, const std::string& clientPlatform);
};

// The product information of a game, shown by the login.
class platform_info_change_helper : public Object {
  CLASS(platform_info_change_helper, Object);
  using Rows = Ref<Map<std::string, Ref<platform_info_change>>>;
  STATIC_FIELD(Rows, dic);         // game id -> its first row
  static bool GetCfg(int32_t id);  // is there such a row?
  static void Init();
  static bool NeedReadXmlData(const std::string& gameId, const std::string& platform, const std::string& channel);
  static std::string GetInfoString(const std::string& gameId, const std::string& platform, const std::string& channel);
};

}  // namespace GameData
