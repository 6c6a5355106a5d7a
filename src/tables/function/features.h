#pragma once
#include "tables/function/Function.h"

// What the rules of functions ask of the rest of the game.
namespace GameData {

bool hasAttribute(int32_t attrId);                    // is this flag of the player 1?
bool hasPlayerData();                                 // has a character entered the world yet?
void storeNotice(int32_t functionId, bool isNotice);  // in the player's data, where the tabs look for their red dots

}  // namespace GameData
