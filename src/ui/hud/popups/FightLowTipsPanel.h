/*
 * Binds a dialog with an explanation, three fixed rows and two buttons that both close it. Each
 * row keeps the table row it displays, so that its own button can act on it later without asking
 * the dialog. The dialog in turn keeps the advice from which it picks the rows.
 */
#pragma once
#include "tables/system/functionTables.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/hud/buttons/FunctionRecommendData.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/stars.h"

namespace ModuleMainUI {

// One recommended activity, and the button that leads there.
class FightLowTaskView : public KContainer {
  CLASS(FightLowTaskView, KContainer);
  void OnCreate() override;
  void SetData(const Ref<GameData::function_recommend>& data);
  void RefreshContent();
  void OnClickFollowBtn();

 private:
  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Text> description_{this, "Container_neirong/Label_txtneirong"};
  Child<eng::Text> yield_{this, "Container_chanchu/Label_txtchanchu"};
  Caption rating_{this, "Container_tuijiandu/Label_txttuijiandu", 33017};
  View<StarLevelComponent> stars_{this, "Container_tuijiandu/Container_xingxing"};
  Child<KButton> follow_{this, "Button_lijiqianwang", &FightLowTaskView::OnClickFollowBtn};
  Caption followLabel_{follow_, "label", 5707};
  View<KParticle> finger_{this, "fx_ui_renwu_shouzhi"};
  // Kept from SetData, since both RefreshContent and the later click need it.
  Ref<GameData::function_recommend> row_;
};

// Tells a player who is too weak for his task what he could do meanwhile. Takes a FunctionRecommendData.
class FightLowTipsPanel : public ModuleCommonUI::CommonPanel {
  CLASS(FightLowTipsPanel, ModuleCommonUI::CommonPanel);
  void SetData(const Value& data) override;
  void RefresnContent();
  void RefreshTips();
  void RefreshRecommendList();
  void OnClickConfirmBtn();
  void OnCloseBtn();

 private:
  // Serves as the size of rows_ and as the limit handed to GetRecommendList. A larger number also
  // needs more initializers in rows_ and more containers in the layout.
  static constexpr int32_t kRows = 3;
  Child<eng::Node> body_{this, "Container_tishi"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &FightLowTipsPanel::OnCloseBtn};
  Child<eng::Text> explanation_{body_, "Label_txtshuoming"};
  // The order matters: entry i of the recommendation list goes into rows_[i].
  View<FightLowTaskView> rows_[kRows] = {
      {body_, "Container_tishengneirong0"}, {body_, "Container_tishengneirong1"}, {body_, "Container_tishengneirong2"}};
  Child<KButton> confirm_{body_, "Button_zhidaole", &FightLowTipsPanel::OnClickConfirmBtn};
  Caption confirmLabel_{confirm_, "label", 33015};
  // Replaced by each SetData, and null after one that brought no such object.
  Ref<FunctionRecommendData> advice_;
};

}  // namespace ModuleMainUI
