#pragma once
#include "engine/assets/assets.h"
#include "engine/templates/wordLines.h"

namespace eng {

// Draws one line of a skin; Skin.h tells its words. What can't be understood throws.
Ref<Sprite> drawSprite(const std::string& name, std::span<const Word> words);

}  // namespace eng
