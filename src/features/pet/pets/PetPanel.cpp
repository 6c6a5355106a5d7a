/*
 * Switches between the two types and, within a type, between the page of the pet itself and that
 * of its shapes. OnShow passes its data to SetData, which turns it into a tab; the tab then gives
 * both pages their type. Changes of the canvas are announced as an event, by which the shapes page
 * shows or hides its model.
 */
#include "features/pet/pets/PetPanel.h"

#include "events/PetEvent.h"
#include "features/pet/pets/PetEquipmentDevourPanel.h"
#include "kernel/Method.h"
#include "tables/system/functionTables.h"
#include "ui/dialogs/PopupView.h"

namespace ModulePet {

DESCRIBE(PetPanel)

void PetPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void PetPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto page = cast<GameData::function>(data.object());
  // A function row names its tab directly, while a number is a type and counts from 1: 2 gives tab
  // 1, which asks the page for type 2 again. Other data opens tab 0.
  OnPetTabChange(page ? page->tab() : data.isNumber() ? data.to<int32_t>() - 1 : 0);
  BasePanel::SetData(data);
}

void PetPanel::OnPetTabChange(int32_t index) {
  SCRIPTED(OnPetTabChange, index);
  _tabIndex = index;
  for (int32_t i = 0; i < titles_->childCount(); i++) titles_->child(i)->active(i == index);
  _petSwitchShapeView.show(false);
  _petInfoView->SetData(index + 1);
}

void PetPanel::openShapes() {
  _petInfoView.show(false);
  _petSwitchShapeView.show(true);
  // This callback is what brings the pet's page back, so whoever hides the shapes need not show
  // it.
  _petSwitchShapeView->whenHidden([this] { _petInfoView.show(true); });  // by the back key, or with the panel
  answerBackKey(*_petSwitchShapeView);
  _petSwitchShapeView->SetData(_tabIndex + 1);
}

// From the shapes to the pet, and then out.
void PetPanel::goBack() {
  // The visible page decides: from the shapes the first tap returns to the pet, and the next one
  // closes the panel.
  if (_petInfoView->Visible()) return ClosePanel();
  _petSwitchShapeView.show(false);
}

void PetPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  EventDispatcher::TriggerEvent(PetEvent::PET_PANEL_CANVAS_STATE, true);
  BasePanel::EnableCanvas();
}

void PetPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  EventDispatcher::TriggerEvent(PetEvent::PET_PANEL_CANVAS_STATE, false);
  BasePanel::DisableCanvas();
}

}  // namespace ModulePet
