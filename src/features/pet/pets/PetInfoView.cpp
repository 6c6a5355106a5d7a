/*
 * Shows one pet, ride or shape with its stage, skills, materials and growth, and turns taps into
 * requests to PetManager. SetData chooses the type; the answers come back as events, whose
 * handlers take the data anew from the player's PetDataManager and redraw the parts concerned. Two
 * stages are kept apart: the one the pet has reached and the one on display, which may differ
 * while the player browses. Feeding is left to feeder_, which has to be stopped before the type
 * changes and told of answers, refusals and news.
 */
#include "features/pet/pets/PetInfoView.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/PetEvent.h"
#include "events/RPCEvents.h"
#include "features/pet/PetDataManager.h"
#include "features/pet/PetManager.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/models/modelTypes.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModulePet {

DESCRIBE(PetInfoView)
OPEN_EVENT(PetInfoView, onSwitchBtnClicked);

void PetInfoView::OnCreate() {
  levelUp_->Stop();
  // Taken before arrangeButtons can move anything, as the laid-out position is needed again later.
  // The lone position is the midpoint of both buttons: x of -100 and 100 give 0.
  besideDevour_ = feeder_.button().button.node().localPos();
  alone_ = (besideDevour_ + devour_.button.node().localPos()) * 0.5f;
}

void PetInfoView::OnEnable() {
  listen(PetEvent::PET_INFO_UPDATE, &PetInfoView::UpdatePetInfo);
  listen(PetEvent::PROMOTE_PET_INFO, &PetInfoView::PromotePetInfo);
  listen(PetEvent::FEEDING_ANSWERED, &PetInfoView::onFed);
  listen(PetEvent::FEEDING_REFUSED, &PetInfoView::onRefused);
  listen(PetEvent::PET_DEVOUR_SUCCESS, &PetInfoView::UpdateDevourInfo);
  listen(PetEvent::PET_SHOW_STATE_UPDATE, &PetInfoView::UpdateShowState);
  // A refused request changes nothing in the data, so reading the state again puts the hide toggle
  // back to what really holds.
  listen(RPCEvents::Refused, &PetInfoView::UpdateShowState);
  listen(PetEvent::PET_ON_BATTLE, &PetInfoView::UpdateOnBattleState);
  listen(PetEvent::PET_SWITCH_SHAPE_INFO_UPDATE, &PetInfoView::UpdateBattle);
  listen(PetEvent::PET_PANEL_CANVAS_STATE, &PetInfoView::UpdateModelState);
  listen(PetEvent::PET_LEVEL_UPGRADE, &PetInfoView::PetLevelUpgrade);
  listen(PetEvent::PET_SELECT_EQUIPMENT_QUALITY, &PetInfoView::UpdateNotices);
  listen(PetEvent::PET_SELECT_EQUIPMENT_STAIRS, &PetInfoView::UpdateNotices);
  listen(BagEvents::Update, &PetInfoView::OnBagChanged);
  keepCurrent(this, {kHisThings, "level"}, &PetInfoView::countAnew);
  // Data may have changed while the view was disabled, so nothing from before is relied on.
  // Without a pet the feeder's refresh returns at once.
  feeder_.onBack();
  UpdatePetInfo();
}

void PetInfoView::OnDisable() { levelUp_->Stop(); }

void PetInfoView::SetData(int32_t type) {
  SCRIPTED(SetData, type);
  // send() uses _petType at the moment it is called. A run that went on past the next lines would
  // feed the new type with the old one's materials.
  feeder_.stop();
  // Lets takeData start at the stage that the new pet has reached instead of keeping the stage
  // looked at before.
  isBrowsing_ = false;
  _petType = type;
  PetManager::Instance()->RequirePetInfo(type);
  PetManager::Instance()->RequirePetSwitchShapeInfo(type);
  model_.show(true);
  arrangeButtons();
  // Shows at once what is already known for the type; the answers to the requests above redraw it
  // through the events.
  UpdatePetInfo();
}

// Only the pet devours, from a level of the player on.
void PetInfoView::arrangeButtons() {
  // The button needs both the type and the level, but the bar and the devour level below need only
  // the type, so a low-level player still sees them.
  const bool devours = _petType == PetType::Pet &&
                       PlayerAvatar::Player()->level() >= GameData::global_params_helper::GetPetDevourOpenLevel();
  devour_.button.show(devours);
  devourBar_.bar().show(_petType == PetType::Pet);
  devourLevel_.show(_petType == PetType::Pet);
  if (!node().grown) feeder_.button().button.node().localPos(devours ? besideDevour_ : alone_);
}

