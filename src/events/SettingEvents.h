/*
 * Names the events of the settings: one for their initialisation, without arguments, and two for
 * updates, each with an int32_t.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SettingEvents : public Object {
  HEADER_CLASS(SettingEvents, Object);
  EVENT(INIT_SETTINGS, "SettingEvents_INIT_SETTINGS");
  EVENT(UPDATE_SYSTEM_SETTING, "SettingEvents_UPDATE_SYSTEM_SETTING", int32_t);
  EVENT(UPDATE_RENDER_QUALITY_SETTING, "SettingEvents_UPDATE_RENDER_QUALITY_SETTING", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::SettingEvents;
