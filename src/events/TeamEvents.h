/*
 * Names the events that tell of changes in the team, its captain and the lists of applications,
 * invitations and players. Except for PLAYER_LIST_CHANGE and SHOW_GIVE_CAPTAIN they carry nothing,
 * so their listeners have to read the team's state anew.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class TeamEvents : public Object {
  HEADER_CLASS(TeamEvents, Object);
  EVENT(TEAM_INFO_CHANGE, "TeamEvents_TEAM_INFO_CHANGE");
  EVENT(ON_APPLY_LIST_CHANGE, "TeamEvents_ON_APPLY_LIST_CHANGE");
  EVENT(ON_INVITE_LIST_CHANGE, "TeamEvents_ON_INVITE_LIST_CHANGE");
  EVENT(PLAYER_LIST_CHANGE, "TeamEvents_PLAYER_LIST_CHANGE", int32_t);  // the kind of candidates
  EVENT(ENTER_MISSION_CHANGE, "TeamEvents_ENTER_MISSION_CHANGE");
  EVENT(TEAM_STATE_CHNAGE, "TeamEvents_TEAM_STATE_CHNAGE");
  EVENT(SHOW_GIVE_CAPTAIN, "TeamEvents_SHOW_GIVE_CAPTAIN", uint64_t, int32_t);  // the member, and his row
  EVENT(ON_TEAM_CAPTAIN_CHANGE, "TeamEvents_ON_TEAM_CAPTAIN_CHANGE");
  EVENT(ON_TEAM_ID_CHANGE, "TeamEvents_ON_TEAM_ID_CHANGE");
};

}  // namespace Modules::Events

using Modules::Events::TeamEvents;
