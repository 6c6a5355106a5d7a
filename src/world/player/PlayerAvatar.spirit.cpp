/*
 * Turns two attributes into the form that the player's model wears: superChange and commonChange
 * hold the latest values, and battleSpirit the form on show. ChangeAttr stores the value and
 * decides whether to announce it and whether to dress him; showSpiritForm then picks the form and
 * sets the dress.
 */
#include "world/player/PlayerAvatar.h"
#include "combat/skills/SpellData.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "tables/growth/warSpiritHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

void PlayerAvatar::ChangeAttr(int32_t attriID, float attriAddValue, bool allScene) {
  SCRIPTED(ChangeAttr, attriID, attriAddValue, allScene);
  constexpr int32_t kCommonChange = 357, kSuperChange = 358;
  if (!allScene && !GameSceneManager::GetInstance()->IsUseClientSkill()) return;
  if (attriID != kCommonChange && attriID != kSuperChange) return;
  const bool isSuper = attriID == kSuperChange;
  // The exchange stores the value and compares it with the old one, so a repeated value counts as
  // no change.
  const bool hasChanged = std::exchange(isSuper ? superChange : commonChange, attriAddValue) != attriAddValue;

  bool announces = isSuper && hasChanged, changesModel = hasChanged;
  if (!GameOfTheSeasonManager::IsInSeason()) {
    // Outside a season there is no common form: its attribute only dresses him again, once after each change of map.
    const bool dressesAgain = !isSuper && hasChanged && std::exchange(needChangeModleBit14, false);
    // Zeroed after the comparison above, so outside a season the next non-zero common value counts
    // as a change again.
    commonChange = 0;
    announces = announces || IsSwitchScene;
    changesModel = announces || dressesAgain;
  }
  if (announces && (superChange == 0 || superChange == 1))
    EventDispatcher::TriggerEvent(EntityEvents::SPIRIT_CHANGE_EVENT, int32_t(superChange));
  if (changesModel) showSpiritForm();
}

// The setter of the dress reads the two flags, and builds the model anew.
void PlayerAvatar::showSpiritForm() {
  // The super form goes before the common one: with superChange 1 and commonChange 1,
  // GetSuperFashionId decides.
  if (commonChange == 0 && superChange == 0) {
    isFromBattleSpiritChangeBack = true;
    battleSpirit = 0;
    cloth_dress_id(cloth_dress_id());
    isFromBattleSpiritChangeBack = false;
    return;
  }
  const int32_t spirit = ofPlayer<SpellData>()->spirit;
  const int32_t form = superChange == 1 ? GameData::war_spirit_helper::GetSuperFashionId(spirit)
                                        : GameData::war_spirit_helper::GetFashionId(spirit);
  // Setting the dress rebuilds the model, so a form already worn stops here.
  if (form == battleSpirit) return;
  isFromBattleSpiritChange = true;
  battleSpirit = form;
  cloth_dress_id(uint32_t(form));
  isFromBattleSpiritChange = false;
}
