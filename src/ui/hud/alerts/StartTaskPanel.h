#pragma once
#include "ui/panels/BasePanel.h"

namespace ModuleMainUI {

// Greets a new character. Its one button sends him on his first task.
class StartTaskPanel : public BasePanel {
  CLASS(StartTaskPanel, BasePanel);
  void OnClickStartTaskBtn();

 private:
  Child<KButton> start_{this, "Container_kaiqirenwu/Button_kaishizhengcheng", &StartTaskPanel::OnClickStartTaskBtn};
};

}  // namespace ModuleMainUI
