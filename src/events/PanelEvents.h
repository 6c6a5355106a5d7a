#pragma once
#include "events/Event.h"

namespace Modules::Events {

class PanelEvents : public Object {
  HEADER_CLASS(PanelEvents, Object);
  EVENT(SHOW_PANEL, "PanelEvents_SHOW_PANEL", int32_t);  // this and the next: requests from below the interface
  EVENT(CLOSE_PANEL, "PanelEvents_CLOSE_PANEL", int32_t);
  EVENT(ON_PANEL_DATA_RESP, "PanelEvents_ON_PANEL_DATA_RESP", int32_t);
  EVENT(PANEL_LAYER_RESET_POS, "PanelEvents_PANEL_LAYER_RESET_POS");
  EVENT(RETUEN_PANEL_CALLBACK, "PanelEvents_RETUEN_PANEL_CALLBACK", Callback<void()>);
};

}  // namespace Modules::Events

using Modules::Events::PanelEvents;
