/*
 * Names the events of selecting and creating a role, from clicks and model rotation to a failed
 * creation and a timeout. Some strings differ from their constants in more than style, so look the
 * pairs up here.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SelectRoleEvents : public Object {
  HEADER_CLASS(SelectRoleEvents, Object);
  EVENT(CLICK_CREATED_ROLE_ITEM, "clickCreatedRoleItem", int32_t);
  EVENT(CLICK_NEW_ROLE_ITEM, "clickNewRoleItem", int32_t);
  EVENT(NEW_ROLE_PLAY_ACTION, "newRolePlayAction", int32_t);
  EVENT(NEW_MODEL_DRAG_ROTATION, "SelectRoleEvents_NEW_MODE_DRAG_ROTATION", bool);
  EVENT(S_CREATE_ROLE_FAIL, "createRoleFail", uint16_t);
  EVENT(C_SERVER_REQ_TIMEOUT, "serverReqTimeout");
  // The strings tell the two questions apart: this one is about a created role, the next about a
  // new one.
  EVENT(ASK_CREATE_ROLE, "askCreateCreatedRole");
  EVENT(ASK_NEW_ROLE, "askCreateNewRole");
  // The string ends in LIST where the constant ends in FUNCTION.
  EVENT(SHOW_SELECT_ROLE_FUNCTION, "SelectRoleEvents_SHOW_SELECT_ROLE_LIST", bool);
  EVENT(SHOW_CREATE_ROLE_FUNCTION, "SelectRoleEvents_SHOW_CREATE_ROLE_FUNCTION", bool);
  EVENT(RETURN_SELECT_SEVERS, "SelectRoleEvents_RETURN_SELECT_SEVERS");
  EVENT(SetRoleScene, "SelectRoleEvents_SetRoleScene");
  EVENT(RefreshRoleScene, "SelectRoleEvents_RefreshRoleScene");
  EVENT(RefreshRoleSceneCam, "SelectRoleEvents_RefreshRoleSceneCam", int32_t);
  EVENT(StopSceneCameAnim, "SelectRoleEvents_StopSceneCameAnim");
};

}  // namespace Modules::Events

using Modules::Events::SelectRoleEvents;
