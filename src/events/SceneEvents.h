/*
 * Names the events of entering, loading and leaving a scene, and some for panels, client robots
 * and the rank view. Only the first three carry something, an int32_t.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SceneEvents : public Object {
  HEADER_CLASS(SceneEvents, Object);
  EVENT(ENTER_SCENE, "SceneEvents_ENTER_SCENE", int32_t);
  EVENT(LEAVE_SCENE, "SceneEvents_LEAVE_SCENE", int32_t);
  // The string says ENTER_MAP, so code that goes by the string must use that.
  EVENT(ON_LOAD_SCENE_FINISH, "SceneEvents_ENTER_MAP", int32_t);
  EVENT(SCENE_LOADED, "SceneEvents_SCENE_LOADED");
  EVENT(CLOSE_ALL_PANEL, "SceneEvents_CLOSE_ALL_PANEL");
  UNTYPED_EVENT(START_CREATE_CLIENT_ROBOT, "SceneEvents_START_CREATE_CLIENT_ROBOT");
  UNTYPED_EVENT(UPDATE_CLIENT_ROBOT_INFO, "SceneEvents_UPDATE_CLIENT_ROBOT_INFO");
  UNTYPED_EVENT(UPDATE_RANK_VIEW, "SceneEvents_UPDATE_RANK_VIEW");
};

}  // namespace Modules::Events

using Modules::Events::SceneEvents;
