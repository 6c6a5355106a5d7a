#pragma once
#include "engine/assets/assets.h"

namespace eng {

// What another player recorded. Its bytes may say anything, so it is decoded while it plays, and ends after a minute.
class Speech : public SoundClip {
  CLASS(Speech, SoundClip);
  static Ref<Speech> decode(std::string_view bytes);  // plain WAV or MP3; none for anything else
};

}  // namespace eng
