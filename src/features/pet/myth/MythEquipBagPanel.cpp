/*
 * Shows what one beast wears, part by part, beside the bag, and marks where the bag has something
 * better. The beast's id goes through SetId into the grid and the bag view; both also write it to
 * MythDataManager::BagAnimalId, which the cells of the bag read to compare their pieces. When a
 * beast's equipment changes, EQUIP_REFRESH redraws the grid, which then tells its owner through
 * equipChanged, and makes the cells compare again.
 */
#include "features/pet/myth/MythEquipBagPanel.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/texts/ColorDefine.h"
#include "events/MythEvent.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/growth/mythBeastHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleMythAnimal {

using GameData::global_params_helper;
using GameData::mith_animals_helper;

DESCRIBE(MythEquipBagGridView, MythDepotEquipItem, MythEquipBagView, MythEquipBagPanel)
OPEN_EVENT(MythEquipBagGridView, equipChanged);

// ---- The parts

void MythEquipBagGridView::OnCreate() {
  // Walks from the last child back, so with five children child 4 becomes part 1 and child 0 part
  // 5. Children beyond five, counted from the end, are left alone.
  for (int32_t i = node().childCount() - 1; i >= 0 && slots_.size() < size_t(EQUIP_MAX_GRID); i--) {
    eng::Node& slot = *node().child(i);
    slots_.push_back({.grid = eng::findOrGrow(slot, "Container_wupin")->getOrAdd<MythAnimalEquipBagGrid>(),
                      .label = eng::findOrGrow(slot, "Label_txtbuwei")->getOrAdd<eng::Text>(),
                      .mark = slot.find("Image_sharedtishi")});
  }
}

void MythEquipBagGridView::OnEnable() {
  listen(MythEvent::EQUIP_REFRESH, &MythEquipBagGridView::onEquipRefresh);
  keepCurrent(this, {kHisThings}, &MythEquipBagGridView::RefreshContent);
}

void MythEquipBagGridView::onEquipRefresh(int32_t animalId) {
  // The event comes for each beast; only the one shown here matters.
  if (animalId != _animal_id) return;
  // Drawn before the listeners are told, so they find the grid already up to date.
  RefreshContent();
  equipChanged.Invoke(animalId);
}

void MythEquipBagGridView::SetId(int32_t animalId) {
  SCRIPTED(SetId, animalId);
  _animal_id = animalId;
  // Shared by all grids and bag views: the last SetId decides which beast the bag compares with.
  ofPlayer<MythDataManager>()->BagAnimalId = animalId;
  RefreshContent();
}

static std::string partLabel(int32_t quality, int32_t part) {
  const std::string name = GameOfTheSeasonManager::IsInSeason() ? global_params_helper::GetSeasonMythPartName(part)
                                                                : global_params_helper::GetMythPartName(part);
  // This one language gets quality and part on one line, the others on two.
  const std::string between = SystemConfig::LocalLanguage == "sa" ? "" : "\n";
  return ColorDefine::GetColorHtmlStringByColorId(quality,
                                                  global_params_helper::GetQualityName(quality) + between + name);
}

void MythEquipBagGridView::RefreshContent() {
  SCRIPTED(RefreshContent);
  // Without a beast nothing is compared and no part gets a mark.
  const auto better = _animal_id != 0 ? CheckHaveBetterEquip(_animal_id) : make<Set<int32_t>>();
  for (size_t i = 0; i < slots_.size(); i++) {
    const Slot& slot = slots_[i];
    // Parts count from 1 and slots from 0, so slot 0 is part 1.
    const int32_t part = int32_t(i) + 1;
    slot.label->text(partLabel(mith_animals_helper::GetRequireQuality(_animal_id, part), part));
    // Despite its name this field of the cell takes the number of the part, not the beast's id.
    slot.grid->_animal_id = part;
    if (const auto piece = ofPlayer<MythDataManager>()->GetMythEquipItemByPart(_animal_id, part))
      slot.grid->SetItemDataWithBaseItemInfo(piece);
    else
      slot.grid->Clear();
    if (slot.mark) slot.mark->active(better->has(part));
  }
}

