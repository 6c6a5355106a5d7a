#pragma once
#include <functional>
#include <string>

#include "kernel/Callback.h"

namespace eng {
class Node;
}  // namespace eng

namespace boot {

// What the game's main object asks of the parts that it starts, in the order of its calls. Each fills in its own when
// it is there; until then there is nothing to start.
struct Services {
  // TitleData and FunctionOpenTips: where their pictures are in the player's language.
  struct PicturePaths {
    std::string titles, icons;
    bool perLanguage;  // TitleData::PATH_FORMAT_WITH_LANGUAGE is the same as its PATH_FORMAT
  };
  std::function<void(const PicturePaths& paths)> picturePaths = [](auto&) {};

  // The world: DamageManager

  // Others: FilterWordsData, VoiceManager
  std::function<void()> readForbiddenWords = [] {}, listenToSpeech = [] {};
};
Services& services();

}  // namespace boot
