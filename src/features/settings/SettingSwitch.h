#pragma once
#include "kernel/format.h"
#include "ui/kit/kit.h"

namespace ModuleSetting {

// A check box with its caption. Those of one group are numbered from 0.
class SettingSwitch {
 public:
  template<class Reaction> SettingSwitch(ChildOrigin group, int32_t number, int32_t languageId, Reaction onTapped)
      : toggle_(group, fmt("Container_pingbi{0}/Toggle_pingbi", number), onTapped),
        caption_(group, fmt("Container_pingbi{0}/Label_txtpingbitaren", number), languageId) {}

  void on(bool isOn) { toggle_->on(isOn); }  // counts as no tap

 private:
  Child<KToggle> toggle_;
  Caption caption_;
};

// For a stored value that may have no toggle: then none is on.
inline void selectOrNone(KToggleGroup& group, int64_t index) {
  if (index >= 0 && index < int64_t(group.GetToggleList().size()))
    group.SelectIndex(int32_t(index));
  else
    group.SelectNull();
}

}  // namespace ModuleSetting
