/*
 * Lists the shapes of one equipment type, shows the chosen one and sends the requests to wear,
 * activate or raise it. Opening a page clears the choice, requests the data of its type and draws
 * at once from what RoleInfoDataManager holds; the server's answer comes back as an event and runs
 * the same redraw. UpdateSwitchEquipmentInfo is the centre of it: it builds the list, settles the
 * choice and only then calls the methods that draw its parts, several of which read the chosen
 * shape without a test. Gains in the bag pass through countMaterials, which rebuilds the list only
 * when it has grown.
 */
#include "features/character/sheet/SwitchEquipmentShapePanel.h"

#include "core/ExtensionUtil.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "kernel/Method.h"
#include "tables/growth/appearanceTables.h"
#include "tables/system/functionTables.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

DESCRIBE(SwitchEquipmentShapePanel)

void SwitchEquipmentShapePanel::OnCreate() { scrollSideways(*scroll_); }

void SwitchEquipmentShapePanel::OnEnable() {
  // Putting on or taking off touches only the mark and the button, so the list and the model are
  // not loaded again.
  listen(RoleInfoEvent::EQUIPMENT_PUT_ON, &SwitchEquipmentShapePanel::UpdateEquipmentPutOnState);
  listen(RoleInfoEvent::SWITCH_SHAPE_EQUIPMENT_INFO_UPDATE, &SwitchEquipmentShapePanel::UpdateSwitchEquipmentInfo);
  keepCurrent(this, {kHisThings}, &SwitchEquipmentShapePanel::countMaterials);
}

void SwitchEquipmentShapePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void SwitchEquipmentShapePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto page = cast<GameData::function>(data.object());
  // Opened without a function row, the panel starts on page 0, which is equipment type 1.
  OnRoleInfoChange(page ? page->tab() : 0);
  scroll_->ResetContentPosition();
  BasePanel::SetData(data);
}

void SwitchEquipmentShapePanel::OnRoleInfoChange(int32_t index) {
  SCRIPTED(OnRoleInfoChange, index);
  // Both are cleared because an index or a shape from the last page means nothing in the list of
  // another type.
  _curSelectEquipmentIndex = 0;
  _showRoleEquipmentInfo = nullptr;
  InitData(index);
}

void SwitchEquipmentShapePanel::InitData(int32_t index) {
  SCRIPTED(InitData, index);
  // Pages count from 0 and equipment types from 1: page 2 asks for type 3.
  _equipType = index + 1;
  RoleInfoManager::Instance()->RequireSwitchEquipmentShapeData(_equipType);
  // Draws what is known already; the answer to the request calls this again.
  UpdateSwitchEquipmentInfo();
}

SwitchEquipmentShapePanel::Shapes SwitchEquipmentShapePanel::listed() const {
  Shapes listed;
  const auto shapes = ofPlayer<RoleInfoDataManager>()->shapesOf(_equipType);
  for (const auto& shape : *shapes) {
    // Empty when the shape has no material, which isListed is handed as it is.
    const auto material = shape->NormalMaterialList->size() > 0 ? (*shape->NormalMaterialList)[0] : nullptr;
    if (isListed(shape->_equipData->world_level_show(), material, shape->NeedMaterialNum, shape->Level(),
                 ShapeKind::Equipment, shape->EquipId))
      listed.push_back(shape);
  }
  return listed;
}

// What he gains may bring a shape into the list. None leaves it here: he may just be paying for the chosen one.
void SwitchEquipmentShapePanel::countMaterials() {
  // With 5 shown, a count of 6 rebuilds the list, while 5 or 4 only refreshes the material of the
  // chosen shape.
  if (listed().size() > shapes_.size()) return UpdateSwitchEquipmentInfo();
  if (_showRoleEquipmentInfo) UpdateNormalMaterials();
}

void SwitchEquipmentShapePanel::UpdateSwitchEquipmentInfo() {
  SCRIPTED(UpdateSwitchEquipmentInfo);
  // Replaced as a whole, so any index into the old list has to be settled again below.
  shapes_ = listed();
  // The chosen one stays chosen, though others have joined or left the list.
  const auto chosen = std::ranges::find(shapes_, std::exchange(_showRoleEquipmentInfo, nullptr));
  if (chosen != shapes_.end()) _curSelectEquipmentIndex = int32_t(chosen - shapes_.begin());
  // Nothing is chosen now, so only the list may be drawn; the other parts would read an empty
  // choice.
  if (shapes_.empty()) return UpdateEquipmentList();
  // Keeps the place when the chosen shape is gone: index 5 with four shapes left becomes 3. The
  // range holds only because the list is not empty here.
  _curSelectEquipmentIndex = std::clamp(_curSelectEquipmentIndex, 0, int32_t(shapes_.size()) - 1);
  _showRoleEquipmentInfo = shapes_[size_t(_curSelectEquipmentIndex)];
  name_->text(_showRoleEquipmentInfo->Name);
  UpdateBattle();
  UpdateNormalMaterials();
  InitAdditionAttributeData();
  UpdateLevel();
  UpdateEquipmentAvatar();
  UpdateEquipmentPutOnState();
  UpdateEquipmentList();
  UpdateActiveLimit();
}

void SwitchEquipmentShapePanel::UpdateEquipmentList() {
  SCRIPTED(UpdateEquipmentList);
  constexpr size_t kSeenAtOnce = 4;
  list_->Refill<EquipmentListItem>(shapes_);  // his finger may be on one
  // Four shapes fit and stand still; a fifth makes the row scroll.
  scroll_->ScrollRect()->horizontal = shapes_.size() > kSeenAtOnce;
  list_->SelectedIndex(_curSelectEquipmentIndex);
}

