#pragma once
#include "tables/system/functionTables.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleMainUI {

// The preview of a feature that is still closed, opened with its function row. The main interface closes it at a tap on
// anything but `con` and `btn`.
class FunctionTipsPanel : public BasePanel {
  CLASS(FunctionTipsPanel, BasePanel);
  STATIC_FIELD(Handle<eng::Node>, con);  // the content
  STATIC_FIELD(Handle<eng::Node>, btn);  // the close button

  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;

 private:
  void showLevel();

  Child<KButton> close_{this, "Container_gongnengyugao/Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  View<KDummyButton> content_{this, "Container_gongnengyugao/Container_content"};
  View<IconContainer> icon_{content_, "Container_icon"};
  Caption title_{content_, "Label_txttishi", 5004};
  Child<eng::Text> description_{content_, "Container_gongnnegmiaoshu/Label_txtgongnengmiaoshu"};
  Child<eng::Text> condition_{content_, "Container_kaiqitiaojian/Label_txtneirong"};
  Ref<GameData::function> row_;
};

}  // namespace ModuleMainUI
