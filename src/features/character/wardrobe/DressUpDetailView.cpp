/*
 * Draws one dress-up and keeps it in step with the player's data. SetData stores which one is
 * wanted, has RoleInfoManager request its details and then draws what is already known; the two
 * detail events later lead into the same UpdateDressUpDetailData. That method alone sets
 * _dressUpDetailData, from which the partial updates read. Those that other events reach test it
 * for null, while UpdateBattle, UpdateLevel, UpdateDressUpModel and InitAdditionAttributeData
 * count on it being set before they are called.
 */
#include "features/character/wardrobe/DressUpDetailView.h"

#include "core/ExtensionUtil.h"
#include "engine/assets/Bundle.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "kernel/Method.h"
#include "tables/growth/fashion_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleRoleInfo {

DESCRIBE(DressUpDetailView)
OPEN_EVENT(DressUpDetailView, onClickBackRreViewBtn);

void DressUpDetailView::OnCreate() {
  basics_->getOrAdd<ReorderUISortingOrder>();
  look_.prepare();
}

void DressUpDetailView::OnEnable() {
  listen(RoleInfoEvent::DRESS_UP_DETAIL_INFO_UPDATE, &DressUpDetailView::UpdateDressUpDetailData);
  listen(RoleInfoEvent::DRESS_UP_DETAIL_INFO_UPGRADE, &DressUpDetailView::UpdateDressUpDetailData);
  listen(RoleInfoEvent::DRESS_UP_PUT_ON, &DressUpDetailView::UpdateDressUpAvatar);
  // Of all that is drawn here, the price row is what follows the player's things, so a change of
  // them redraws that row and leaves model and texts alone.
  keepCurrent(this, {kHisThings}, &DressUpDetailView::UpdateMatericlInfo);
}

void DressUpDetailView::SetData(int32_t dressUpType, int32_t dressUpId) {
  SCRIPTED(SetData, dressUpType, dressUpId);
  // Stored before the request and the draw, because UpdateDressUpDetailData drops whatever doesn't
  // match these two.
  _dressUpType = dressUpType;
  _dressUpId = dressUpId;
  RoleInfoManager::Instance()->RequireDressUpDetailInfo(dressUpType, dressUpId);
  UpdateDressUpDetailData(dressUpType, dressUpId);
}

void DressUpDetailView::UpdateDressUpDetailData(int32_t dressUpType, int32_t dressUpId) {
  SCRIPTED(UpdateDressUpDetailData, dressUpType, dressUpId);
  const auto type = ofPlayer<RoleInfoDataManager>()->dressUps(dressUpType);
  const auto one = type ? type->find(dressUpId) : nullptr;
  // An event may concern another dress-up than the one on view: while (1, 12) is shown, one for
  // (1, 11) ends here. The same goes for an id that the player's data doesn't know.
  if (dressUpType != _dressUpType || dressUpId != _dressUpId || !one) return;
  _dressUpDetailData = one;
  name_->text(one->Name);
  suit_.show(one->SuitId() > 0);
  UpdateBattle();
  UpdateMatericlInfo();
  UpdateLevel();
  InitAdditionAttributeData();
  UpdateDressUpAvatar();
  UpdateDressUpModel();
  UpdateButtonState();
}

void DressUpDetailView::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  fight_->text(toText(_dressUpDetailData->Fight));
  // The label lies inside this node, so a gain of 0 hides the number together with its frame.
  nextFight_.show(_dressUpDetailData->NextLevelAddFight > 0);
  nextFightLabel_->text(toText(_dressUpDetailData->NextLevelAddFight));
}

void DressUpDetailView::InitAdditionAttributeData() {
  SCRIPTED(InitAdditionAttributeData);
  attributes_.show(_dressUpDetailData->AttributeDataList);
}

// The way back shows whether the type itself can rise.
void DressUpDetailView::UpdateButtonState() {
  SCRIPTED(UpdateButtonState);
  back_.dot.show(ofPlayer<RoleInfoDataManager>()->CheckDressUpLevelNotice(_dressUpType));
}

