/*
 * Names the events on the way from the login scene through the choice of a server and the creation
 * of a role into the hall, with those for a kick-out and a relogin. Many of the strings have no
 * class prefix and differ in style from their constants, so code that goes by the string must use
 * it exactly as written here.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class LoginEvents : public Object {
  HEADER_CLASS(LoginEvents, Object);
  EVENT(ON_ENTER_LOGIN_SCENE, "ON_ENTER_LOGIN_SCENE");
  EVENT(LOGIN_R_LOGIN, "LOGIN_R_LOGIN");
  EVENT(ON_XMLDATA_INITED, "ON_XMLDATA_INITED");
  EVENT(RANDOM_NAME_RESP, "randomNameResp", std::string);
  EVENT(ON_KICK_OUT, "OnKickOut");
  EVENT(SDK_LOGIN_OK, "LoginEvents_SDK_LOGIN_OK");
  EVENT(SERVER_CHANGE, "LoginEvents_SERVER_CHANGE", std::string);
  EVENT(C_SELECT_SERVER_RETURN, "c_select_server_return", int32_t);
  EVENT(C_CREATE_ROLE, "c_create_role", std::string, uint8_t, int32_t);
  EVENT(C_START_GAME_REQ, "c_start_game_req", uint64_t);
  EVENT(C_RELOGIN_REQ, "c_relogin_req");
  EVENT(RETURN_LOGIN, "returnLogin");
  EVENT(ENTER_GAME, "ENTER_GAME");
  // Raised with loose values while someone listens, it needs at least three: two throw an index
  // error, a fourth is ignored.
  EVENT(REFRESH_SERVER_LINE_INFO, "refreshServerLineInfo", uint32_t, uint32_t, uint32_t);
  EVENT(REFRESH_LOGIN_ACCOUNTNAME, "refreshLoginAccountName", std::string);
  UNTYPED_EVENT(C_SET_NOTICE_TITLE_AND_DATE, "setNoticeTitleAndDate");
  UNTYPED_EVENT(SHOW_PLATFORM_LOGIN, "showPlatformLogin");
  UNTYPED_EVENT(SHOW_PLATFORM_LOGIN_BAR, "showPlatformLoginBar");
  UNTYPED_EVENT(HIDE_PLATFORM_LOGIN_BAR, "hidePlatformLoginBar");
  UNTYPED_EVENT(SHOW_PLATFORM_LOGIN_TIPS, "showPlatformLoginTips");
  UNTYPED_EVENT(SHOW_PLATFORM_LOGIN_ACCOUNT, "showPlatformLoginAccount");
  EVENT(C_REFRESH_SERVER_LIST, "refreshServerList");
  EVENT(C_REFRESH_SPECIAL_SERVER_LIST, "refreshSpecialServerList");
  UNTYPED_EVENT(ON_CREATE_ACCOUNT, "ON_CREATE_ACCOUNT");
  // Not the event of the same constant in InputEvents, whose string has a prefix.
  EVENT(ON_ENTER_HALL, "ON_ENTER_HALL");
  EVENT(IOS_SDK_CHANGE_ACCOUNT, "IOS_SDK_CHANGE_ACCOUNT", std::string);
  UNTYPED_EVENT(SWITH_REGION_ID, "LoginEvents_SWITH_REGION_ID ");
};

}  // namespace Modules::Events

using Modules::Events::LoginEvents;
