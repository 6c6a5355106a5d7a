#pragma once
#include "features/dungeon/CopyData.h"

namespace ModuleCopy {

// Did the server's last answer about entries concern this chapter type?
bool wasLastToldOf(int32_t chapterType);

// The dungeons of a chapter type that are listed at the player's level, open or not.
std::vector<Ref<SingleCopyData>> dungeonsOnOffer(int32_t chapterType);

int32_t levelNeededFor(const SingleCopyData& dungeon);  // 0: none
uint32_t starsOf(const SingleCopyData& dungeon);
constexpr uint32_t kAllStars = 3;

}  // namespace ModuleCopy
