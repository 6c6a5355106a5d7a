/*
 * Sends the mail requests and turns the server's answers into changes of the player's
 * MailDataManager. Every answer enters through onMailResp, whose table picks a handler by action;
 * the handler updates the mailbox first and then raises a MailEvents event, so listeners that look
 * at the mailbox find the new state. Reading and deleting change nothing locally when they are
 * sent, but wait for the answer.
 */
#include "features/social/MailManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/MailEvents.h"
#include "features/functions/FunctionData.h"
#include "features/social/MailDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(MailManager)

static MailDataManager& mailbox() { return *ofPlayer<MailDataManager>(); }

// ---- requests

void MailManager::RequestMailList(uint64_t avatar_dbid) {
  SCRIPTED(RequestMailList, avatar_dbid);
  Rpc(ACTION_APPLY_MAILS_REQ, {});
}

void MailManager::RequestGetAttachment(const Ref<PbMail>& mail) {
  SCRIPTED(RequestGetAttachment, mail);
  Rpc(ACTION_READ_MAIL_REQ, {mail->mail_dbid, mail->mail_index});
}

// A letter is lost as money is: who taps on until his one is gone doesn't delete the next, which he hasn't seen.
void MailManager::RequestDeleleMail(const Ref<PbMail>& _pbMail) {
  SCRIPTED(RequestDeleleMail, _pbMail);
  Rpc(paid(ACTION_REMOVE_MAIL_REQ, Next::Differs), {_pbMail->mail_dbid, _pbMail->mail_index});
}

void MailManager::RequestBatchGetAttachments(const Ref<LuaTable>& table) {
  SCRIPTED(RequestBatchGetAttachments, table);
  Rpc(ACTION_READ_MORE_MAIL_REQ, {table});
}

void MailManager::RequestBatchDeleteMails(const Ref<LuaTable>& table) {
  SCRIPTED(RequestBatchDeleteMails, table);
  // Goes through paid() just as the single deletion does, and for the same reason.
  Rpc(paid(ACTION_REMOVE_MORE_MAIL_REQ, Next::Differs), {table});
}

void MailManager::RequestSeasonMailNotice() {
  SCRIPTED(RequestSeasonMailNotice);
  Rpc(ACTION_SEASON_NOTICE_REQ, {});
}

// ---- answers

ANSWER(OnMailResp, MailManager, onMailResp)
void MailManager::onMailResp(uint32_t action_id, uint32_t errorId, const Bytes& byteArr) {
  SCRIPTED(onMailResp, action_id, errorId, byteArr);
  constexpr int32_t kMailFunction = 6;
  // The handler's parameter must fit what the action carries: the applied-for list and
  // ACTION_ADDED_MAILS_REQ bring a PbMailList, the other five a single PbMail. The two ADDED
  // actions have no request here; they report mails that arrived.
  answer(action_id, errorId, byteArr,
         {{ACTION_APPLY_MAILS_REQ, &MailManager::onList},
          {ACTION_READ_MAIL_REQ, &MailManager::onRead},
          {ACTION_READ_MORE_MAIL_REQ, &MailManager::onReadOfMany},
          {ACTION_REMOVE_MAIL_REQ, &MailManager::onDeleted},
          {ACTION_REMOVE_MORE_MAIL_REQ, &MailManager::onDeletedOfMany},
          {ACTION_ADDED_MAIL_REQ, &MailManager::onArrived},
          {ACTION_ADDED_MAILS_REQ, &MailManager::onManyArrived}});
  const bool isReading = action_id == uint32_t(ACTION_READ_MAIL_REQ);
  // A refused reading gets an event of its own, while a refused batch reading raises none here.
  if (errorId != 0 && isReading) EventDispatcher::TriggerEvent(MailEvents::READING_REFUSED);
  // Stands after answer() so that the count includes what the handler has just changed. Reading
  // the last waiting mail brings it to 0 and turns the notice off.
  if (errorId == 0) ofPlayer<FunctionData>()->UpdateFunctionNotice(kMailFunction, mailbox().NewMailCount() > 0);
}

void MailManager::onList(const Ref<PbMailList>& list) {
  mailbox().InitMailList(list);
  EventDispatcher::TriggerEvent(MailEvents::REFRESH_MAIL_LIST);
}

void MailManager::onRead(const Ref<PbMail>& mail) {
  mailbox().ReadMail(mail);
  // Sent even if the mailbox ignored the answer because the mail no longer waited.
  EventDispatcher::TriggerEvent(MailEvents::ACTION_READ_MAIL, mail->mail_dbid);
}

void MailManager::onReadOfMany(const Ref<PbMail>& mail) {
  mailbox().ReadMail(mail);
  EventDispatcher::TriggerEvent(MailEvents::ACTION_READ_MORE_MAIL, mail->mail_dbid);
}

void MailManager::onDeleted(const Ref<PbMail>& mail) {
  mailbox().DeleteMail(mail->mail_dbid);
  EventDispatcher::TriggerEvent(MailEvents::DELETE_MAIL);
}

void MailManager::onDeletedOfMany(const Ref<PbMail>& mail) {
  mailbox().BatchDeleteMails(mail->mail_dbid);
  EventDispatcher::TriggerEvent(MailEvents::BATCH_DELETE_MAIL);
}

void MailManager::onArrived(const Ref<PbMail>& mail) {
  mailbox().AddMail(mail);
  EventDispatcher::TriggerEvent(MailEvents::REFRESH_MAIL_LIST);
}

void MailManager::onManyArrived(const Ref<PbMailList>& list) {
  // REFRESH_MAIL_LIST follows once for the whole batch, not once per mail.
  mailbox().AddMailList(list);
  EventDispatcher::TriggerEvent(MailEvents::REFRESH_MAIL_LIST);
}

}  // namespace Modules::Mgr
