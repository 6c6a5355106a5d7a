/*
 * Names the events of titles: their data, selection and equipment, and two queries, for marriage
 * progress and for alliance posts.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class TitleEvents : public Object {
  HEADER_CLASS(TitleEvents, Object);
  EVENT(InitTitleData, "TitleEvents_InitTitleData");
  EVENT(UpdateTitleData, "TitleEvents_UpdateTitleData", int32_t);
  EVENT(TITLE_SELECT_UPDATE, "TitleEvents_TITLE_SELECT_UPDATE", int32_t);
  EVENT(TITLE_CHECK_UPDATE, "TitleEvents_TITLE_CHECK_UPDATE", int32_t);
  EVENT(TITLE_EQUIP_CHANGED, "TitleEvents_TITLE_EQUIP_CHANGED", int32_t);
  // Takes a uint32_t where TITLE_EQUIP_CHANGED takes an int32_t. The signatures differ, so a
  // listener made for one doesn't fit the other.
  EVENT(TITLE_EQUIP_CHANGED2, "TitleEvents_TITLE_EQUIP_CHANGED2", uint32_t);
  EVENT(TITLE_CLEAR_UI_MODEL, "TitleEvents_TITLE_CLEAR_UI_MODEL", bool);
  EVENT(ACTION_TITLE_QUERY_MARRIAGE_PROGRESS, "TitleEvents_ACTION_TITLE_QUERY_MARRIAGE_PROGRESS");
  EVENT(ACTION_TITLE_QUERY_ALLIANCE_POST_TITLE, "TitleEvents_ACTION_TITLE_QUERY_ALLIANCE_POST_TITLE", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::TitleEvents;
