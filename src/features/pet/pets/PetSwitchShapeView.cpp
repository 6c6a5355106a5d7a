/*
 * Fills and runs the page on which the other shapes of one type are listed, activated, fed, given
 * stars and sent out. SetData requests fresh shapes and draws at once what PetDataManager already
 * holds; the events wired in OnEnable draw again when news comes. UpdateSwitchShapePetData
 * rebuilds the rows, choose swaps the marked shape and ends what belonged to the last one, and
 * showMarked draws it. Requests go out through PetManager, with the marked shape's id where they
 * concern one shape.
 */
#include "features/pet/pets/PetSwitchShapeView.h"

#include "core/ExtensionUtil.h"
#include "developer/gm/GMManager.h"
#include "events/BagEvents.h"
#include "events/PetEvent.h"
#include "events/RPCEvents.h"
#include "features/character/wardrobe/shapeItems.h"
#include "features/dungeon/CopyData.h"
#include "features/pet/PetDataManager.h"
#include "features/pet/PetManager.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/growth/petHelpers.h"
#include "tables/rules.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/models/modelTypes.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModulePet {

DESCRIBE(PetListItem, PetSwitchShapeView)

// ---- The row

// Many cells of the bag can change at once.
void PetListItem::OnEnable() { listen(BagEvents::Update, &PetListItem::onBagChanged); }

// The record is brought up to date first, since Refresh draws from it.
void PetListItem::countMaterial() {
  record()->UpdateMaterialNum();
  Refresh();
}

void PetListItem::Refresh() {
  constexpr int32_t kStages = 11252, kNotOwned = 11241, kCanBeActivated = 11281;
  const Ref<PetSwitchShapeData> shape = record();
  const bool canBeActivated = !shape->IsActive && shape->canBeActivated();
  name_->text(shape->Name);
  frame_.show(IsSelected());
  // The texts of the stages follow one another from kStages, so an active shape at stage 3 shows
  // text 11255. An inactive one says whether it can be activated now.
  state_->text(ExtensionUtil::ToLanguage(shape->IsActive  ? kStages + shape->StageLevel
                                         : canBeActivated ? kCanBeActivated
                                                          : kNotOwned));
  dot_.show(shape->IsActive ? ofPlayer<PetDataManager>()->CheckSwitchPetNotice(shape) : canBeActivated);
  icon_->SetIcon(shape->IconId, !canWear(ShapeKind::Pet, shape->PetId));
}

// ---- The page

void PetSwitchShapeView::OnCreate() { scrollSideways(*scroll_); }

void PetSwitchShapeView::OnEnable() {
  // The star view is a child of this page and could still be open from the last visit.
  starView_.show(false);
  listen(PetEvent::PET_SWITCH_SHAPE_INFO_UPDATE, &PetSwitchShapeView::UpdateSwitchShapePetData);
  listen(PetEvent::PROMOTE_SWITCH_SHAPE_PET, &PetSwitchShapeView::UpdateSwitchShapePetData);
  listen(PetEvent::FEEDING_ANSWERED, &PetSwitchShapeView::onFed);
  listen(PetEvent::FEEDING_REFUSED, &PetSwitchShapeView::onRefused);
  listen(PetEvent::PET_SHOW_STATE_UPDATE, &PetSwitchShapeView::UpdateShowState);
  // The toggle has already moved when its request goes out. After a refusal it is set again from
  // the stored state, or it would show something that was not granted.
  listen(RPCEvents::Refused, &PetSwitchShapeView::UpdateShowState);
  listen(PetEvent::PET_ON_BATTLE, &PetSwitchShapeView::UpdateOnBattleState);
  listen(PetEvent::PET_PANEL_CANVAS_STATE, &PetSwitchShapeView::UpdateModelState);
  listen(PetEvent::PET_EVOLUTION_SUCCESS_UPDATE, &PetSwitchShapeView::UpdateEvolurionInfo);
  listen("AppearanceEvents_SUIT_ACTIVE_UPDATE", &PetSwitchShapeView::UpdateSwitchShapePetData);
  keepCurrent(this, {kHisThings}, &PetSwitchShapeView::countAnew);
  feeder_.onBack();
}

