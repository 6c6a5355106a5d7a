/*
 * Names the events of tasks: requests, responses and signals to the views. Only TASK_UPDATE
 * carries something; the others just say that something is to be done or has changed.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class TaskEvent : public Object {
  HEADER_CLASS(TaskEvent, Object);
  EVENT(MAINUI_TASK_VIEW_UPDATE, "TaskEvent_MAINUI_TASK_VIEW_UPDATE");  // another task is the current one
  EVENT(AUTO_FIX_TASK, "TaskEvent_AUTO_FIX_TASK");
  EVENT(ACTION_TASK_LIST_REQ, "TaskEvent_ACTION_TASK_LIST_REQ");
  EVENT(ACTION_TASK_COMPLISH_REQ, "TaskEvent_ACTION_TASK_COMPLISH_REQ");
  EVENT(ACTION_TASK_RECEIVE_REQ, "TaskEvent_ACTION_TASK_RECEIVE_REQ");
  // Doesn't say which task it is about; a listener that needs the id has to use TASK_UPDATE.
  EVENT(ACTION_TASK_UPDATE_RESP, "TaskEvent_ACTION_TASK_UPDATE_RESP");
  EVENT(ACTION_TASK_DELETE_RESP, "TaskEvent_ACTION_TASK_DELETE_RESP");
  EVENT(ACTION_TASK_EXTRA_REWARD_RESP, "TaskEvent_ACTION_TASK_EXTRA_REWARD_RESP");
  EVENT(TASK_UPDATE, "TaskEvent_TASK_UPDATE", int32_t);  // the task's id
  EVENT(SHOW_TASK_GUIDE, "TaskEvent_SHOW_TASK_GUIDE");
};

}  // namespace Modules::Events

using Modules::Events::TaskEvent;
