/*
 * Names camera events for the bus, where the compiler checks the argument types of listeners and
 * firers.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class CameraEvents : public Object {
  HEADER_CLASS(CameraEvents, Object);
  EVENT(HIDE_MAIN_CAMERA, "HIDE_MAIN_CAMERA");
  EVENT(SHOW_MAIN_CAMERA, "SHOW_MAIN_CAMERA");
  EVENT(CHANGE_DEFAULT_CAMERA_PARAMS, "CHANGE_DEFAULT_CAMERA_PARAMS");
  // Firing with 60.0f compiles; the double 60.0 or the integer 60 does not.
  EVENT(FIELD_OF_VIEW_CHANGE, "SceneEvents_FIELD_OF_VIEW_CHANGE", float);
};

}  // namespace Modules::Events

using Modules::Events::CameraEvents;
