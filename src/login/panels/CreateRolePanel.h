/*
 * Declares the panel that joins two toggle groups, a name view and a model that can be turned into
 * the making of one character. The handlers take toggle numbers, while the setters take places in
 * the list of looks; _roleIndex and _fashionIndex translate from one to the other.
 */
#pragma once
#include "login/panels/CreateRoleNameView.h"
#include "login/panels/SelectRoleComponent.h"
#include "login/roles/RoleData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleLogin {

// A new character: vocation, outfit and name. An `index` without a toggle is a place in RoleData's list.
class CreateRolePanel : public BasePanel {
  CLASS(CreateRolePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;

  void OnToggleGroupRoleChanged(KToggleGroup* group, int32_t toggle);
  void OnToggleGroupFasionChanged(KToggleGroup* group, int32_t toggle);
  void OnNewModelDragRotation(bool isRotation);
  void OnShowCreateRoleFunction(bool isShow);
  void OnBack();

  void InitRoleInfo();
  void InitFashionInfo(int32_t index);
  void SetRoleInfo(int32_t index);
  void SetFashionIcon(Handle<KToggle> toggle, int32_t fashion);
  int32_t GetHeadIconId(int32_t vocation) const;
  void ShowRoleSkillDesc(const Ref<GameData::create_player>& player);
  void PlaySound(int32_t toggle);
  void VisiableDrag(bool visible);

  // Only scripts give these a body.
  void OnNewRole(int32_t swordInfo);
  void SetRoleIcon(Handle<KToggle> toggle, int32_t iconId);

 private:
  // The children below are built from body_, and members are initialised in the order of their
  // declaration, so it must stay ahead of them.
  Child<eng::Node> body_{this, "Container_chuangjue"};
  Child<KButton> back_{body_, "Button_fanhui", &CreateRolePanel::OnBack};
  Child<KToggleGroup> vocations_{body_, "ToggleGroup_juesexuanze", &CreateRolePanel::OnToggleGroupRoleChanged};
  Child<KToggleGroup> outfits_{body_, "ToggleGroup_xuantixing", &CreateRolePanel::OnToggleGroupFasionChanged};
  View<IconContainer> skills_{body_, "Container_jinengshuoming"};
  View<CreateRoleNameView> name_{body_, "Container_shurukuang"};
  // Added to the panel's node by OnCreate, and not to be used before that.
  Handle<SelectRoleComponent> turner_;

  FIELD(0, Ref<RoleData::Looks>, _roleInfoList);
  // A place in _roleInfoList, whichever of the two groups set it last.
  FIELD(0, int32_t, _curRoleIndex);
  FIELD(0, std::vector<int32_t>, _roleIndex);  // this and the next by toggle
  FIELD(0, std::vector<int32_t>, _fashionIndex);
  uint32_t greeting_ = 0, fanfare_ = 0;  // the sounds that play
};

}  // namespace ModuleLogin
