#pragma once
#include <deque>

#include "kernel/Callback.h"

// Steps of panels that wait for their frame: one of them runs in each.
class PanelCmdBuff {
 public:
  void AddCmd(int32_t panelName, Callback<void()> action) { cmds_.push_back({panelName, std::move(action)}); }
  void RemoveCmds(int32_t panelName) {
    std::erase_if(cmds_, [=](const PanelCmd& cmd) { return cmd.panelName == panelName; });
  }
  void Update() {
    if (cmds_.empty()) return;
    const PanelCmd oldest = std::move(cmds_.front());
    cmds_.pop_front();
    oldest.action();
  }

 private:
  struct PanelCmd {
    int32_t panelName;
    Callback<void()> action;
  };
  std::deque<PanelCmd> cmds_;
};
