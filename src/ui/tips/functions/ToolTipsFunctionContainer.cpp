/*
 * Builds the button column of a tooltip from the group that belongs to the tip's Context, and
 * passes a press on to the function behind the button. `fill` makes the buttons or keeps them and
 * gives them the current tip; RecalculatePropertySize then asks the functions which buttons to
 * show, and places those. It needs `fill` to have run, as it reads the tip and the two lists,
 * which share their indexes.
 */
#include "ui/tips/functions/ToolTipsFunctionContainer.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace ModuleCommonUI {

DESCRIBE(ToolTipsFunctionButton, ToolTipsFunctionContainer)
OPEN_EVENT(ToolTipsFunctionButton, onClickFunctionButton);

void ToolTipsFunctionButton::SetData(const Ref<ItemToolTipsDataWrapper>& itemInfo) {
  SCRIPTED(SetData, itemInfo);
  _itemInfo = itemInfo;
}

void ToolTipsFunctionButton::SetButtonName(const std::string& name) {
  SCRIPTED(SetButtonName, name);
  button_->Label()->text(name);
}

void ToolTipsFunctionButton::ShowDot(bool visible) { dot_.show(visible); }

void ToolTipsFunctionButton::OnClick() {
  SCRIPTED(OnClick);
  for (int32_t panel :
       {PanelName::ItemToolTips, PanelName::EquipToolTips, PanelName::MythEquipToolTips, PanelName::SealToolTips,
        PanelName::SacredEquipToolTipsPanel, PanelName::DevilSoulEquipTips, PanelName::BattleSpiritEquipTips})
    if (PanelManager::Instance()->IsRegistered(panel)) ExtensionUtil::Close(panel);
  // Listeners run after the tooltips have been told to close, so they get the tip kept by SetData
  // and needn't ask a panel for it.
  onClickFunctionButton.Invoke(_itemInfo);
}

void ToolTipsFunctionContainer::OnCreate() { templates_.show(false); }

void ToolTipsFunctionContainer::fill() {
  // The groups are compared as references: the same list keeps its buttons, even when the item has
  // changed.
  if (const auto group = ToolTipsFunctionGroupManager::GetToolTipsFunctionGroup(_data->Context);
      group != _functionList) {
    RemoveEvent();
    _functionList = group;
    for (const auto& function : *group) addButton(function);
  }

  // Kept buttons need this as much as new ones, or a press would act on the item shown before.
  for (const auto& button : _buttonList) button->SetData(_data);
}

void ToolTipsFunctionContainer::addButton(const Ref<ToolTipsFunction>& function) {
  // The copy hangs under the container itself, because the templates' parent is hidden in
  // OnCreate.
  eng::Node* copy = eng::spawn(&(function->buttonType != 0 ? yellow_ : blue_).node(), &node());
  copy->name = fmt("Button_{0}", function->FunctionType);
  copy->localPos({});
  copy->active(true);
  ToolTipsFunctionButton* button = copy->add<ToolTipsFunctionButton>();
  button->SetButtonName(function->buttonName);
  button->onClickFunctionButton.AddListener(
      [function](Ref<ItemToolTipsDataWrapper> tip) { function->ClickHandler(tip); });
  _buttonList.push_back(button);
}

void ToolTipsFunctionContainer::RemoveEvent() {
  SCRIPTED(RemoveEvent);
  // The list is emptied before the walk, so it holds no handle to a destroyed button.
  for (const auto& button : std::exchange(_buttonList, {})) {
    button->Visible(false);
    eng::destroy(&button->node());
  }

  // With no group remembered, the next `fill` that finds one builds the buttons again.
  _functionList = nullptr;
}

void ToolTipsFunctionContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  float y = yellow_.node().localPos().y;
  // Runs from the last function to the first, so the last visible one gets the lowest place. A
  // hidden button takes no room: of three with the middle one hidden, the third stands at y and
  // the first at y + 75.
  for (size_t i = _buttonList.size(); i-- > 0;) {
    const Ref<ToolTipsFunction> function = (*_functionList)[i];
    const Handle<ToolTipsFunctionButton> button = _buttonList.at(i);
    button->Visible(function->ButtonVisible(_data));
    if (!button->Visible()) continue;
    button->node().localPos({button->node().localPos().x, y, 0});
    button->ShowDot(function->TipsVisible(_data));
    y += GAP;
  }

  RecalculateSize();
}

}  // namespace ModuleCommonUI
