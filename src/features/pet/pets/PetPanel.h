#pragma once
#include "features/pet/pets/PetInfoView.h"
#include "features/pet/pets/PetSwitchShapeView.h"
#include "ui/panels/BasePanel.h"

namespace ModulePet {

// The pet and the ride, each with a page for itself and one for its shapes. It is opened with their function or their
// type.
class PetPanel : public BasePanel {
  CLASS(PetPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;
  void OnPetTabChange(int32_t index);

 private:
  void openShapes();
  void goBack();
  Child<eng::Node> top_{this, "Container_top"};
  Child<KButton> close_{top_, "Button_gunbi", &PetPanel::goBack};
  Child<eng::Node> titles_{top_, "Container_yeqianming"};  // an image for each type
  View<PetInfoView> _petInfoView{this, "Container_chongwu", &PetPanel::openShapes};
  View<PetSwitchShapeView> _petSwitchShapeView{this, "Container_chongwuhuaxing"};
  int32_t _tabIndex = 0;
};

}  // namespace ModulePet
