#pragma once
#include "ui/kit/KInputField.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleBag {

// Gives the character a new name, for one rename card. The name is checked and confirmed before it is sent.
class ChangeRoleName : public BasePanel {
  CLASS(ChangeRoleName, BasePanel);
  FIELD(0, int32_t, cardItemID, 1243);
  void OnSureButtonClick();
  std::string DoFilterText(const std::string& text);
  void ShowInputTips();  // where the field is empty or its name was refused
  void HideInputTips();
  void OnInputSelect(KInputField* input);
  void OnInputDeSelect(KInputField* input);
  void OnClickHint();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;

 private:
  void showCards();
  void showHint(bool isShown);
  void judge(const std::string& name, bool isBanned, bool hasForbiddenWord);
  void reject(const std::string& shown);
  void askToConfirm(const std::string& name);

  Child<eng::Node> body_{this, "Container_middleCenter"};
  Caption title_{body_, "Container_title/Label_txtTitle", 2962};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  Caption prompt_{body_, "Label_txtContent", 2963};
  View<KDummyButton> inputBack_{body_, "ScaleImage_sharedshurukuangbg", &ChangeRoleName::OnClickHint};
  Child<KInputField> input_{body_, "Input_input"};
  Child<eng::Text> hint_{body_, "Container_inputHint/Label_txtdianjishuru"};
  Caption costCaption_{body_, "Label_txtxiaohao", 19007};
  View<ItemGrid> card_{body_, "Container_wupin"};
  Child<eng::Text> cardCount_{body_, "Label_txtshuliang"};
  Child<KButton> confirm_{body_, "Button_queding", &ChangeRoleName::OnSureButtonClick};
  Caption confirmCaption_{confirm_, "label", 10};

  bool _illegal = false;
  uint32_t closings_ = 0;  // tells the word check of an earlier opening from one of this
};

}  // namespace ModuleBag