void DressUpDetailView::UpdateMatericlInfo() {
  SCRIPTED(UpdateMatericlInfo);
  if (!_dressUpDetailData) return;
  const auto material = _dressUpDetailData->NormalMaterial();
  const int64_t held = material ? material->StackCount() : 0,
                needed = material ? _dressUpDetailData->NeedMaterialNum : 0;
  // A level without a price has needed == 0, and held >= 0 alone would then light the dots. With a
  // price of 5, 4 held gives no dot and 5 held does.
  const bool isEnough = needed > 0 && held >= needed;
  material_->SetItemData(material ? material->Id() : 0);
  bar_.show(held, needed);
  activate_.dot.show(isEnough);
  raise_.dot.show(isEnough);
}

void DressUpDetailView::UpdateLevel() {
  SCRIPTED(UpdateLevel);
  const int32_t level = _dressUpDetailData->Level();
  stars_->SetData(level, true);
  // Exactly one of the two buttons shows: "activate" at level 0, "raise" from level 1 on. Both
  // send the same request.
  raise_.button.show(level > 0);
  activate_.button.show(level < 1);
}

void DressUpDetailView::UpdateDressUpAvatar() {
  SCRIPTED(UpdateDressUpAvatar);
  if (!_dressUpDetailData) return;
  const bool isWorn = _dressUpDetailData->IsPutOn;
  wornMark_.show(isWorn);
  // Mark and button exclude each other: what is worn already can't be put on again.
  wear_.show(!isWorn && canWear(ShapeKind::DressUp, _dressUpDetailData->DressUpId));
}

void DressUpDetailView::UpdateDressUpModel() {
  SCRIPTED(UpdateDressUpModel);
  constexpr int32_t kShowingOff = 82;  // an action
  const int32_t id = _dressUpDetailData->DressUpId;
  if (_dressUpType == DressUpType::Fashion) return look_.showFashion(id, kShowingOff);
  if (_dressUpType == DressUpType::Weapon) return look_.showWeapon(id, false);
  if (_dressUpType == DressUpType::Sword) return look_.showSoulWeapon(id);
  // Reached by the kinds that have no model of their own. A head gets its effect on top, which is
  // why the picture is set first.
  look_.showPicture(_dressUpType, _dressUpDetailData->BigIconId);
  if (_dressUpType == DressUpType::Head) ShowHeadParticel(id);
}

// Only that of the portrait which is shown: a late one of another portrait goes back.
void DressUpDetailView::ShowHeadParticel(int32_t fashinId) {
  SCRIPTED(ShowHeadParticel, fashinId);
  // Each update of the details comes by here, so the same id keeps the effect that is loaded or on
  // its way instead of starting it again. The id is also remembered for a portrait without an
  // effect.
  if (std::exchange(portraitEffectOf_, fashinId) == fashinId) return;
  portraitEffect_.clear();
  const std::string effect = GameData::fashion_helper::GetDressUpFx(uint32_t(fashinId));
  if (effect.empty()) return;
  portraitEffect_.load(effect + std::string(eng::kTemplateExt), [this](eng::Node* loaded) {
    if (!loaded) return;
    // The parent comes first: anchors, position and scale below are relative to it.
    loaded->parent(&*look_.portrait(), false);
    loaded->getOrAdd<KParticle>()->Play(true, true);
    eng::Rectangle& rect = loaded->makeRect();
    rect.anchors({0, 1}, {0, 1});
    rect.pivot({0, 1});
    loaded->localPos({120, -120, 0});
    loaded->localScale({3, 3, 3});
  });
}

// ---- taps

void DressUpDetailView::OnClickSuitBtn() {
  SCRIPTED(OnClickSuitBtn);
  // The suit panel looks for this id in its list and opens with that suit selected.
  if (_dressUpDetailData) ExtensionUtil::Show(PanelName::DressUpSuit, _dressUpDetailData->SuitId());
}

void DressUpDetailView::OnClickPutOnBtn() {
  SCRIPTED(OnClickPutOnBtn);
  if (_dressUpDetailData) RoleInfoManager::Instance()->RequirePutOnDressUp(_dressUpType, _dressUpDetailData->DressUpId);
}

void DressUpDetailView::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  // Serves activating as well as raising. The request names the type and the dress-up but no
  // level.
  if (_dressUpDetailData)
    RoleInfoManager::Instance()->RequireUpgreadDressUp(_dressUpType, _dressUpDetailData->DressUpId);
}

}  // namespace ModuleRoleInfo
