/*
 * Keeps the player's mails in a map by mail_dbid, together with a count of those that still wait.
 * Mails that come in or go pass through replace(), which moves the count along with the map, so
 * the count never has to be worked out anew. A second set holds the ids of newly received mails
 * and drives the main screen's mail event. The panel's list is built afresh from the map on
 * request, sorted and cut to the limit.
 */
#include "features/social/MailDataManager.h"

#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "events/EventDispatcher.h"
#include "events/MailEvents.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/system/ParamCells.h"

namespace Modules::Data {

DESCRIBE(MailDataManager)

// ---- questions

int32_t MailDataManager::NewMailCount() const {
  GETTER(NewMailCount);
  return _newMail;
}

Ref<Map<uint64_t, Ref<PbMail>>> MailDataManager::MailDict() const {
  GETTER(MailDict);
  return _mailDict;
}

int32_t MailDataManager::MailsBoxLimit() const {
  GETTER(MailsBoxLimit);
  constexpr int32_t kShownMailsParam = 1001;
  return GameData::ParamCells::number(kShownMailsParam);
}

int32_t MailDataManager::MailsMaxCount() const {
  GETTER(MailsMaxCount);
  return std::min(int32_t(_mailDict->size()), MailsBoxLimit());
}

Ref<MailDataManager::Mails> MailDataManager::MailDataList() const {
  GETTER(MailDataList);
  const auto list = make<Mails>();
  for (const auto& [id, mail] : *_mailDict) list->items.push_back(mail);
  sortStable(list->items, [this](const auto& a, const auto& b) { return MaillCompareFunction(a, b); });
  // The cut comes after the sort, so the oldest mails fall off: of 120 mails with a limit of 100,
  // the 100 newest stay. The max() keeps a negative limit from turning into a huge size_t.
  list->items.resize(size_t(std::max(MailsMaxCount(), 0)));
  return list;
}

int32_t MailDataManager::MaillCompareFunction(const Ref<PbMail>& first, const Ref<PbMail>& second) const {
  SCRIPTED(MaillCompareFunction, first, second);
  if (first->mail_time != second->mail_time) return first->mail_time > second->mail_time ? -1 : 1;
  // With equal times the larger mail_dbid comes first, which gives a fixed order, since ids in the
  // map are unique.
  return first->mail_dbid > second->mail_dbid ? -1 : 1;
}

bool MailDataManager::NoReadState(const Ref<PbMail>& mail) const {
  SCRIPTED(NoReadState, mail);
  return mail->mail_state == public_config::MAIL_NOT_READ || mail->mail_state == public_config::MAIL_NOT_GET;
}

Ref<PbMail> MailDataManager::GetMailById(uint64_t mailId) const {
  SCRIPTED(GetMailById, mailId);
  const Ref<PbMail> mail = _mailDict->entries.get(mailId);
  if (!mail) LoggerHelper::Error(fmt("客户端不存在mailId ={0}的邮件", mailId));
  return mail;
}

// ---- what the server says

void MailDataManager::replace(uint64_t mailId, const Ref<PbMail>& mail) {
  const Ref<PbMail> old = _mailDict->entries.get(mailId);
  // Must run before the map changes, as it needs the old entry. A new waiting mail gives 1 - 0 =
  // +1, a waiting one replaced by a read one 0 - 1 = -1, and deleting a read one 0.
  _newMail += int32_t(mail && NoReadState(mail)) - int32_t(old && NoReadState(old));
  if (mail)
    _mailDict->entries.set(mailId, mail);
  else
    _mailDict->entries.remove(mailId);
}

void MailDataManager::InitMailList(const Ref<PbMailList>& mailList) {
  SCRIPTED(InitMailList, mailList);
  // Merges into the mails already held; an entry whose id is 0 is skipped.
  for (const auto& mail : mailList->mails)
    if (mail->mail_dbid != 0) AddMail(mail);
}

void MailDataManager::AddMail(const Ref<PbMail>& mail) {
  SCRIPTED(AddMail, mail);
  replace(mail->mail_dbid, mail);
  if (NoReadState(mail)) AddNewReceivedMsgSet(mail->mail_dbid);
}

void MailDataManager::AddMailList(const Ref<PbMailList>& list) {
  SCRIPTED(AddMailList, list);
  for (const auto& mail : list->mails) AddMail(mail);
}

void MailDataManager::ReadMail(const Ref<PbMail>& mail) {
  SCRIPTED(ReadMail, mail);
  const Ref<PbMail> old = _mailDict->entries.get(mail->mail_dbid);
  // A repeated answer, or one for a mail that is gone, stops here, so it can't bring a deleted
  // mail back.
  if (!old || !NoReadState(old)) return;
  replace(mail->mail_dbid, mail);
  RemoveNewReceivedMsgSet(mail->mail_dbid);
}

void MailDataManager::ReadMail(uint64_t mailId) {
  SCRIPTED(ReadMail, mailId);
  const Ref<PbMail> mail = _mailDict->entries.get(mailId);
  if (!mail || mail->mail_state != public_config::MAIL_NOT_READ) return;
  // Changes the stored mail itself instead of calling replace(), so the count has to be lowered by
  // hand.
  mail->mail_state = public_config::MAIL_HAS_GET;
  _newMail--;
}

void MailDataManager::DeleteMail(uint64_t mailId) {
  SCRIPTED(DeleteMail, mailId);
  if (!_mailDict->entries.has(mailId)) return;
  replace(mailId, nullptr);
  RemoveNewReceivedMsgSet(mailId);
}

void MailDataManager::BatchDeleteMails(uint64_t mailId) {
  SCRIPTED(BatchDeleteMails, mailId);
  DeleteMail(mailId);
}

// ---- what is new

void MailDataManager::AddNewReceivedMsgSet(uint64_t dbid) {
  SCRIPTED(AddNewReceivedMsgSet, dbid);
  ReceivedNewMailsMsgSet.add(dbid);
  EventDispatcher::TriggerEvent(MailEvents::REFRESH_MAIN_UI_MAIL_MSG);
}

void MailDataManager::RemoveNewReceivedMsgSet(uint64_t dbid) {
  SCRIPTED(RemoveNewReceivedMsgSet, dbid);
  ReceivedNewMailsMsgSet.remove(dbid);
  // Adding raises the event each time, removing only once the set is empty.
  if (ReceivedNewMailsMsgSet.empty()) EventDispatcher::TriggerEvent(MailEvents::REFRESH_MAIN_UI_MAIL_MSG);
}

}  // namespace Modules::Data
