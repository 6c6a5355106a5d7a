#pragma once
#include "core/LuaTable.h"
#include "features/FeatureManager.h"
#include "protocol/mail.h"

namespace Modules::Mgr {

// Asks the server for mails, reads and deletes them, and keeps MailDataManager as it answers. To read a mail and to
// collect what hangs on it is one request. Views listen to MailEvents.
class MailManager : public FeatureManager, public Singleton<MailManager> {
  CLASS(MailManager, FeatureManager);
  SENDER(Rpc, "mail_action_req");
  CONSTANT(int32_t, PER_PAGE_MAIL_COUNT, 5);

  void RequestMailList(uint64_t avatar_dbid);
  void RequestGetAttachment(const Ref<PbMail>& mail);
  void RequestDeleleMail(const Ref<PbMail>& _pbMail);
  // Of several mails: the mail_index by the mail_dbid. Each is answered by itself.
  void RequestBatchGetAttachments(const Ref<LuaTable>& table);
  void RequestBatchDeleteMails(const Ref<LuaTable>& table);
  void RequestSeasonMailNotice();
  void onMailResp(uint32_t action_id, uint32_t errorId, const Bytes& byteArr);

 private:
  void onList(const Ref<PbMailList>& list);
  void onRead(const Ref<PbMail>& mail);
  void onReadOfMany(const Ref<PbMail>& mail);
  void onDeleted(const Ref<PbMail>& mail);
  void onDeletedOfMany(const Ref<PbMail>& mail);
  void onArrived(const Ref<PbMail>& mail);
  void onManyArrived(const Ref<PbMailList>& list);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MailManager;
