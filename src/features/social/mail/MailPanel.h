#pragma once
#include "features/social/mail/MailContentView.h"
#include "features/social/mail/MailListView.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"

namespace ModuleSocial {

// The mailbox: the list, the opened mail, and the buttons. These act on the ticked mails, or on the opened one while
// none is ticked.
class MailInboxView : public KContainer {
  CLASS(MailInboxView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshMailList();
  void InitView();
  void SetClickFirstMail();
  void OnSelectedIndexChanged(KList* list, int32_t index);
  void OnReadMail(uint64_t mail_dbid);
  void OnReadMoreMails(uint64_t mail_dbid);
  void OnToggleAllChanged(KToggle* toggle, bool flag);
  void OnGetAllItemsFromMails();
  void OnGetItemsFromMails();
  void GetItemsFromMails();
  void OnDeleteSelectedMails();
  void OnConfirmDelete();
  void OnRemindMailInSeason(bool isRemind);
  void OnCancel();  // for scripts

 private:
  void show(const Ref<PbMail>& mail);  // none: no mail is open
  void onArrived();
  bool isPressForAnother();
  void onRefused() { isRefused_ = true; }

  Child<eng::Node> _emptyContainer{this, "Container_wuyoujian"};
  Child<eng::Node> _filledContainer{this, "Container_youyoujian"};
  Child<KButton> _getAllBtn{_filledContainer, "Button_yijianlingqu", &MailInboxView::OnGetAllItemsFromMails};
  Caption getAllLabel_{_getAllBtn, "label", 50008};
  View<MailListView> _mailListView{_filledContainer, "Container_middleCenter"};
  View<MailContentView> _mailContentView{_filledContainer, "Container_neirong"};
  Child<KButton> _deleteBtn{_mailContentView, "Button_shanchu", &MailInboxView::OnDeleteSelectedMails};
  Caption deleteLabel_{_deleteBtn, "label", 50005};
  Child<KButton> _getBtn{_mailContentView, "Button_lingqu", &MailInboxView::OnGetItemsFromMails};
  Caption getLabel_{_getBtn, "label", 50006};
  Child<KToggle> _toggleAll{_mailContentView, "Toggle_quanxuan", &MailInboxView::OnToggleAllChanged};
  Caption allLabel_{_mailContentView, "Label_txtquanxuan", 50004};
  Child<eng::Node> _seasonMail{this, "Container_saijiyoujian", kOptional};
  Child<eng::Node> _ownServerMail{this, "Container_benfuyoujian", kOptional};
  Ref<PbMail> _currentShowMail;  // none: no mail is open
  bool isRefused_ = false;       // the server hasn't opened it: the next tap asks again
  double replacedAt_ = -1;       // when an arrival has put another mail in its place; both by lookingTimeD
  std::optional<double> deletePressedAt_;
};

class MailPanel : public BasePanel {
  CLASS(MailPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClickClose();

 private:
  View<PanelCloseButton> _closeBtn{this, "Container_top/Button_gunbi"};
  View<MailInboxView> _mailInboxView{this, "Container_Mail"};
};

}  // namespace ModuleSocial
