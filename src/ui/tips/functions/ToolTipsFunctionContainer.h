#pragma once
#include "engine/Node.h"
#include "ui/kit/kit.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/functions/ToolTipsFunction.h"
#include "ui/tips/toolTipsData.h"

namespace ModuleCommonUI {

// On the button of one function. A press closes all tooltips first.
class ToolTipsFunctionButton : public KContainer {
  CLASS(ToolTipsFunctionButton, KContainer);
  KComponentEvent<Ref<ItemToolTipsDataWrapper>> onClickFunctionButton;
  void SetData(const Ref<ItemToolTipsDataWrapper>& itemInfo);
  void SetButtonName(const std::string& name);
  void ShowDot(bool visible);
  void OnClick();

 private:
  Child<KButton> button_{this, "", &ToolTipsFunctionButton::OnClick};
  Child<eng::Node> dot_{this, "sharedtishi", kOptional};
  Ref<ItemToolTipsDataWrapper> _itemInfo;
};

// The buttons of a tooltip, packed from the place of the yellow template upward. They are made anew only for another
// group.
class ToolTipsFunctionContainer : public BasePropertyContainer {
  CLASS(ToolTipsFunctionContainer, BasePropertyContainer);
  CONSTANT(float, GAP, 75);
  void OnCreate() override;
  void fill() override;
  void RemoveEvent();
  void RecalculatePropertySize() override;

 private:
  void addButton(const Ref<ToolTipsFunction>& function);
  Child<eng::Node> templates_{this, "Container_template"};
  Child<KButton> blue_{templates_, "Button_blue"};
  Child<KButton> yellow_{templates_, "Button_yellow"};
  ToolTipsFunctionManager::Group _functionList;
  std::vector<Handle<ToolTipsFunctionButton>> _buttonList;
};

}  // namespace ModuleCommonUI
