#pragma once
#include "kernel/Type.h"

// Follows a player's first minutes, which the scripts play (practice/scripts/journey.lua), and prints each stage with
// its time.
class Journey : public Object {
  CLASS(Journey, Object);
  // `isOnce`: the client quits at the end, or when a stage doesn't come.
  explicit Journey(bool isOnce) : isOnce_(isOnce) {}
  void made() override;
  bool succeeded() const;

 private:
  void reach(std::string_view stage);
  void listen();
  void watch();
  void giveUp(const std::string& reason);

  const bool isOnce_;
  bool failed_ = false;
  size_t next_ = 0;       // of the stages
  double reachedAt_ = 0;  // s
};
