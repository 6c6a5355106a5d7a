/*
 * Names the events of the player: death and revival, skills, kills and the numbers kept of them.
 * The events of a skill used, cast or broken off carry an int32_t; the two notices that a skill
 * can't be used carry nothing.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class PlayerEvents : public Object {
  HEADER_CLASS(PlayerEvents, Object);
  EVENT(ON_DEATH, "PlayerEvents_ON_DEATH");
  EVENT(ON_RELIVE, "PlayerEvents_ON_RELIVE");
  EVENT(ON_SKILL_BE_BREAKED, "PlayerEvents_ON_SKILL_BE_BREAKED", int32_t);
  EVENT(ON_KILLING_AVATAR, "PlayerEvents_ON_KILLING_AVATAR");
  EVENT(ON_USE_SKILL_NOT_ENOUGH_ENERGY_NOTICE, "PlayerEvents_ON_USE_SKILL_NOT_ENOUGH_ENERGY_NOTICE");
  EVENT(ON_USE_SKILL_IN_CD_NOTICE, "PlayerEvents_ON_USE_SKILL_IN_CD_NOTICE");
  // Carries a uint32_t, which ON_DEATH doesn't, so a listener that needs this value has to
  // register here.
  EVENT(ON_BE_KILLED, "PlayerEvents_ON_BE_KILLED", uint32_t);
  EVENT(ON_USE_SKILL, "PlayerEvents_ON_USE_SKILL", int32_t);
  EVENT(ON_ENTER_SPACE, "PlayerEvents_ON_ENTER_SPACE");
  EVENT(CAST_SKILL_SUCCESS, "PlayerEvents_CAST_SKILL_SUCCESS", int32_t);
  UNTYPED_EVENT(Set_Kill_Avatar_Num, "PlayerEvents_Set_Kill_Avatar_Num");
  UNTYPED_EVENT(Set_Kill_Monster_Num, "PlayerEvents_Set_Kill_Monster_Num");
  UNTYPED_EVENT(Set_Pick_DropItem_Num, "PlayerEvents_Set_Pick_DropItem_Num");
  // Unlike the numbers before it, this one is typed, so its listeners have to take an int32_t.
  EVENT(Set_Dead_Num, "PlayerEvents_Set_Dead_Num", int32_t);
  EVENT(GAME_STATE_CHANGE, "PlayerEvents_GAME_STATE_CHANGE");
  UNTYPED_EVENT(DontUseSpiritSpellOutSeason, "PlayerEvents_DontUseSpiritSpellOutSeason");
};

}  // namespace Modules::Events

using Modules::Events::PlayerEvents;