void SwitchEquipmentShapePanel::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  fight_->text(toText(_showRoleEquipmentInfo->Fight));
  // The gain is hidden when the next level adds nothing.
  nextFight_.show(_showRoleEquipmentInfo->NextLevelAddFight > 0);
  nextFightLabel_->text(toText(_showRoleEquipmentInfo->NextLevelAddFight));
}

// At the top level no material is needed.
void SwitchEquipmentShapePanel::UpdateNormalMaterials() {
  SCRIPTED(UpdateNormalMaterials);
  const RoleSwitchShapeEquipmentData& shape = *_showRoleEquipmentInfo;
  // Has to come before the stack count is read, or the bar and the dots could show an old number.
  _showRoleEquipmentInfo->UpdateMatericlNum();
  const auto material = shape.NormalMaterialList->size() > 0 ? (*shape.NormalMaterialList)[0] : nullptr;
  const int64_t owned = material ? material->StackCount() : 0, needed = material ? shape.NeedMaterialNum : 0;
  // The first half matters without a material: 0 owned of 0 needed would otherwise light the dots.
  const bool isEnough = needed > 0 && owned >= needed;
  bar_.show(owned, needed);
  // Activating also waits for the vocation level, whose hint is empty once it is met; raising
  // needs the material alone.
  activate_.dot.show(isEnough && vocationLevelHint(shape.ActiveVocationLevel).empty());
  raise_.dot.show(isEnough);
  if (material)
    material_->SetItemData(material->Id());
  else
    material_->Clear();
}

void SwitchEquipmentShapePanel::InitAdditionAttributeData() {
  SCRIPTED(InitAdditionAttributeData);
  attributes_.show(_showRoleEquipmentInfo->AttributeDataList);
}

void SwitchEquipmentShapePanel::UpdateActiveLimit() {
  SCRIPTED(UpdateActiveLimit);
  constexpr int32_t kNotOwned = 2387;
  const std::string hint = vocationLevelHint(_showRoleEquipmentInfo->ActiveVocationLevel);
  // An unmet vocation level is named first, and the plain words for not owned appear only without
  // one.
  notOwned_->text(hint.empty() ? ExtensionUtil::ToLanguage(kNotOwned) : hint);
}

void SwitchEquipmentShapePanel::UpdateLevel() {
  SCRIPTED(UpdateLevel);
  const int32_t level = _showRoleEquipmentInfo->Level();
  // Level 0 is a shape not yet activated. The tests below 1 and above 0 exclude each other, so
  // just one of the two buttons is shown.
  notOwned_.show(level < 1);
  stars_->SetData(level, true);
  raise_.button.show(level > 0);
  activate_.button.show(level < 1);
}

void SwitchEquipmentShapePanel::UpdateEquipmentAvatar() {
  SCRIPTED(UpdateEquipmentAvatar);
  constexpr int32_t kFormation = 6;  // the kind of a magic array
  // The loader is given another number for this type; the other types go through unchanged.
  const int32_t kind = _equipType == EquipmentType::MagicArrary ? kFormation : _equipType;
  model_->LoadEquipModelAlone(_showRoleEquipmentInfo->EquipId, PlayerAvatar::Player()->vocation, kind);
  model_.show(true);
}

void SwitchEquipmentShapePanel::UpdateEquipmentPutOnState() {
  SCRIPTED(UpdateEquipmentPutOnState);
  constexpr int32_t kTakeOffText = 2319, kWearText = 2318;
  // The event can come while the list is empty and nothing is chosen.
  if (!_showRoleEquipmentInfo) return;
  const bool isWorn = _showRoleEquipmentInfo->IsPutOn;
  wornMark_.show(isWorn);
  // A worn super weapon has no button, so it can be replaced by another but not taken off here.
  wear_.show(canWear(ShapeKind::Equipment, _showRoleEquipmentInfo->EquipId) &&
             !(isWorn && _equipType == EquipmentType::SuperWeapon));
  wearLabel_->text(ExtensionUtil::ToLanguage(isWorn ? kTakeOffText : kWearText));
}

// ---- taps

void SwitchEquipmentShapePanel::OnSelectedEquipmentChange(KList* list, int32_t index) {
  SCRIPTED(OnSelectedEquipmentChange, list, index);
  _curSelectEquipmentIndex = index;
  // The choice is set before the redraw, which finds it again in the fresh list even if its index
  // has moved.
  _showRoleEquipmentInfo = shapes_.at(size_t(index));
  UpdateSwitchEquipmentInfo();
}

void SwitchEquipmentShapePanel::OnClickPutOnBtn() {
  SCRIPTED(OnClickPutOnBtn);
  if (!_showRoleEquipmentInfo) return;
  // An id of 0 asks for the type to be taken off.
  const int32_t worn = _showRoleEquipmentInfo->IsPutOn ? 0 : _showRoleEquipmentInfo->EquipId;
  RoleInfoManager::Instance()->RequirePutOnEquipment(_equipType, worn);
}

void SwitchEquipmentShapePanel::OnClickActiveBtn() {
  SCRIPTED(OnClickActiveBtn);
  // Activating and raising send the same request; the two buttons differ only in when they are
  // shown.
  raise();
}

void SwitchEquipmentShapePanel::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  raise();
}

// The first level activates it.
void SwitchEquipmentShapePanel::raise() {
  // With an empty list there is no shape to name, and the tap does nothing.
  if (_showRoleEquipmentInfo)
    RoleInfoManager::Instance()->RequireUpgradeEquipmentShape(_equipType, _showRoleEquipmentInfo->EquipId);
}

}  // namespace ModuleRoleInfo
