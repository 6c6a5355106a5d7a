#pragma once
#include "items/BaseItemData.h"

// What the classes of items share.
namespace itemRules {

// The fields of a row's descriptions.
inline constexpr int32_t kDescription = 1, kStory = 2;

ItemPrice priceOf(const Ref<IntIntDictionary>& cell);                        // a new map; empty without a cell
std::string textOrEmpty(int32_t languageId);                                 // empty for 0
int32_t textIdOf(const Ref<IntIntDictionary>& descriptions, int32_t field);  // 0 when there is none
std::string seasonalTextOrEmpty(int32_t languageId);
std::string seasonalName(int32_t itemId, const Ref<List<int32_t>>& texts);
int32_t lastValue(const IntIntDictionary& cell);  // 0 when it is empty

int64_t heldByPlayer(int32_t itemId);  // in his item bag

int64_t fightForceOf(const Ref<List<int32_t>>& attributes, const Ref<List<float>>& values);
int64_t fightForceOfEffect(int32_t effectId);

// Two items are counted in a unit that grows with the player's level: experience and gold.
bool growsWithLevel(int32_t itemId);
int64_t timesLevelUnit(int32_t itemId, int64_t count);

}  // namespace itemRules
