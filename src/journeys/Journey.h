#pragma once
#include <functional>

#include "kernel/Callback.h"
#include "script/ScriptTable.h"

// Plays a script of the content's folder "journeys" with the fingers and eyes of a player; journeys/lib/words.lua is
// the manual. Make it before the start scene: it goes on with every frame, by whatever clock the engine has.
class Journey : public Object {
  CLASS(Journey, Object);
  enum class State { Playing, Succeeded, Failed };
  using OnStage = std::function<void(const std::string& stage)>;  // those of the start, then the script's own

  explicit Journey(
      std::string name, OnStage onStage = [](auto&) {})
      : name_(std::move(name)), onStage_(std::move(onStage)) {}
  ~Journey() override;
  void made() override;

  State state() const { return state_; }
  const std::string& failure() const { return failure_; }  // with file and line
  // When it has succeeded: the name of the journey that is to be played by the next start of the client, or none.
  const std::string& sequel() const { return sequel_; }

 private:
  Ref<script::ScriptTable> makeHost();
  void reach(const std::string& stage);
  bool hasReached(const std::string& stage) const;
  void restartWith(const std::string& sequel) { sequel_ = sequel; }
  void step();

  const std::string name_;
  const OnStage onStage_;
  State state_ = State::Playing;
  std::string failure_, sequel_;
  std::vector<std::string> stages_;
  Ref<Callable> goOn_;
};
