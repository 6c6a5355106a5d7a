/*
 * Fills the cells of a wardrobe collection and decides which shapes are listed there. A cell may
 * hold a shape of an equipment or a dress-up; Refresh finds out which, lookOf turns either into
 * the same Look, and show draws that without knowing the source. Whether a piece may be worn is
 * asked of the scripts through canWear, while the hint about the vocation level both blocks
 * raising and supplies the text for a piece not yet owned.
 */
#include "features/character/wardrobe/shapeItems.h"

#include "core/ExtensionUtil.h"
#include "developer/gm/GMManager.h"
#include "events/BagEvents.h"
#include "features/dungeon/CopyData.h"
#include "items/itemRules.h"
#include "script/callOn.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EquipmentListItem, EquipmentMatetialItem)

bool canWear(ShapeKind kind, int32_t id) {
  return callOn<bool>(newScriptObject("LuaShapeManager"), "S_GetShapeDressEnableShapeData",
                      make<List<int32_t>>(std::vector{int32_t(kind), id}));
}

bool isListed(int32_t worldLevelNeeded, const Ref<ItemData>& material, int32_t materialNeeded, int32_t level,
              ShapeKind kind, int32_t id) {
  if (!GMManager::GetInstance()->OpenShapeWLvFiltrate) return true;
  // One of the four conditions is enough. They are tried from left to right, so the scripts are
  // asked only when the other three have failed.
  return ofPlayer<CopyData>()->world_level >= worldLevelNeeded || level > 0 ||
         (material && itemRules::heldByPlayer(material->Id()) >= materialNeeded) || canWear(kind, id);
}

std::string vocationLevelHint(int32_t vocationLevelNeeded) {
  constexpr int32_t kStageNames = 43, kNeeded = 2390;
  if (vocationLevelNeeded <= PlayerAvatar::Player()->vocation_level()) return "";
  // The stage names lie in a row in the language table: for level 3 the text is number 43 + 3 =
  // 46, followed by the word for "needed".
  return ExtensionUtil::ToLanguage(kStageNames + vocationLevelNeeded) + ExtensionUtil::ToLanguage(kNeeded);
}

// Its material may have come or gone. Many cells of the bag can change at once.
void EquipmentListItem::OnEnable() { listen(BagEvents::Update, &EquipmentListItem::onBagChanged); }

void EquipmentListItem::showAnew() {
  // A shape keeps its material counts in its own list, so they are brought up to date before
  // drawing. A dress-up needs no such step, since NormalMaterial counts at each call.
  if (const auto shape = cast<RoleSwitchShapeEquipmentData>(Data().object())) shape->UpdateMatericlNum();
  DoRefreshData();
}

void EquipmentListItem::Refresh() {
  if (const auto shape = cast<RoleSwitchShapeEquipmentData>(Data().object()))
    show(lookOf(*shape));
  else if (const auto dressUp = cast<RoleDressUpDetailData>(Data().object()))
    show(lookOf(*dressUp));
  else
    show({});
}

EquipmentListItem::Look EquipmentListItem::lookOf(const RoleSwitchShapeEquipmentData& shape) {
  const auto& materials = *shape.NormalMaterialList;
  // A need of 0 means there is no next level. Without the first test any stack would satisfy it,
  // even an empty one.
  const bool hasMaterial = shape.NeedMaterialNum >= 1 && std::ranges::any_of(materials, [&](const auto& one) {
                             return one->StackCount() >= shape.NeedMaterialNum;
                           });
  return {.name = shape.Name,
          .icon = shape.IconId,
          .level = shape.Level(),
          .vocationLevelNeeded = shape.ActiveVocationLevel,
          .canBeRaised = hasMaterial && vocationLevelHint(shape.ActiveVocationLevel).empty(),
          .canBeWorn = canWear(ShapeKind::Equipment, shape.EquipId)};
}

EquipmentListItem::Look EquipmentListItem::lookOf(const RoleDressUpDetailData& dressUp) {
  const auto material = dressUp.NormalMaterial();
  return {.name = dressUp.Name,
          .icon = dressUp.IconId,
          .level = dressUp.Level(),
          .canBeRaised = dressUp.NeedMaterialNum >= 1 && material && material->StackCount() >= dressUp.NeedMaterialNum,
          .canBeWorn = canWear(ShapeKind::DressUp, dressUp.DressUpId)};
}

void EquipmentListItem::show(const Look& look) {
  constexpr int32_t kCanBeActivated = 2386, kNotOwned = 2387;
  name_->text(look.name);
  frame_.show(IsSelected());
  stars_->SetData(look.level, true);
  icon_->SetIcon(look.icon, !look.canBeWorn);
  dot_.show(look.canBeRaised);
  state_.show(look.level < 1);
  // A dress-up leaves the needed level at 0, so its hint is normally empty and the text falls to
  // "can be activated" or "not owned". The text is seen only below level 1.
  const std::string hint = vocationLevelHint(look.vocationLevelNeeded);
  state_->text(look.canBeRaised ? ExtensionUtil::ToLanguage(kCanBeActivated)
               : hint.empty()   ? ExtensionUtil::ToLanguage(kNotOwned)
                                : hint);
}

void EquipmentMatetialItem::Refresh() {
  // A cell is refreshed many times, so its grid is reused once it has been added.
  ItemGrid& cell = *node().getOrAdd<ItemGrid>();
  cell.IsClickable(false);
  cell.SetItemData(int32_t(record()->id), record()->value);
}