void PetSwitchShapeView::SetData(int32_t type) {
  SCRIPTED(SetData, type);
  // Must come before the type changes. Stopping the feeder may still lead to send, which reads
  // both _petType and _curShowPetInfo, and the two have to belong together.
  choose(nullptr);
  _petType = type;
  PetManager::Instance()->RequirePetSwitchShapeInfo(type);
  UpdateSwitchShapePetData();
  // The update above has marked the first row, as nothing was chosen. That stands if no shape is
  // urgent.
  if (const auto urgent = mostUrgent()) mark(urgent);
}

// What is eaten until now belongs to the shape before.
void PetSwitchShapeView::choose(const Ref<PetSwitchShapeData>& shape) {
  // News about the same shape ends here, so a refresh does not break off his feeding.
  if (shape == _curShowPetInfo) return;
  // Stopped while _curShowPetInfo still names the old shape, because send takes the id from there.
  feeder_.stop();
  feeder_.button().button->endRest();
  isActivating_ = false;
  _curShowPetInfo = shape;
}

// One that can be activated, else the last one that can be raised.
Ref<PetSwitchShapeData> PetSwitchShapeView::mostUrgent() const {
  Ref<PetSwitchShapeData> urgent;
  for (const auto& shape : _switchShapePetsList) {
    // Returns at once, while the line below keeps overwriting its find. With two shapes that can
    // be raised and then one that can be activated, the last is returned; without it, the second.
    if (!shape->IsActive && shape->canBeActivated()) return shape;
    if (shape->IsActive && ofPlayer<PetDataManager>()->CheckSwitchPetNotice(shape)) urgent = shape;
  }
  return urgent;
}

// Worked out afresh on each call and leaves _switchShapePetsList alone, so countAnew can compare
// the two.
std::vector<Ref<PetSwitchShapeData>> PetSwitchShapeView::listed() const {
  return GameData::filtered(ofPlayer<PetDataManager>()->shapesOf(_petType), [](const auto& shape) {
           return isListed(shape->_petData->world_level_show(), shape->ActiveMaterial(), shape->ActiveMaterialNum,
                           shape->IsActive, ShapeKind::Pet, shape->PetId);
         })->items;
}

// The rows stay unless another shape joins them: his finger may lie on one.
void PetSwitchShapeView::countAnew() {
  // With 5 rows on show, 6 listed shapes rebuild the row, while 5 or fewer leave it and redraw the
  // marked shape's materials and buttons.
  if (listed().size() > _switchShapePetsList.size()) return UpdateSwitchShapePetData();
  // Nothing is marked while the list is empty, and both updates below read the marked shape
  // without a check.
  if (!_curShowPetInfo) return;
  UpdateActiveMaterials();
  UpdateButtons();
}

// The rows come first, so that the marked one is the one that is shown. One that has left the list gives way to the
// first.
void PetSwitchShapeView::UpdateSwitchShapePetData() {
  SCRIPTED(UpdateSwitchShapePetData);
  feeder_.onNews();
  _switchShapePetsList = listed();
  const bool hasAny = !_switchShapePetsList.empty();
  basics_.show(hasAny);
  growth_.show(hasAny);
  list_->Refill<PetListItem>(_switchShapePetsList);
  // With no shapes both halves are hidden and the mark is cleared, which makes the later handlers
  // return at their null checks.
  if (!hasAny) {
    model_->ClearModelGameObject();
    return choose(nullptr);
  }
  // Finds nothing when no shape is marked yet or the marked one has gone. Taking begin() is then
  // valid, because the empty list has returned above.
  auto marked = std::ranges::find(_switchShapePetsList, _curShowPetInfo);
  if (marked == _switchShapePetsList.end()) marked = _switchShapePetsList.begin();
  choose(*marked);
  list_->SelectedIndex(int32_t(marked - _switchShapePetsList.begin()));
  showMarked();
}

// Unlike a refill this also scrolls to the row. A shape that is not in the rows is ignored and the
// old mark stays.
void PetSwitchShapeView::mark(const Ref<PetSwitchShapeData>& shape) {
  const auto place = std::ranges::find(_switchShapePetsList, shape);
  if (place == _switchShapePetsList.end()) return;
  const auto index = int32_t(place - _switchShapePetsList.begin());
  choose(shape);
  list_->SelectedIndex(index);
  scroll_->JumpToSelectedIndex(index);
  showMarked();
}

void PetSwitchShapeView::OnSelectedPetChange(KList* list, int32_t index) {
  SCRIPTED(OnSelectedPetChange, list, index);
  // An open star view still shows the shape he is leaving.
  starView_.show(false);
  // Rows and vector share their index, since the list was filled from this vector. An index
  // outside it throws.
  choose(_switchShapePetsList.at(size_t(index)));
  _curShowPetInfo->UpdateMaterialNum();
  showMarked();
}

