/*
 * Names the events of the mailbox: lists to refresh, mails to read, send or delete, and
 * attachments to draw. A request to read and its response carry a uint64_t, the toggle and the
 * season reminder a bool.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class MailEvents : public Object {
  HEADER_CLASS(MailEvents, Object);
  EVENT(REFRESH_MAIL_LIST, "MailEvents_Refresh_Mail_List");
  EVENT(ACTION_READ_MAIL, "MailEvents_Action_Read_Mail", uint64_t);
  // The string says Mails where the constant says MAIL, so a search for one doesn't find the
  // other.
  EVENT(ACTION_READ_MORE_MAIL, "MailEvents_Action_Read_More_Mails", uint64_t);
  UNTYPED_EVENT(DRAW_MAIL_ATTACHMENT, "MailEvents_Draw_Mail_Attachment");
  // Neither this nor the batch event says which mails are meant.
  EVENT(DELETE_MAIL, "MailEvents_Delete_Mail");
  EVENT(BATCH_DELETE_MAIL, "MailEvents_Batch_Delete_Mail");
  UNTYPED_EVENT(SEND_MAIL_SUCCESS, "MailEvents_Send_Mail_Success");
  UNTYPED_EVENT(MAIL_POINT_REFRESH, "MailEvents_MAIL_POINT_REFRESH");
  UNTYPED_EVENT(MAIL_RETURN_ATTACHMENT_INFO_VIEW, "MailEvents_Mail_Return_Attachment_Info__View");
  EVENT(MAIL_ON_TOGGLE_ALL_CHANGED, "MailEvents_Mail_OnToggleAllChanged", bool);
  EVENT(READING_REFUSED, "MailEvents_READING_REFUSED");
  EVENT(READ_MAIL_RESP, "MailEvents_READ_MAIL_RESP", uint64_t);
  EVENT(REFRESH_MAIN_UI_MAIL_MSG, "MailEvents_REFRESH_MAIN_UI_MAIL_MSG");
  EVENT(REMIND_MAIL_IN_SEASON, "MailEvents_REMIND_MAIL_IN_SEASON", bool);
};

}  // namespace Modules::Events

using Modules::Events::MailEvents;
