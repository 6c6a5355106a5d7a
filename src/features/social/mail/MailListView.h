#pragma once
#include "features/social/mail/MailAttatchmentItem.h"
#include "protocol/mail.h"

namespace ModuleSocial {

// The row of a mail. While the mail waits it shows what hangs on it. The mailbox has the mail as it is now; the row's
// own record may be older.
class MailListItem : public ItemOf<Ref<PbMail>> {
  CLASS(MailListItem, KListItemBase);
  CONSTANT(int32_t, PERMANENT, 0);
  CONSTANT(int32_t, MAX_CONDITION_NUM, 4);
  int32_t AttatchMaxCount() const;
  bool isToggleOn() const { return _toggle->on(); }
  void OnEnable() override;
  void Refresh() override;
  void InitItemData();
  void ResetMailItemIcon();
  void InitMailState();
  void ShowItemIcons();
  void ShowSelected(bool selected) override { _checkmark.show(selected); }
  void OnReadMailResp(uint64_t mail_dbid);

 private:
  void onTicked(bool isOn);

  Child<eng::Image> _checkmark{this, "Image_checkmark"};
  Child<eng::Text> _title{this, "Label_txtyoujianmingzi"};
  Child<eng::Text> _date{this, "Label_txtshijian"};
  Child<eng::Image> _readIcon{this, "Image_yiduicon"};
  Child<eng::Image> _unreadIcon{this, "Image_chakanicon"};
  Child<KToggle> _toggle{this, "Toggle_xuanze", &MailListItem::onTicked};
  Child<eng::Node> _attachContainer{this, "Container_wupin"};
  View<MailAttatchmentItem> _attachArr[MAX_CONDITION_NUM]{{_attachContainer, "Container_wupin0"},
                                                          {_attachContainer, "Container_wupin1"},
                                                          {_attachContainer, "Container_wupin2"},
                                                          {_attachContainer, "Container_wupin3"}};
  Ref<PbMail> _data;
};

// The mails. Ticks belong to the mails, not to the rows: whatever arrives or goes, the same ones stay ticked. Once
// something was done with them they serve until the list is next filled, so that what was emptied can be thrown away.
class MailListView : public KContainer {
  CLASS(MailListView, KContainer);
  KComponentEvent<KList*, int32_t> onSelectedIndexChanged;
  FIELD(0, int32_t, _seletedIndex, -1);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnSelectedMailChanged(KList* list, KListItemBase* item);
  void ShowMailList(int32_t curMailType);
  bool SetClickFirstMail();  // false: there is none
  void UpdateMailList(uint64_t mailId);
  std::vector<Ref<PbMail>> GetSelectedMails() const;
  void SelectItemById(uint64_t mailId);

  Ref<PbMail> mailAt(int32_t index) const;
  bool isTicked(uint64_t mailId) const { return ticked_.has(mailId); }
  void tick(uint64_t mailId, bool isOn);
  void tickAll(bool isOn);
  void ticksAreUsed() { used_ = ticked_; }

 private:
  Child<KScrollView> _scrollView{this, "ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1, .gapBelow = 5, .padding = {.right = 3, .left = 3}}};
  std::vector<Ref<PbMail>> listed_;
  OrderedSet<uint64_t> ticked_, used_;
};

}  // namespace ModuleSocial
