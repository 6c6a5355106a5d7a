#pragma once
#include "engine/Component.h"

namespace eng {

class Toggle;

// Of its toggles at most one is on.
class ToggleGroup : public Component {
  CLASS(ToggleGroup, Component);
  FIELD(0, bool, keepOneOn, true);  // a click can't turn off the last one; code can

  virtual void add(Toggle* toggle);
  virtual void remove(Toggle* toggle);
  const std::vector<Handle<Toggle>>& members() const { return members_; }
  Toggle* chosen() const;  // the one that is on; none

 private:
  friend class Toggle;
  void turnedOn(Toggle& toggle, bool tell);
  std::vector<Handle<Toggle>> members_;
};

}  // namespace eng