// ---- refreshing

bool PetInfoView::takeData() {
  _petData = ofPlayer<PetDataManager>()->pet(_petType);
  if (!_petData) return false;
  // While he browses, the stage on display stays; otherwise it follows the pet. If the pet is at 3
  // and he looks at 4, reaching 4 makes both equal, browsing ends, and a later rise to 5 is
  // followed again.
  if (!isBrowsing_) _curShowStage = _petData->StageLevel;
  isBrowsing_ = _curShowStage != _petData->StageLevel;  // his pet may have reached the stage that he looks at
  return true;
}

void PetInfoView::UpdatePetInfo() {
  SCRIPTED(UpdatePetInfo);
  if (!takeData()) return;
  UpdateDevourInfo();
  UpdateSpecialMaterials();
  feeder_.show(_petData);
  UpdateShowState();
  UpdateNotices();
}

void PetInfoView::PromotePetInfo() {
  SCRIPTED(PromotePetInfo);
  if (!takeData()) return;
  showGrowth();
  UpdateNotices();
}

void PetInfoView::UpdateDevourInfo() {
  SCRIPTED(UpdateDevourInfo);
  if (!takeData()) return;
  // A full update passes through here as well, so the run hears of both that and a devouring.
  feeder_.onNews();
  showGrowth();
  devourLevel_->text("Lv." + toText(_petData->DevourLevel));
  devourBar_.show(_petData->CurDevourExp, _petData->MaxDevourExp);
}

// What feeding and devouring both change.
void PetInfoView::showGrowth() {
  UpdateBattle();
  attributes_.show(_petData->PetAttriAddList);
  showStage();
  UpdateSkillList();
}

void PetInfoView::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  // The event for a changed shape can arrive before there is a pet, hence the check here although
  // showGrowth has one already.
  if (_petData) fight_->text(toText(_petData->TotalFight));
}

void PetInfoView::UpdateSkillList() {
  SCRIPTED(UpdateSkillList);
  skills_.show(_petData->SkillsList);
}

void PetInfoView::UpdateSpecialMaterials() {
  SCRIPTED(UpdateSpecialMaterials);
  special_.show(_petData->SpecialMaterialList);
}

void PetInfoView::UpdateShowState() {
  SCRIPTED(UpdateShowState);
  // The entry tells whether the type is shown while the toggle means hidden, so the value is
  // inverted. With no entry the toggle stays as it is.
  if (const bool* isShown = ofPlayer<PetDataManager>()->PetTypeShowState->entries.tryGet(_petType))
    hide_->on(!*isShown);
}

void PetInfoView::UpdateNotices() {
  SCRIPTED(UpdateNotices);
  shapes_.dot.show(ofPlayer<PetDataManager>()->CheckSwitchPetsNotice(_petType));
  feeder_.button().dot.show(ofPlayer<PetDataManager>()->CheckPetUpgradeNotice(_petType));
  devour_.dot.show(_petType == PetType::Pet && ofPlayer<PetDataManager>()->CheckPetEquipDevourNotice());
}

void PetInfoView::OnBagChanged(int32_t bagType) {
  SCRIPTED(OnBagChanged, bagType);
  if (bagType == BagType::ItemBag) feeder_.refresh();
}

void PetInfoView::countAnew() {
  if (!_petData) return;
  // Runs on a change of level too, because the devour button appears once the player reaches the
  // opening level.
  arrangeButtons();
  // The numbers must be counted before the next line draws them. The normal materials are left to
  // the feeder, which must not recount them during a run.
  _petData->UpdateSpecialMaterialNum();
  UpdateSpecialMaterials();
  UpdateNotices();
}

void PetInfoView::PetLevelUpgrade() {
  SCRIPTED(PetLevelUpgrade);
  levelUp_->Play(false, true);
}

void PetInfoView::UpdateModelState(bool state) {
  SCRIPTED(UpdateModelState, state);
  model_.show(state);
  if (state) feeder_.onBack();
}

// ---- stages. He may look one beyond the one that is reached.

