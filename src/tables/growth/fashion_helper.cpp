/*
 * Answers questions about one fashion at a time from the fashion table and keeps nothing between
 * calls. The methods get their row from GetInstanceCfg, which reports an unknown id, and give a
 * neutral answer when there is none. Cells with an entry for each vocation are read through
 * ofVocation. The dress-up methods look at the row's type first, because the icons and the effect
 * of a head picture come from the head_picture table, under the same id as the fashion.
 * portraitIcon builds on them and can fall back to the vocation's icon.
 */
#include "tables/growth/fashion_helper.h"

#include "engine/system/Console.h"
#include "kernel/format.h"
#include "tables/growth/growthRules.h"
#include "tables/item/item_helper.h"
#include "tables/system/create_player_helper.h"

namespace GameData {

DESCRIBE(fashion_helper)

BY_ID(fashion_helper, GetInstanceCfg, fashion::table.orPrint(id, "fashion.xml 找不到id:{0}"))
BY_ROW(fashion_helper, GetHeight, GetInstanceCfg, float(row->height()) * 0.01f, 0)
BY_ROW(fashion_helper, GetRadius, GetInstanceCfg, float(row->radius()) * 0.01f, 0)
BY_ROW(fashion_helper, GetShowParamInUI, GetInstanceCfg, row->show_params_in_ui(), nullptr)

std::string fashion_helper::GetName(int32_t fashion_id) {
  SCRIPTED_STATIC(fashion_helper, GetName, fashion_id);
  const auto row = GetInstanceCfg(fashion_id);
  if (!row) return "";
  const auto& materials = row->material_need()->values;
  // The item id is the first number of the first material, so both lists must have an entry before
  // they are indexed.
  if (materials.empty() || materials[0]->size() == 0) return "";
  return item_helper::GetItemName((*materials[0])[0]).value_or("");
}

int32_t fashion_helper::GetModel(int32_t fashion_id, int32_t vocation) {
  SCRIPTED_STATIC(fashion_helper, GetModel, fashion_id, vocation);
  const auto row = GetInstanceCfg(fashion_id);
  // Vocation 2 reads the entry at index 1; vocation 0, or one past the end of the cell, gives 0.
  return row ? ofVocation(*row->model(), vocation) : 0;
}
std::string fashion_helper::GetCombatControllerPath(int32_t fashion_id, int32_t vocation) {
  SCRIPTED_STATIC(fashion_helper, GetCombatControllerPath, fashion_id, vocation);
  const auto row = GetInstanceCfg(fashion_id);
  return row ? ofVocation(*row->combat_controller(), vocation) : "";
}
std::string fashion_helper::GetUIControllerPath(int32_t fashion_id, int32_t vocation) {
  SCRIPTED_STATIC(fashion_helper, GetUIControllerPath, fashion_id, vocation);
  const auto row = GetInstanceCfg(fashion_id);
  return row ? ofVocation(*row->ui_controller(), vocation) : "";
}

// ---- dressing up

static constexpr int32_t kFirstTypeWithIcons = 4, kHeadPicture = 6;

static Ref<head_picture> headPictureOf(int32_t id) {
  return head_picture::table.orPrint(id, "head_picture.xml 找不到id:{0}");
}

// Does the work of both icon methods. They pass the same column twice, as a member of fashion for
// a single icon and as a member of head_picture for a list by vocation; the column's name is used
// for the message alone.
static int32_t dressUpIcon(int32_t id, uint32_t vocation, std::string_view column, int32_t (fashion::*icon)() const,
                           const Ref<List<int32_t>>& (head_picture::*icons)() const) {
  const auto row = fashion_helper::GetInstanceCfg(id);
  if (!row) return 0;
  // Type 3 is logged and gives 0, type 5 reads the fashion's own cell, and type 6 goes on to the
  // head_picture row.
  if (row->type() < kFirstTypeWithIcons) {
    eng::error(fmt("fashion类型{0}未包含{1}", row->type(), column));
    return 0;
  }
  if (row->type() != kHeadPicture) return (*row.*icon)();
  const auto picture = headPictureOf(id);
  return picture ? ofVocation(*(*picture.*icons)(), vocation) : 0;
}
int32_t fashion_helper::GetDressUpExtraIconId(uint32_t fashion_id, uint32_t vocation) {
  SCRIPTED_STATIC(fashion_helper, GetDressUpExtraIconId, fashion_id, vocation);
  return dressUpIcon(int32_t(fashion_id), vocation, "__extra_icon", &fashion::extra_icon, &head_picture::extra_icon);
}
int32_t fashion_helper::GetDressUpBigIconId(uint32_t fashion_id, uint32_t vocation) {
  SCRIPTED_STATIC(fashion_helper, GetDressUpBigIconId, fashion_id, vocation);
  return dressUpIcon(int32_t(fashion_id), vocation, "__big_icon", &fashion::big_icon, &head_picture::big_icon);
}

std::string fashion_helper::GetDressUpFx(uint32_t fashion_id) {
  SCRIPTED_STATIC(fashion_helper, GetDressUpFx, fashion_id);
  const auto row = GetInstanceCfg(int32_t(fashion_id));
  if (!row) return "";
  // Narrower than the icons: a fashion of type 5 has an icon, but here it is logged and gets the
  // empty text.
  if (row->type() != kHeadPicture) {
    eng::error(fmt("fashion->head_picture 类型{0}未包含__fx", row->type()));
    return "";
  }
  const auto picture = headPictureOf(int32_t(fashion_id));
  return picture ? picture->fx() : "";
}

int32_t portraitIcon(uint32_t headPicture, uint32_t vocation) {
  try {
    if (headPicture != 0) return fashion_helper::GetDressUpExtraIconId(headPicture, vocation);
  } catch (const Error&) {  // one that this client doesn't know
  }
  // Reached when no head picture is worn and also when the lookup threw an Error, which goes no
  // further than this function.
  return create_player_helper::GetPlayerIcon(int32_t(vocation));
}

}  // namespace GameData
