#pragma once
#include "kernel/List.h"
#include "protocol/mail.h"

namespace Modules::Data {

// The player's mails. One waits until it is read and what hangs on it is collected; the red dots follow those that
// wait.
class MailDataManager : public Object {
  CLASS(MailDataManager, Object);
  using Mails = List<Ref<PbMail>>;
  OrderedSet<uint64_t> ReceivedNewMailsMsgSet;  // waiting mails that came since he last opened the panel

  static bool hasAttachments(const PbMail& mail) { return !mail.mail_attachs.empty(); }

  int32_t NewMailCount() const;                      // those that wait
  Ref<Map<uint64_t, Ref<PbMail>>> MailDict() const;  // by mail_dbid
  // how many the panel may list, and has to list
  int32_t MailsBoxLimit() const;
  int32_t MailsMaxCount() const;
  Ref<Mails> MailDataList() const;  // those, the newest first; the caller's own
  int32_t MaillCompareFunction(const Ref<PbMail>& first, const Ref<PbMail>& second) const;
  bool NoReadState(const Ref<PbMail>& mail) const;  // does it wait?
  Ref<PbMail> GetMailById(uint64_t mailId) const;   // none, after a complaint, when it is gone

  void InitMailList(const Ref<PbMailList>& mailList);
  void AddMail(const Ref<PbMail>& mail);
  void AddMailList(const Ref<PbMailList>& list);
  void ReadMail(const Ref<PbMail>& mail);  // only one that waits
  void ReadMail(uint64_t mailId);          // for scripts
  void DeleteMail(uint64_t mailId);
  void BatchDeleteMails(uint64_t mailId);
  void AddNewReceivedMsgSet(uint64_t dbid);
  void RemoveNewReceivedMsgSet(uint64_t dbid);

 private:
  void replace(uint64_t mailId, const Ref<PbMail>& mail);  // none: it is deleted
  Ref<Map<uint64_t, Ref<PbMail>>> _mailDict = make<Map<uint64_t, Ref<PbMail>>>();
  int32_t _newMail = 0;
};

}  // namespace Modules::Data

using Modules::Data::MailDataManager;
