#pragma once
#include "kernel/List.h"
#include "ui/kit/kit.h"

// The close button of a screen that spans several panels: it closes the panels of all its functions.
//   View<PanelCloseButton> close_{this, "Button_gunbi"};
//   close_->setFeature(FunctionIdEnum::Boss);
class PanelCloseButton : public KContainer {
  CLASS(PanelCloseButton, KContainer);
  using Action = Callback<void()>;
  FIELD(0, Action, callback);           // the next click runs it, and closes nothing
  void setFeature(int32_t functionId);  // all panels of its tabs, and of theirs
  // Rows of the table `function`, or tables of the scripts with a "panel".
  void SetFunctionList(const std::vector<Value>& functionList);
  void SetFunctionList(const Ref<AnyList>& functionList);
  void setPanels(const std::vector<int32_t>& panelIds);  // for a screen that was opened without a function
  void press();                                          // as a click does

 private:
  Child<KButton> button_{this, "", &PanelCloseButton::press};
  OrderedSet<int32_t> panels_;
};

void closeFeature(int32_t functionId);  // the same at once
