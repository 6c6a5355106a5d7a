#pragma once
#include <functional>
#include <memory>

#include "engine/Sound.h"

// The clip that a player waits for. Only the newest request counts: an overtaken clip goes back to the pool at once,
// and one that arrives stays loaded. A clip that can't be had arrives as none.
class ClipRequest {
 public:
  using OnArrival = std::function<void(const Ref<eng::SoundClip>&)>;
  void ask(const std::string& path, OnArrival onArrival);
  void cancel() { wanted_.reset(); }
  bool pending() const { return bool(wanted_); }

 private:
  std::shared_ptr<OnArrival> wanted_;
};

// A new source on the node, which plays only when told to.
eng::Sound* addAudioSource(eng::Node& node);
