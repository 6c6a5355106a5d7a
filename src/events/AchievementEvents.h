/*
 * Names the events around achievements, each with a text of its own and some with the types of the
 * values they tell. The using line at the end lets other code write the class without its
 * namespace.
 */
#pragma once
#include "events/Event.h"
#include "kernel/List.h"
#include "kernel/Set.h"

namespace Modules::Events {

class AchievementEvents : public Object {
  HEADER_CLASS(AchievementEvents, Object);
  UNTYPED_EVENT(ACHIEVE_SHOW_PREVIEW, "AchievementEvents_ACHIEVE_SHOW_PREVIEW");
  EVENT(ACHIEVE_SHOW_ACHIEVEMENT, "AchievementEvents_ACHIEVE_SHOW_ACHIEVEMENT", int32_t);
  // The text is partly in small letters, so it can't be worked out from the constant.
  UNTYPED_EVENT(REFRESH_ACHIEVEMENT_LIST, "AchievementEvents_Refresh_Achievement_list");
  EVENT(ACHIEVEMENT_UPDATE, "AchievementEvents_ACHIEVEMENT_UPDATE", Ref<List<int32_t>>);
  UNTYPED_EVENT(ACHIEVEMENT_ITEM_UPDATE, "AchievementEvents_ACHIEVEMENT_ITEM_UPDATE");
  EVENT(ACHIEVEMENT_PREVIEW_UPDATE, "AchievementEvents_ACHIEVEMENT_PREVIEW_UPDATE");
  EVENT(ACHIEVEMENT_PREVIEW_ITEM_UPDATE, "AchievementEvents_ACHIEVEMENT_PREVIEW_ITEM_UPDATE", Ref<Set<int32_t>>);
  // Both values have the same type, so the compiler won't notice if a sender or listener swaps
  // them.
  EVENT(ACHIEVEMENT_SELECT_CHANGED, "AchievementEvents_ACHIEVEMENT_SELECT_CHANGED", int32_t, int32_t);
  EVENT(ACHIEVEMENT_REFRESH_TIP, "AchievementEvents_ACHIEVEMENT_REFRESH_TIP");
  EVENT(ACHIEVEMENT_REFRESH_PREVIEW_TIP, "AchievementEvents_ACHIEVEMENT_REFRESH_PREVIEW_TIP");
  UNTYPED_EVENT(ACHIEVEMENT_SHOW_SECOND_VIEW, "AchievementEvents_ACHIEVEMENT_SHOW_SECOND_VIEW");
  UNTYPED_EVENT(ACHIEVEMENT_SHOW_ITEM, "AchievementEvents_ACHIEVEMENT_SHOW_ITEM");
};

}  // namespace Modules::Events

using Modules::Events::AchievementEvents;
