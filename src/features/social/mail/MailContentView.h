#pragma once
#include "features/social/mail/MailAttatchmentItem.h"
#include "features/social/mail/mailTexts.h"

namespace ModuleSocial {

// A line of a mail. A tap on one with a link opens it in the browser.
class MailContentItem : public ItemOf<std::string> {
  CLASS(MailContentItem, KListItemBase);
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;
  void RecalculateItemSize();

 private:
  Child<eng::Text> _txtContent{this, "Label_txtneirong"};
  std::string _url;
};

// The opened mail: its title, its lines, and what hangs on it.
class MailContentView : public KContainer {
  CLASS(MailContentView, KContainer);
  void OnCreate() override;
  void ShowMailContent(uint64_t mailId);
  void InitMailContent();
  void ShowSystemMail();  // any mail
  void UpdateAttachmentView();
  void InitAttachment();
  Ref<List<std::string>> ParseMailParam(const std::string& str) const;

 private:
  void stackLines();

  Child<eng::Text> _mailTitle{this, "Label_txtzhuti"};
  Child<KScrollView> window_{this, "ScrollView_maildetail"};
  Child<KList> _contentList{window_, "mask/content", {.columns = 1}};
  View<MailAttatchmentItem> _contentItems[6]{{this, "Container_wupin0"}, {this, "Container_wupin1"},
                                             {this, "Container_wupin2"}, {this, "Container_wupin3"},
                                             {this, "Container_wupin4"}, {this, "Container_wupin5"}};
  Ref<PbMail> _pbMail;
};

}  // namespace ModuleSocial