void PetInfoView::browse(int32_t by) {
  if (!_petData) return;
  // The range is not checked here. It is kept by showStage, which hides the arrow that would lead
  // too far.
  _curShowStage += by;
  isBrowsing_ = _curShowStage != _petData->StageLevel;
  showStage();
}

void PetInfoView::showStage() {
  constexpr int32_t kStarsOfStage = 10;
  const int32_t shown = _curShowStage, reached = _petData->StageLevel;
  // A maximum below 1 means there is no further stage to look at. At stage 3 with a maximum of 100
  // the last stage is 4, so the later arrow shows at 3 and is gone at 4; with a maximum of 0 it is
  // gone at 3.
  const int32_t last = _petData->MaxUpgradeExp < 1 ? reached : reached + 1;
  stage_->SetNumber(shown);
  // Follows SetNumber because the width depends on the digits. A width of 50 puts the number at x
  // = -20, a width of 20 at x = 10.
  if (!node().grown) stage_.node().localPos({30 - stage_.node().makeRect().width(), 0, 0});
  // A stage left behind is full and one not reached is empty. At stage 3 with 6 stars, stage 2
  // shows 10, stage 3 shows 6 and stage 4 shows 0.
  stars_->SetData(shown < reached ? kStarsOfStage : shown > reached ? 0 : _petData->StarLevel);
  earlier_.show(shown > 0 && _petData->hasStage(shown - 1));
  later_.show(shown < last && _petData->hasStage(shown + 1));
  name_->text(_petData->nameOf(shown));
  notOwned_.show(shown > reached);
  // Whether the pet is out depends on the displayed stage too, so browsing has to renew the mark
  // and the button.
  UpdateOnBattleState();
  // A stage without a model number loads nothing, which leaves the model of the previous stage in
  // view.
  if (const int32_t model = _petData->modelOf(shown))
    model_->LoadPetModel(model, PETTYPE::PetType_Pet, _petData->PetId);
}

void PetInfoView::UpdateOnBattleState() {
  SCRIPTED(UpdateOnBattleState);
  if (!_petData) return;
  // Both the type and the stage must match. A pet that is out at stage 2 is not marked at stage 3,
  // where the button offers to send it out in that form, provided stage 3 is reached.
  const bool isOut = _petData->OnBattleId() == _petType && _petData->OnBattleLevel == _curShowStage;
  outMark_.show(isOut);
  sendOut_.show(!isOut && _curShowStage <= _petData->StageLevel);
}

// ---- taps

void PetInfoView::OnClickOnBattleBtn() {
  SCRIPTED(OnClickOnBattleBtn);
  // Sends the displayed stage rather than the reached one, so he can choose an earlier form.
  if (_petData) PetManager::Instance()->RequirePetOnBattle(_petType, _petData->PetId, _curShowStage);
}

void PetInfoView::OnHideToggle(bool isOn) {
  SCRIPTED(OnHideToggle, isOn);
  PetManager::Instance()->RequirePetHide(_petType, isOn ? 1 : 0);
}

void PetInfoView::OnClickSkillIcon(int32_t index) {
  SCRIPTED(OnClickSkillIcon, index);
  skills_.explain(index, -0.4f);
}

void PetInfoView::OnClickSpecialMaterialIcon(int32_t index) {
  SCRIPTED(OnClickSpecialMaterialIcon, index);
  // The cast turns a negative index into a huge number, so one comparison covers both ends of the
  // list.
  if (!_petData || size_t(index) >= _petData->SpecialMaterialList->size()) return;
  const auto material = (*_petData->SpecialMaterialList)[size_t(index)];
  // A tap uses one piece if he holds any; with none held it explains the material instead.
  if (material->have_num > 0) return PetManager::Instance()->RequirePetSpecialPromote(_petType, material->id, 1);
  special_.explain(index, material);
}

void PetInfoView::OnClickDevourBtn() {
  SCRIPTED(OnClickDevourBtn);
  ExtensionUtil::Show(PanelName::PetEquipmentDevour, _petType);
}

void PetInfoView::send(int32_t itemId, int64_t pieces) {
  // The request carries a 32-bit count, so the pieces of one sending must fit into that.
  PetManager::Instance()->RequirePetPromote(_petType, itemId, int32_t(pieces));
}

}  // namespace ModulePet
