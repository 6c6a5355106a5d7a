#pragma once
#include "tables/system/displayTables.h"

namespace GameData {

// Opens panels by the numbers of the table view. Unknown numbers throw, except where said.
class view_helper : public Object {
  CLASS(view_helper, Object);
  static Ref<view> GetView(int32_t viewId);
  static int32_t GetPanelId(int32_t id);
  static int32_t GetViewPanelId(int32_t viewId);  // 0 when unknown
  static void OpenViewByArrayArgs(int32_t viewId, const Ref<List<int32_t>>& fid_arg);
  static void OpenViewByBasePanelParameter(int32_t viewId, const Ref<Object>& basePanelParameter);
  // Nothing happens when the view is unknown.
  static void OpenView(int32_t viewId);
  static void OpenViewByListArgs(int32_t viewId, const Ref<List<std::string>>& fid_arg);
  static void OpenMapEntry(int32_t viewId, int32_t mapId);
};

}  // namespace GameData
