#pragma once
#include "ui/kit/kit.h"

namespace ModuleLogin {

// The name of a new character, and the button that creates him. The server suggests names until the player types one.
class CreateRoleNameView : public KContainer {
  CLASS(CreateRoleNameView, KContainer);
  void OnCreate() override;

  void UpdateCurrentVocation(int32_t vocation, int32_t fashion);
  void RandomNameReq();
  void OnRandomName();
  void OnRandomNameResp(const std::string& name);
  void OnValueChange(const std::string& value);

  bool IsValidChar(const std::string& str) const;  // can the field's font show it all?
  void OnCreateRole();
  void OnCreateRoleFail(uint16_t errorId);
  void onReqTimeout();

 private:
  bool accepts(const std::string& name) const;  // else the player is told why not

  Child<KInputField> input_{this, "Input_validateInput", &CreateRoleNameView::OnValueChange};
  Child<KButton> dice_{this, "Button_shaizi", &CreateRoleNameView::OnRandomName};
  Child<KButton> create_{this, "Button_kaishiyouxi", &CreateRoleNameView::OnCreateRole};

  FIELD(0, bool, isSendReq);    // the creation has been asked for
  FIELD(0, bool, isInputName);  // the player has typed the name
  FIELD(0, int32_t, preVocation);
  FIELD(0, int32_t, curVocation);
  FIELD(0, int32_t, curFashion);
};

}  // namespace ModuleLogin
