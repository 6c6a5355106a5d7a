#pragma once
#include "kernel/Callback.h"
#include "kernel/Date.h"

// Runs something once, when the server's clock reaches a moment, and ends with its owner:
//   ServerAlarm end_;
//   end_.set(activity.EndTimeStamp(), bind(this, &X::onEnd));
class ServerAlarm {
 public:
  ServerAlarm() = default;
  ServerAlarm(const ServerAlarm&) = delete;
  ~ServerAlarm() { stop(); }
  // In place of what it waited for. A moment that has passed sets nothing, and neither does one that no session lasts
  // to see: a date far ahead means "never".
  void set(const Date& moment, Callback<void()> action);
  void stop();
  bool isSet() const { return timer_ != 0; }

 private:
  void lookAgainIn(Duration wait);
  Date moment_;
  Callback<void()> action_;
  uint32_t timer_ = 0;
};