void PetSwitchShapeView::UpdateEvolurionInfo(int32_t petId) {
  SCRIPTED(UpdateEvolurionInfo, petId);
  // Walks over a copy, so the loop stays valid even if marking a shape leads to a new list. An id
  // without a row marks nothing.
  for (const auto& shape : std::vector(_switchShapePetsList))
    if (shape->PetId == petId) mark(shape);
}

// ---- The marked one

void PetSwitchShapeView::showMarked() {
  constexpr int32_t kShowingOff = 82;  // an action
  const PetSwitchShapeData& shape = *_curShowPetInfo;
  name_->text(shape.Name);
  activationHint_->text(shape.ActiveDes);
  fight_->text(toText(shape.Fight));
  attributes_.show(shape.PetAttriAddList);
  stage_->SetNumber(shape.StageLevel);
  // The width depends on the digits, so this follows SetNumber. A number 80 wide is put at x =
  // -50, a wider one further left.
  if (!node().grown) stage_.node().localPos({30 - stage_.node().makeRect().width(), 0, 0});
  // Star levels count from 0, but an active shape at level 0 already shows one star. An inactive
  // shape shows none.
  stars_->SetData(shape.IsActive ? shape.StarLevel() + 1 : 0, true);
  skills_.show(shape.SkillsList);
  model_->LoadPetModel(shape.ModelId, PETTYPE::PetType_PetChangeling, shape.PetId, kShowingOff);
  UpdateOnBattleState();
  UpdateActiveMaterials();
  UpdateShowState();
  UpdateButtons();
}

void PetSwitchShapeView::UpdateOnBattleState() {
  SCRIPTED(UpdateOnBattleState);
  if (!_curShowPetInfo) return;
  // The mark and the button exclude each other: a shape that can be worn shows one of them, and a
  // shape that cannot shows neither.
  const bool canGo = canWear(ShapeKind::Pet, _curShowPetInfo->PetId);
  outMark_.show(canGo && _curShowPetInfo->IsOnBattle);
  sendOut_.show(canGo && !_curShowPetInfo->IsOnBattle);
}

void PetSwitchShapeView::UpdateActiveMaterials() {
  SCRIPTED(UpdateActiveMaterials);
  const bool isActive = _curShowPetInfo->IsActive;
  activation_.show(!isActive);
  activationHint_.show(!isActive);
  feeding_.show(isActive);
  // The first redraw after his activation succeeds puts the feeding button to rest. The exchange
  // clears the flag in the same step, so later redraws do not do it again.
  if (isActive && std::exchange(isActivating_, false)) restUntilNoticed(*feeder_.button().button);
  if (isActive) return feeder_.show(_curShowPetInfo);
  // From here on the shape is inactive and cannot be fed, so the bar and text below count the
  // material for its activation.
  feeder_.stop();
  const auto material = _curShowPetInfo->ActiveMaterial();
  const int64_t held = material ? material->StackCount() : 0, needed = _curShowPetInfo->ActiveMaterialNum;
  // The casts keep the fraction: 3 held of 10 needed gives 0.3, where whole numbers would give 0.
  // Without a material, or with a need of 0, the bar stays empty and nothing is divided.
  activationBar_->Value(material && needed > 0 ? float(held) / float(needed) : 0);
  activationText_->text(material ? fmt("{0}/{1}", held, needed) : "");
  if (material)
    activationMaterial_->SetItemData(material->Id());
  else
    activationMaterial_->Clear();
}

void PetSwitchShapeView::UpdateShowState() {
  SCRIPTED(UpdateShowState);
  const auto shown = ofPlayer<PetDataManager>()->PetTypeShowState;
  // The stored value says that the pet is shown, the toggle that it is hidden, hence the negation.
  // A type without an entry leaves the toggle as it is.
  if (const bool* isShown = shown->entries.tryGet(_petType)) hide_->on(!*isShown);
}

