/*
 * Names the events of the holylight vow. None of them states argument types, so a listener can't
 * learn here what comes with them. The strings of the two effect events start with
 * HolylightVowEvent_, the others with HolylightVowEvents_.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class HolylightVowEvent : public Object {
  HEADER_CLASS(HolylightVowEvent, Object);
  UNTYPED_EVENT(REFRESH_PANEL_INFO, "HolylightVowEvents_Refresh_Panel_Info");
  UNTYPED_EVENT(HOLYLIGHT_VOW, "HolylightVowEvents_Holylight_Vow_Success");
  UNTYPED_EVENT(HOLYLIGHT_VOW_EFFECT_START, "HolylightVowEvent_Holylight_Vow_Effect_Start");
  UNTYPED_EVENT(HOLYLIGHT_VOW_EFFECT_END, "HolylightVowEvent_Holylight_Vow_Effect_End");
};

}  // namespace Modules::Events

using Modules::Events::HolylightVowEvent;
