#pragma once
#include "kernel/Type.h"

// The first minutes of a player: from the start to an account on a game server, calls that are answered, and a lost
// connection that takes no call with it. It prints each stage with its time, and plays by the client's own operations.
class Journey : public Object {
  CLASS(Journey, Object);
  // `isOnce`: quits at the end, or when a stage doesn't come.
  explicit Journey(bool isOnce) : isOnce_(isOnce) {}
  void made() override;
  bool succeeded() const;

 private:
  void reach(std::string_view stage);
  void watch();
  void onNamed(const std::string& name);
  void ask(int32_t first, int32_t last);
  void giveUp(const std::string& reason);

  const bool isOnce_;
  bool failed_ = false;
  size_t next_ = 0;       // of the stages
  double reachedAt_ = 0;  // s
  int32_t answers_ = 0;
  bool resumed_ = false;
};
