#pragma once
#include "events/Event.h"

namespace Modules::Events {

class MailEvents : public Object {
  CLASS(MailEvents, Object);
  UNTYPED_EVENT(REFRESH_MAIL_LIST, "MailEvents_Refresh_Mail_List");
  UNTYPED_EVENT(ACTION_READ_MAIL, "MailEvents_Action_Read_Mail");
  UNTYPED_EVENT(ACTION_READ_MORE_MAIL, "MailEvents_Action_Read_More_Mails");
  UNTYPED_EVENT(DRAW_MAIL_ATTACHMENT, "MailEvents_Draw_Mail_Attachment");
  UNTYPED_EVENT(DELETE_MAIL, "MailEvents_Delete_Mail");
  UNTYPED_EVENT(BATCH_DELETE_MAIL, "MailEvents_Batch_Delete_Mail");
  UNTYPED_EVENT(SEND_MAIL_SUCCESS, "MailEvents_Send_Mail_Success");
  UNTYPED_EVENT(MAIL_POINT_REFRESH, "MailEvents_MAIL_POINT_REFRESH");
  UNTYPED_EVENT(MAIL_RETURN_ATTACHMENT_INFO_VIEW, "MailEvents_Mail_Return_Attachment_Info__View");
  UNTYPED_EVENT(MAIL_ON_TOGGLE_ALL_CHANGED, "MailEvents_Mail_OnToggleAllChanged");
  UNTYPED_EVENT(READ_MAIL_RESP, "MailEvents_READ_MAIL_RESP");
  UNTYPED_EVENT(REFRESH_MAIN_UI_MAIL_MSG, "MailEvents_REFRESH_MAIN_UI_MAIL_MSG");
  UNTYPED_EVENT(REMIND_MAIL_IN_SEASON, "MailEvents_REMIND_MAIL_IN_SEASON");
};

}  // namespace Modules::Events

using Modules::Events::MailEvents;
