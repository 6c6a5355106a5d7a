/*
 * Opens panels by way of the view table: a view id leads to a row, and its panel_id goes to
 * ExtensionUtil::Show with an optional argument. Two of the openers find their row through GetView
 * and throw on an unknown id; the other three use open, which does nothing then.
 */
#include "tables/system/view_helper.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(view_helper)

static void open(int32_t viewId, const Value& data) {
  if (const auto row = view::table[viewId]) ExtensionUtil::Show(row->panel_id(), data);
}

Ref<view> view_helper::GetView(int32_t viewId) {
  SCRIPTED_STATIC(view_helper, GetView, viewId);
  return view::table.orThrow(viewId, "配置表view找不到id:{0}");
}
int32_t view_helper::GetPanelId(int32_t id) {
  SCRIPTED_STATIC(view_helper, GetPanelId, id);
  return view::table.orThrow(id, "view.xml 不存在id : {0}")->panel_id();
}
int32_t view_helper::GetViewPanelId(int32_t viewId) {
  SCRIPTED_STATIC(view_helper, GetViewPanelId, viewId);
  const auto row = view::table[viewId];
  // 0 stands for an unknown view, so a caller should test for it before using the answer as a
  // panel.
  return row ? row->panel_id() : 0;
}

void view_helper::OpenViewByArrayArgs(int32_t viewId, const Ref<List<int32_t>>& fid_arg) {
  SCRIPTED_STATIC(view_helper, OpenViewByArrayArgs, viewId, fid_arg);
  // The panel gets a new list built from the items, not the caller's own list object. fid_arg must
  // not be null, since its items are read here.
  ExtensionUtil::Show(GetView(viewId)->panel_id(), make<List<int32_t>>(fid_arg->items));
}
void view_helper::OpenViewByBasePanelParameter(int32_t viewId, const Ref<Object>& basePanelParameter) {
  SCRIPTED_STATIC(view_helper, OpenViewByBasePanelParameter, viewId, basePanelParameter);
  ExtensionUtil::Show(GetView(viewId)->panel_id(), basePanelParameter);
}
void view_helper::OpenView(int32_t viewId) {
  SCRIPTED_STATIC(view_helper, OpenView, viewId);
  open(viewId, Value());
}
void view_helper::OpenViewByListArgs(int32_t viewId, const Ref<List<std::string>>& fid_arg) {
  SCRIPTED_STATIC(view_helper, OpenViewByListArgs, viewId, fid_arg);
  open(viewId, fid_arg);
}
void view_helper::OpenMapEntry(int32_t viewId, int32_t mapId) {
  SCRIPTED_STATIC(view_helper, OpenMapEntry, viewId, mapId);
  open(viewId, mapId);
}

}  // namespace GameData
