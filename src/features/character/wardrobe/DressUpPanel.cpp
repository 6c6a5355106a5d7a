#include "features/character/wardrobe/DressUpPanel.h"

#include "developer/gm/GMManager.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoDataManager.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/growth/appearanceTables.h"
#include "tables/system/functionTables.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleRoleInfo {

DESCRIBE(DressUpPanel)

void DressUpPanel::OnCreate() { scrollSideways(*scroll_); }

void DressUpPanel::OnEnable() {
  using Panel = DressUpPanel;
  listen(RoleInfoEvent::DRESS_UP_BASE_INFO_UPDATE, static_cast<void (Panel::*)(int32_t)>(&Panel::UpdateDressUpList));
  listen(RoleInfoEvent::DRESS_UP_DETAIL_INFO_UPGRADE,
         static_cast<void (Panel::*)(int32_t, int32_t)>(&Panel::UpdateDressUpList));
  listen(RoleInfoEvent::DRESS_UP_BREAK_DOWN_SUCCESS, &Panel::listWhatIsLeft);
  keepCurrent(this, {kHisThings}, &Panel::listWhatHeGains);
}

void DressUpPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void DressUpPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto page = cast<GameData::function>(data.object());
  OnDressTypeChange(page ? page->tab() : 0);
  BasePanel::SetData(data);
}

void DressUpPanel::OnDressTypeChange(int32_t index) {
  SCRIPTED(OnDressTypeChange, index);
  _currDressUpType = index + 1;
  isFilled_ = false;
  showOverview();
  overview_->SetData(_currDressUpType);
  UpdateDressUpList(_currDressUpType);
}

void DressUpPanel::showOverview() {
  selectedId_ = 0;
  overview_.show(true);
  detail_.show(false);
}

// What the world isn't ready for is listed once he could have it. A setting of the web hides one fashion.
bool DressUpPanel::isShown(const RoleDressUpDetailData& dressUp) {
  constexpr int32_t kHidden = 104;
  if (!GMManager::GetInstance()->OpenShapeWLvFiltrate) return true;
  if (dressUp.DressUpId == kHidden && SystemConfig::GetValueInCfg("IsHideOpenGirl") == "1") return false;
  const auto extra = GameData::fashion_extend::table[dressUp.DressUpId];
  return !extra || isListed(extra->world_level_show(), dressUp.NormalMaterial(), dressUp.NeedMaterialNum, dressUp.Level(),
                            ShapeKind::DressUp, dressUp.DressUpId);
}

static bool canBeRaised(const RoleDressUpDetailData& dressUp) {
  const auto material = dressUp.NormalMaterial();
  return material && dressUp.NeedMaterialNum >= 1 && material->StackCount() >= dressUp.NeedMaterialNum;
}

DressUpPanel::DressUps DressUpPanel::listed(const RoleDressUpData& type) {
  DressUps listed;
  for (const auto& one : *type.DressUpList)
    if (isShown(*one)) listed.push_back(one);
  return listed;
}

// The same ones stay where they are: his finger may rest on one.
bool DressUpPanel::fillList(const RoleDressUpData& type) {
  constexpr size_t kSeenAtOnce = 4;
  const DressUps before = std::exchange(dressUps_, listed(type));
  const bool isSame = isFilled_ && dressUps_ == before;
  if (isSame) {
    list_->Refill<EquipmentListItem>(dressUps_);
    return true;
  }
  scroll_->ResetContentPosition();
  list_->Fill<EquipmentListItem>(dressUps_);
  scroll_->ScrollRect()->horizontal = dressUps_.size() > kSeenAtOnce;
  return false;
}

// The overview, in which he has broken it down, stays.
void DressUpPanel::listWhatIsLeft(int32_t dressUpType) {
  const auto type = ofPlayer<RoleInfoDataManager>()->dressUps(dressUpType);
  if (dressUpType == _currDressUpType && type) fillList(*type);
}

// None leaves the list here: he may just be paying for the chosen one.
void DressUpPanel::listWhatHeGains() {
  const auto type = ofPlayer<RoleInfoDataManager>()->dressUps(_currDressUpType);
  if (type && listed(*type).size() > dressUps_.size()) UpdateDressUpList(_currDressUpType);
}

// At first one that can be raised is selected. Later answers keep what the player looks at, be it the overview: else
// his next tap on "Activate" would pay for another one.
void DressUpPanel::UpdateDressUpList(int32_t dressUpType) {
  SCRIPTED(UpdateDressUpList, dressUpType);
  const auto type = ofPlayer<RoleInfoDataManager>()->dressUps(dressUpType);
  if (dressUpType != _currDressUpType || !type) return;
  const bool isSame = fillList(*type);
  if (dressUps_.empty()) return showOverview();
  const bool wasFilled = std::exchange(isFilled_, true);
  if (wasFilled && selectedId_ == 0) return overview_->UpdateDressUpData(dressUpType);

  auto selected = std::ranges::find(dressUps_, selectedId_, [](const auto& one) { return one->DressUpId; });
  if (selected == dressUps_.end())
    selected = std::ranges::find_if(dressUps_, [](const auto& one) { return canBeRaised(*one); });
  const int32_t index = selected == dressUps_.end() ? 0 : int32_t(selected - dressUps_.begin());
  list_->SelectedIndex(index);
  if (!isSame) scroll_->JumpToSelectedIndex(index);
  OnSelectedEquipmentChange(list_.get(), index);
}

void DressUpPanel::UpdateDressUpList(int32_t dressUpType, int32_t dressUpId) {
  SCRIPTED(UpdateDressUpList, dressUpType, dressUpId);
  UpdateDressUpList(dressUpType);
}

void DressUpPanel::OnSelectedEquipmentChange(KList* list, int32_t index) {
  SCRIPTED(OnSelectedEquipmentChange, list, index);
  selectedId_ = dressUps_.at(size_t(index))->DressUpId;
  overview_.show(false);
  detail_.show(true);
  detail_->SetData(_currDressUpType, selectedId_);
}

void DressUpPanel::OnClickBackPreViewBtn() {
  SCRIPTED(OnClickBackPreViewBtn);
  list_->SelectedIndex(-1);
  showOverview();
  overview_->UpdateDressUpData(_currDressUpType);  // it has heard nothing while it was hidden
}

}  // namespace ModuleRoleInfo