void PetSwitchShapeView::UpdateButtons() {
  SCRIPTED(UpdateButtons);
  const auto pets = ofPlayer<PetDataManager>();
  const int32_t worldLevel = ofPlayer<CopyData>()->world_level;
  // One evolution within reach is enough. At world level 5 a row for level 5 counts and one for
  // level 6 does not; ids without a row are passed over, and an empty list gives false.
  const bool canEvolve = std::ranges::any_of(*_curShowPetInfo->_petData->evolution(), [=](int32_t id) {
    const auto row = GameData::pet_changeling::table[id];
    return row && row->world_level_show() <= worldLevel;
  });
  starUp_.button.show(_curShowPetInfo->IsActive && _curShowPetInfo->StarUpgradeMaterial);
  starUp_.dot.show(pets->CheckSwitchPetStarUpNotice(_curShowPetInfo));
  feeder_.button().dot.show(pets->CheckSwitchPetUpgradeNotice(_curShowPetInfo));
  evolve_.button.show(canEvolve);
  evolve_.dot.show(canEvolve && pets->CheckPetEvolutionNotice(_curShowPetInfo));
  // With the filter switched off the button shows for whichever shape is marked. With it on, the
  // shape must be active and belong to a suit.
  suit_.button.show(!GMManager::GetInstance()->OpenShapeWLvFiltrate ||
                    (_curShowPetInfo->IsActive && _curShowPetInfo->_petData->changeling_suit() != 0));
  suit_.dot.show(CheckSuitNotice());
}

bool PetSwitchShapeView::CheckSuitNotice() const {
  SCRIPTED(CheckSuitNotice);
  constexpr int32_t kPets = 2;
  // The script takes its values by position: the kind, the shape's id, then the type. OnSuitBtn
  // passes the first two in the same order.
  return callOn<bool>(ofPlayer<PetDataManager>()->scripts(), "AppearanceData.S_CheckSuitNoticeByData",
                      make<List<int32_t>>(std::vector{kPets, _curShowPetInfo->PetId, _petType}));
}

void PetSwitchShapeView::UpdateModelState(bool state) {
  SCRIPTED(UpdateModelState, state);
  model_.show(state);
  // The feeder is told of the return here as well as in OnEnable, because the canvas can come back
  // without the page being enabled anew.
  if (state) feeder_.onBack();
}

// ---- taps

void PetSwitchShapeView::OnClickOnBattleBtn() {
  SCRIPTED(OnClickOnBattleBtn);
  constexpr int32_t kNoStage = 0;
  if (_curShowPetInfo) PetManager::Instance()->RequirePetOnBattle(_petType, _curShowPetInfo->PetId, kNoStage);
}

void PetSwitchShapeView::OnHideToggle(bool isOn) {
  SCRIPTED(OnHideToggle, isOn);
  // Switched on means hidden and is sent as 1, the reverse of the stored state that
  // UpdateShowState reads.
  PetManager::Instance()->RequirePetHide(_petType, isOn ? 1 : 0);
}

void PetSwitchShapeView::OnClickSkillIcon(int32_t index) {
  SCRIPTED(OnClickSkillIcon, index);
  skills_.explain(index, -0.5f);
}

void PetSwitchShapeView::OnClickActivateBtn() {
  SCRIPTED(OnClickActivateBtn);
  if (!_curShowPetInfo) return;
  // Remembered until the shape is drawn as active or another is chosen; UpdateActiveMaterials uses
  // it up.
  isActivating_ = true;
  PetManager::Instance()->RequireActivePetSwitchShape(_petType, _curShowPetInfo->PetId);
}

void PetSwitchShapeView::OnClickUpgradBtn() {
  SCRIPTED(OnClickUpgradBtn);
  if (!_curShowPetInfo) return;
  // Feeding ends before the star view opens, so it does not run on behind it.
  feeder_.stop();
  starView_.show(true);
  starView_->SetData(_curShowPetInfo);
}

void PetSwitchShapeView::OnClickPetEvolutionBtn() {
  SCRIPTED(OnClickPetEvolutionBtn);
  ExtensionUtil::Show(PanelName::PetEvolutionPanel, _curShowPetInfo);
}

void PetSwitchShapeView::OnSuitBtn() {
  SCRIPTED(OnSuitBtn);
  constexpr int32_t kPets = 2;
  if (_curShowPetInfo)
    ExtensionUtil::Show(PanelName::AppearanceSuitPanel,
                        make<List<int32_t>>(std::vector{kPets, _curShowPetInfo->PetId}));
}

void PetSwitchShapeView::send(int32_t itemId, int64_t pieces) {
  // Needs a marked shape, and a number of pieces that fits into 32 bits.
  PetManager::Instance()->RequireSwitchShapePetPromote(_petType, _curShowPetInfo->PetId, itemId, int32_t(pieces));
}

}  // namespace ModulePet
