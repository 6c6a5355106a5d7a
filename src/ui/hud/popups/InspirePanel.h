/*
 * Binds the controls of a purchase dialog and keeps the little state it needs between events. The
 * toggle group reports the chosen currency, the buy button acts on that choice, and the two other
 * buttons just close the dialog. Counts, limits and balances are not stored here but read when
 * they are needed.
 */
#pragma once
#include "ui/dialogs/CommonPanel.h"

namespace ModuleMainUI {

// Sells the damage bonus of a dungeon, one at a time, for gold or for diamonds. Each currency has its limit.
class InspirePanel : public ModuleCommonUI::CommonPanel {
  CLASS(InspirePanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void SelectDefaultMode();
  void ChangeSelectMode();
  void OnSelectedChanged(KToggleGroup* group, int32_t index);
  void RefreshAutoInspire();
  void OnAutoInspireChange(KToggle* toggle, bool value);
  void OnSureBtnClick();

 private:
  // Empty when the purchase may go ahead. It tests the currency that is selected at the time of
  // the call.
  std::optional<int32_t> refusal() const;  // the tip that says why he can't buy

  // Declared ahead of the controls that take it as their parent, since members are initialized in
  // the order of declaration.
  Child<eng::Node> body_{this, "Container_guwutips"};
  Caption title_{body_, "Label_txtguwu", 53032};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Caption effect_{body_, "Label_txtdanciguwushanghai", 53033};
  // Index 0 stands for gold and index 1 for diamonds, so the order of the toggles in the layout
  // must match.
  Child<KToggleGroup> currencies_{body_, "ToggleGroup_togglelist", &InspirePanel::OnSelectedChanged};
  Caption goldName_{body_, "Container_shuxing0/Label_txtsuoding", 53034};
  Child<eng::Text> goldCost_{body_, "Container_shuxing0/Label_txtGold"};
  Caption diamondName_{body_, "Container_shuxing1/Label_txtsuoding", 53036};
  Child<eng::Text> diamondCost_{body_, "Container_shuxing1/Label_txtGold"};
  Caption notes_[2] = {{body_, "Label_txtyouxianshiyongbangzuan1", 53038},
                       {body_, "Label_txtyouxianshiyongbangzuan", 53057}};
  Child<KToggle> automatic_{body_, "Toggle_xiacijinrufuben", &InspirePanel::OnAutoInspireChange};
  Child<KButton> cancel_{body_, "Button_quxiao", &BasePanel::ClosePanel};
  Caption cancelLabel_{cancel_, "label", 53039};
  Child<KButton> buy_{body_, "Button_queren", &InspirePanel::OnSureBtnClick};
  Caption buyLabel_{buy_, "label", 53040};
  // The first follows the toggle group and the default choice. The second is taken once in
  // OnCreate and not changed afterwards.
  bool paysWithDiamonds_ = false, isAutomaticAtFirst_ = false;
};

}  // namespace ModuleMainUI
