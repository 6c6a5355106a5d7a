/*
 * Names the events of CGEvent, all untyped: the first listener settles the argument types, and
 * firing with others throws while it stays registered.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class CGEvent : public Object {
  HEADER_CLASS(CGEvent, Object);
  UNTYPED_EVENT(HIDE_DIALOG, "CGEvent_HIDE_DIALOG");
  UNTYPED_EVENT(HIDE_SKIP, "CGEvent_SHOW_SKIP");
  UNTYPED_EVENT(HIDE_BLACK_EDGE, "CGEvent_HIDE_BLACK_EDGE");
  UNTYPED_EVENT(HIDE_BOSS_INTRODUCE, "CGEvent_HIDE_BOSS_INTRODUCE");
  UNTYPED_EVENT(SHOW_CG_SPEECH, "CGEvent_SHOW_CG_SPEECH");
};

}  // namespace Modules::Events

using Modules::Events::CGEvent;
