#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SelectRoleEvents : public Object {
  CLASS(SelectRoleEvents, Object);
  UNTYPED_EVENT(CLICK_CREATED_ROLE_ITEM, "clickCreatedRoleItem");
  UNTYPED_EVENT(CLICK_NEW_ROLE_ITEM, "clickNewRoleItem");
  UNTYPED_EVENT(NEW_ROLE_PLAY_ACTION, "newRolePlayAction");
  UNTYPED_EVENT(NEW_MODEL_DRAG_ROTATION, "SelectRoleEvents_NEW_MODE_DRAG_ROTATION");
  UNTYPED_EVENT(S_CREATE_ROLE_FAIL, "createRoleFail");
  UNTYPED_EVENT(C_SERVER_REQ_TIMEOUT, "serverReqTimeout");
  UNTYPED_EVENT(ASK_CREATE_ROLE, "askCreateCreatedRole");
  UNTYPED_EVENT(ASK_NEW_ROLE, "askCreateNewRole");
  UNTYPED_EVENT(SHOW_SELECT_ROLE_FUNCTION, "SelectRoleEvents_SHOW_SELECT_ROLE_LIST");
  UNTYPED_EVENT(SHOW_CREATE_ROLE_FUNCTION, "SelectRoleEvents_SHOW_CREATE_ROLE_FUNCTION");
  EVENT(RETURN_SELECT_SEVERS, "SelectRoleEvents_RETURN_SELECT_SEVERS");
  UNTYPED_EVENT(SetRoleScene, "SelectRoleEvents_SetRoleScene");
  UNTYPED_EVENT(RefreshRoleScene, "SelectRoleEvents_RefreshRoleScene");
  UNTYPED_EVENT(RefreshRoleSceneCam, "SelectRoleEvents_RefreshRoleSceneCam");
  UNTYPED_EVENT(StopSceneCameAnim, "SelectRoleEvents_StopSceneCameAnim");
};

}  // namespace Modules::Events

using Modules::Events::SelectRoleEvents;
