#pragma once
#include "tables/system/functionTables.h"

namespace GameData {

// What the client recommends to players who are too weak: a function to open, or a place to fight at.
class function_recommend_helper : public Object {
  CLASS(function_recommend_helper, Object);
  using Row = Ref<function_recommend>;
  static Row GetCfgData(int32_t id);                                                     // none when unknown
  static Ref<List<Row>> GetRecommendList(const Ref<List<int32_t>>& ids, int32_t limit);  // the open ones; 0: all
  static bool IsOpen(const Row& data);
  static void Follow(const Row& data);
};

}  // namespace GameData
