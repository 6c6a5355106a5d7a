#pragma once
#include <functional>

#include "kernel/Callback.h"

namespace net {

// What the network asks of the parts that stand on it. Each fills in its own when it starts.
struct Services {
  // SystemAlert: one box at a time, in front of everything and without a way around its buttons.
  struct Box {
    std::string title, content;
    Callback<void()> confirm;
    std::string confirmLabel;  // empty: the usual one
    Callback<void()> cancel;   // none: there is no such button
    std::string cancelLabel;
    int32_t countdown = 0;  // seconds that it counts down beside the buttons
  };
  std::function<void(const Box& box)> showBox = [](auto&) {};
  std::function<void()> closeBox = [] {};

  // PlatformSdkMgr
  std::function<void()> restartGame = [] {};
  std::function<std::vector<std::string>()> deviceInfo = [] { return std::vector<std::string>(); };

  // LoginInfo
  std::function<std::string()> platformName = [] { return ""; }, platformUid = [] { return ""; };

  // PlayerAvatar, ChargeManager and PlayerTimerManager
  std::function<bool()> hasPlayer = [] { return false; };
  std::function<void()> checkChargeInfo = [] {}, refreshLocalTimeStamp = [] {};
};
Services& services();

}  // namespace net
