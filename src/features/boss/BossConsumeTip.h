/*
 * Declares a dialog whose nodes are looked up by name and bound to members; SetData brings the
 * wrapper, the labels are there to be filled from it, and the three buttons call methods of the
 * panel.
 */
#pragma once
#include "features/dungeon/copyRecords.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleBoss {

// Asks whether the player pays for the way to a boss. Takes a BossConsumeTipDataWrapper.
class BossConsumeTip : public ModuleCommonUI::CommonPanel {
  CLASS(BossConsumeTip, ModuleCommonUI::CommonPanel);
  void OnEnable() override;
  void SetData(const Value& data) override;
  void RefreshContent();
  void OnClickGo();
  void GoToVipPanel();

 private:
  bool leadsHome() const;  // there a VIP level enters for free
  std::string textOfPurchase() const;

  Ref<BossConsumeTipDataWrapper> _data;
  // Members are initialised in the order they stand here. body_, cell_, go_ and vip_ serve as
  // parents further down, so a parent has to stay above its children.
  Child<eng::Node> body_{this, "Container_xinxitishi"};
  View<ItemGrid> cell_{body_, "Container_wupin"};
  Child<eng::Text> count_{cell_, "Label_txtshuliang"};
  Child<eng::Text> item_{body_, "Label_txtxiaohaocailiao"};
  Child<eng::Text> instance_{body_, "Label_txtfubenmingzi"};
  Child<eng::Text> purchase_{body_, "Label_txtxiaohaobangzuan"};
  Child<eng::Text> freeEntry_{body_, "Label_txtviptisheng"};
  // Captions carry a fixed text number, unlike the plain Text members.
  Caption title_{body_, "Container_title/Label_txtTitle", 8034};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  Child<KButton> go_{body_, "Button_queding", &BossConsumeTip::OnClickGo};
  Caption goCaption_{go_, "label", 17797};
  Child<KButton> vip_{body_, "Button_vip", &BossConsumeTip::GoToVipPanel};
  Child<eng::Text> vipLabel_{vip_, "label"};
};

}  // namespace ModuleBoss
