/*
 * Ties each fight mode to its row, its label and its tap handler by position: mode m stands at
 * index m - 1 in both arrays. A new mode therefore needs a constant, a larger kModes and an entry
 * at the same index in each of them.
 */
#pragma once
#include "kernel/Enum.h"
#include "ui/dialogs/CommonPanel.h"

// The values serve as indexes less one, so they have to run from 1 without gaps.
CONSTANTS(FIGHT_MODE, FIGHT_MODE_PEACE = 1, FIGHT_MODE_FORCE = 2, FIGHT_MODE_ALL = 3, FIGHT_MODE_BATTLE = 4,
          FIGHT_CROSS_SERVER = 5);

namespace ModuleMainUI {

// Lists the fight modes that the map allows, in the order of its table. A tap on one switches to it.
class ChangeFightModePanel : public ModuleCommonUI::CommonPanel {
  CLASS(ChangeFightModePanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;
  void RefreshInfo();
  void ChangeToPeace();
  void ChangeToForce();
  void ChangeToAll();
  void ChangeToBattle();
  void ChangeToCrossServer();

 private:
  // Also the highest mode that RefreshInfo accepts from the table.
  static constexpr int32_t kModes = 5;
  void changeTo(int32_t mode);

  // Members are initialised in the order of their declaration, so the body stands before the parts
  // looked up in it, and the rows before their labels.
  Child<eng::Node> body_{this, "Container_qiehuanmoshi"};
  Child<eng::Node> outerBack_{body_, "ScaleImage_sharedtanchuangbg"};
  Child<eng::Node> innerBack_{body_, "ScaleImage_sharedtanchuangerjimianbanbg"};
  Caption title_{body_, "Container_title/Label_txtTitle", 55005};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  View<KDummyButton> rows_[kModes] = {{body_, "Container_heping", &Self::ChangeToPeace},  // by mode, from 1
                                      {body_, "Container_qiangzhi", &Self::ChangeToForce},
                                      {body_, "Container_quanti", &Self::ChangeToAll},
                                      {body_, "Container_zhanchang", &Self::ChangeToBattle},
                                      {body_, "Container_kuafu", &Self::ChangeToCrossServer}};
  // Each label is looked up inside its own row, so the first and the last can share a name.
  Caption labels_[kModes] = {{rows_[0], "Label_txtheping", 55006},
                             {rows_[1], "Label_txtqiangzhi", 55007},
                             {rows_[2], "Label_txtquanti", 55008},
                             {rows_[3], "Label_txtzhanchang", 55009},
                             {rows_[4], "Label_txtheping", 55011}};
  // Where place 0 of the list lies, whichever mode takes it. Set in OnCreate, like the height
  // below.
  Vec2 firstPlace_;
  float rowHeight_ = 0;  // with its gap
};

}  // namespace ModuleMainUI