bool MythEquipBagGridView::HaveNotice(int32_t animal_id) const {
  SCRIPTED(HaveNotice, animal_id);
  return CheckHaveBetterEquip(animal_id)->size() > 0;
}

// For one that assists each better piece counts; for another one only whether all its empty parts can be filled.
Ref<Set<int32_t>> MythEquipBagGridView::CheckHaveBetterEquip(int32_t animal_id) const {
  SCRIPTED(CheckHaveBetterEquip, animal_id);
  const auto myths = ofPlayer<MythDataManager>();
  const bool assists = myths->IsAnimalInAssist(animal_id);
  const auto parts = make<Set<int32_t>>();
  const auto inBag = myths->GetBagEquipDictOfPartId();
  // A beast that doesn't assist gets no marks at all while even one of its empty parts would stay
  // empty.
  if (!assists && !myths->canBeFilled(animal_id, inBag)) return parts;
  for (const auto& [part, pieces] : *inBag) {
    const auto worn = myths->GetMythEquipItemByPart(animal_id, part);
    // Reached without assistance only if all gaps can be filled; then just the gaps are marked,
    // not the parts where something better lies in the bag.
    if (worn && !assists) continue;
    // An empty part accepts every piece; otherwise the score must be strictly higher. With 80
    // worn, the scores 70, 80 and 95 leave only 95. CanEquip then has the last word on those that
    // remain.
    const auto better =
        GameData::filtered(pieces, [&](const auto& piece) { return !worn || piece->Score() > worn->Score(); });
    if (myths->CanEquip(animal_id, part, better)) parts->add(part);
  }
  return parts;
}

// ---- The bag

MythDepotEquipItem::MythDepotEquipItem() : MythBagCell(PanelName::MythDepot) {}

// Gives 1 for better than the worn piece, -1 for worse and 0 for equal or not comparable: no
// beast, a forbidden piece, or one below the quality that the part requires. With 80 worn, 95
// gives 1 and 70 gives -1; an empty part gives 1.
int32_t MythDepotEquipItem::comparison() const {
  const auto myths = ofPlayer<MythDataManager>();
  const auto piece = cast<MythEquipItemInfo>(record());
  const int32_t beast = myths->BagAnimalId;
  if (!piece || piece->IsForbid() || beast == 0) return 0;
  if (piece->Quality() < mith_animals_helper::GetRequireQuality(beast, piece->SubType())) return 0;
  const auto worn = myths->GetMythEquipItemByPart(beast, piece->SubType());
  const int64_t gain = worn ? piece->Score() - worn->Score() : 1;
  return (gain > 0) - (gain < 0);
}

// A piece that is taken off may be back in the bag before the beast is told to have lost it.
void MythEquipBagView::OnEnable() {
  MythBagView::OnEnable();
  listen(MythEvent::EQUIP_REFRESH, &MythEquipBagView::compareAnew);
}

void MythEquipBagView::SetId(int32_t animal_id) {
  SCRIPTED(SetId, animal_id);
  // Set before the grid is refreshed, because its cells read it in comparison().
  ofPlayer<MythDataManager>()->BagAnimalId = animal_id;
  RefreshGrid(true);
}

// ---- The panel. It arranges the bag each time that it opens.

void MythEquipBagPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  const auto beast = data.to<int32_t>();
  // With an id that has no row the contents stay as they were, and only the base class goes on.
  if (const auto row = mith_animals_helper::GetConfig(beast)) {
    _icon->SetIcon(row->icon());
    _animalNameTxt->text(mith_animals_helper::GetAnimalName(beast));
    _equipGridView->SetId(beast);
    _bagView->SetId(beast);
    // Runs the same code as a tap on the button, after both views know the beast.
    _arrangeButton->OnArrangeButtonClick();
  }
  BasePanel::OnShow(data);
}

}  // namespace ModuleMythAnimal
