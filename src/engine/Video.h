#pragma once
#include "engine/Component.h"

namespace eng {

// Plays a movie file into a texture. The engine has no decoder, so every file is one that can't be played: the end is
// reported in the next frame that is not paused.
class Video : public Component {
  CLASS(Video, Component);
  FIELD(0, std::string, path);
  FIELD(0, int32_t, loopCount);
  FIELD(0, bool, paused);
  Callback<void(Video*)> finished;

  void stop();  // reports the end, too
  void update() override;
};

}  // namespace eng
