/*
 * Shows one opened mail: title, lines of text and attachments. ShowMailContent fetches the mail by
 * id and stores it in _pbMail, which the other steps read, so it has to run before them. Each line
 * measures its own text, and stackLines, hooked into the list as its layout, then places the lines
 * by those heights.
 */
#include "features/social/mail/MailContentView.h"

#include "engine/system/application.h"
#include "features/social/MailDataManager.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(MailContentItem, MailContentView)

// ---- a line

void MailContentItem::Refresh() {
  SCRIPTED(Refresh);
  const MailLine line = readMailLine(inOwnLanguage(record()));
  _url = line.address;
  _txtContent->text(line.text);
  // Has to follow the new text, since the height is measured from it.
  RecalculateItemSize();
}

void MailContentItem::RecalculateItemSize() {
  SCRIPTED(RecalculateItemSize);
  eng::Rectangle& label = _txtContent.node().makeRect();
  // Pins the label to the top left corner, so that it grows downwards as its height changes.
  label.pivot({0, 1});
  label.anchors({0, 1}, {0, 1});
  label.at({0, 0});
  label.setHeight(_txtContent->naturalHeight());
  node().makeRect().setHeight(label.height());
}

void MailContentItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  if (!_url.empty()) eng::openUrl(_url);
}

// ---- the mail

void MailContentView::OnCreate() { _contentList->updateItemListLayout = bind(this, &MailContentView::stackLines); }

void MailContentView::ShowMailContent(uint64_t mailId) {
  SCRIPTED(ShowMailContent, mailId);
  const auto mail = ofPlayer<MailDataManager>()->GetMailById(mailId);
  if (!mail) return;
  // Compared before _pbMail is replaced. Showing the same mail again, for instance after its
  // attachments were taken, keeps the scroll position; another mail starts at the top.
  const bool isOther = !_pbMail || _pbMail->mail_dbid != mailId;
  _pbMail = mail;
  InitMailContent();
  if (isOther) window_->ResetContentPosition();
  UpdateAttachmentView();
}

void MailContentView::InitMailContent() {
  SCRIPTED(InitMailContent);
  ShowSystemMail();
}

void MailContentView::ShowSystemMail() {
  SCRIPTED(ShowSystemMail);
  _mailTitle->text(titleOf(*_pbMail));
  _contentList->Fill<MailContentItem>(linesOf(*_pbMail));
}

Ref<List<std::string>> MailContentView::ParseMailParam(const std::string& str) const {
  SCRIPTED(ParseMailParam, str);
  return make<List<std::string>>(split(str, ","));
}

// Lines are as high as their text.
void MailContentView::stackLines() {
  constexpr float kGap = 10;
  float height = 0;
  for (const auto& line : _contentList->ItemList()) {
    eng::Rectangle& rect = line->node().makeRect();
    rect.at({0, -height});
    height += rect.height() + kGap;
  }
  _contentList.node().makeRect().setHeight(height);
}

void MailContentView::UpdateAttachmentView() {
  SCRIPTED(UpdateAttachmentView);
  const auto& attached = _pbMail->mail_attachs;
  for (size_t i = 0; i < std::size(_contentItems); i++) {
    // Cells beyond the attachments are cleared, or they would still show those of the mail before.
    if (i < attached.size())
      _contentItems[i]->SetItem(int32_t(attached[i]->item_id), int64_t(attached[i]->item_cnt),
                                int32_t(attached[i]->is_bind));
    else
      _contentItems[i]->Clear();
  }
}

void MailContentView::InitAttachment() {
  SCRIPTED(InitAttachment);
  for (const auto& cell : _contentItems) cell->Clear();
}

}  // namespace ModuleSocial
