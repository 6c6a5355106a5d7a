#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// What the panel that asks for a trade password is opened with.
class MarketPasswordData : public Object {
  CLASS(MarketPasswordData, Object);
  using Action = Callback<void(std::string)>;
  FIELD(0, std::string, content);
  FIELD(0, Action, action);
  MarketPasswordData() = default;
  MarketPasswordData(const Action& action, const std::string& content) : content(content), action(action) {}
};
