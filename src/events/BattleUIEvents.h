/*
 * Names the events for the display of a battle, such as life bars, skills and notices. Where types
 * follow the text, they are the values that senders and listeners have to agree on.
 */
#pragma once
#include "events/Event.h"

class SystemNoticeData;

namespace Modules::Events {

class BattleUIEvents : public Object {
  HEADER_CLASS(BattleUIEvents, Object);
  EVENT(CREATE_LIFE_BAR_FOR_ENTITY, "BattleUIEvents_CREATE_LIFE_BAR_FOR_ENTITY", uint32_t);
  UNTYPED_EVENT(CREATE_DAMAGE_NUMBER_FOR_ENTITY, "BattleUIEvents_CREATE_DAMAGE_NUMBER_FOR_ENTITY");
  UNTYPED_EVENT(REMOVE_LIFE_BAR_FOR_ENTITY, "BattleUIEvents_REMOVE_LIFE_BAR_FOR_ENTITY");
  EVENT(SKILL_COOL_DOWN, "BattleUIEvents_SKILL_COOL_DOWN", int32_t, float);
  // Tells a single float, without the whole number that SKILL_COOL_DOWN puts before it.
  EVENT(SLIDE_SKILL_COOL_DOWN, "BattleUIEvents_SLIDE_SKILL_COOL_DOWN", float);
  EVENT(SET_SKILL_ID, "BattleUIEvents_SET_SKILL_ID", int32_t, int32_t);
  EVENT(SET_SKILL_EP, "BattleUIEvents_SET_SKILL_EP", int32_t, float);
  UNTYPED_EVENT(ADD_SKILL, "BattleUIEvents_ADD_SKILL");
  UNTYPED_EVENT(SET_SKILL_BEFORE_NOTICE, "BattleUIEvents_SET_SKILL_BEFORE_NOTICE");
  // The text is written differently from the constant here, as in the two HIDE events ending in
  // INFOMATION, so searching for one doesn't find the other.
  EVENT(SHOW_INFOMATION, "BattleUIEvents_ShowInfomation", Ref<SystemNoticeData>);
  // Two numbers of one type, whose order the compiler can't check.
  EVENT(HIDE_SYSTEM_NOTICE_DISPLAY, "BattleUIEvents_HIDE_SYSTEM_NOTICE_DISPLAY", int32_t, int32_t);
  EVENT(HIDE_RIGHT_UP_INFOMATION, "BattleUIEvents_HideRightUpInfomation", int32_t);
  EVENT(HIDE_PROGRESSBAR_INFOMATION, "BattleUIEvents_HideProgressBarInfomation");
  UNTYPED_EVENT(BATTLE_PLAYER_ATTACKED, "BattleUIEvents_BATTLE_PLAYER_ATTACKED");
  UNTYPED_EVENT(SHOW_PORTAL_PANEL, "BattleUIEvents_SHOW_PORTAL_PANEL");
  UNTYPED_EVENT(RESET_DESIRE_VALUE, "BattleUIEvents_RESET_DESIRE_VALUE");
  EVENT(GM_CLOSE_HUD, "BattleUIEvents_GM_CLOSE_HUD", int32_t);
  EVENT(GM_CLOSE_DAMAGE, "BattleUIEvents_GM_CLOSE_DAMAGE", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::BattleUIEvents;
