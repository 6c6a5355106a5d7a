#pragma once
#include "tables/basic/textTables.h"

namespace GameData {

// System tips by their code; the errors that the server answers with are such codes, too. In a season a tip may have
// another text and other links. Apart from HasConfig and GetExtendConfig, an unknown code throws.
class system_info_helper : public Object {
  CLASS(system_info_helper, Object);
  static Ref<system_info> GetConfig(int32_t systemInfoId);
  static bool HasConfig(int32_t systemInfoId);
  static Ref<system_info_extend> GetExtendConfig(int32_t systemInfoId);  // of a season; none when it has no such row
  static std::string GetContent(int32_t systemInfoId);
  static Ref<List<int32_t>> GetTypeList(int32_t systemInfoId);            // the ways in which it is shown
  static Ref<StringArrayDictionary> GetFollowData(int32_t systemInfoId);  // without regard to the season
  static Ref<StringArrayDictionary> GetExtendFollowData(int32_t systemInfoId);
  static int32_t GetSuperLinkColor(int32_t systemInfoId);
};

}  // namespace GameData
