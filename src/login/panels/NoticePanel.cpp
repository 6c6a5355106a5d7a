/*
 * Shows the notices of one group as a column of texts of different heights. The panel copies the
 * group keys once, looks up a group's notices by its key and fills the list; each item then cuts
 * the link out of its text and sets its own height, from which stackNotices places the column. A
 * link is written inside the notice between two marks and opened by a tap.
 */
#include "login/panels/NoticePanel.h"

#include "kernel/Method.h"
#include "login/basics.h"

namespace ModuleLogin {

DESCRIBE(NoticeInfoItem, NoticeTitleItem, NoticePanel)

static constexpr std::string_view kLinkStart = "$url$", kLinkEnd = "$/url$";

// From the first opening mark to the last closing one of the same line.
Text NoticeInfoItem::GetURL(const std::string& content) {
  // In "a $url$x$/url$ b" the marks are found at 2 and 8, so the link starts at 2 + 5 = 7 and is 8
  // - 2 - 5 = 1 character long: "x". The first line with a proper pair wins.
  SCRIPTED_STATIC(NoticeInfoItem, GetURL, content);
  for (const std::string& line : split(content, "\n")) {
    const size_t start = line.find(kLinkStart), end = line.rfind(kLinkEnd);
    // The last test keeps the unsigned length from wrapping. In "$url$/url$" the marks share a
    // dollar sign: the closing one is at 4, before the 5 where a link could start.
    if (start != line.npos && end != line.npos && end >= start + kLinkStart.size())
      return line.substr(start + kLinkStart.size(), end - start - kLinkStart.size());
  }
  return {};
}

std::string NoticeInfoItem::FilterURLString(const std::string& content) {
  SCRIPTED_STATIC(NoticeInfoItem, FilterURLString, content);
  const Text url = GetURL(content);
  // Cuts the marks along with the link. A different link on a later line stays in the text.
  return url ? replace(content, fmt("{0}{1}{2}", kLinkStart, *url, kLinkEnd), "") : content;
}

void NoticeInfoItem::Refresh() {
  SCRIPTED(Refresh);
  Visible(bool(record()));
  if (!record()) return;
  // Spacing and text both go into naturalHeight(), so they are set before it is read.
  text_->spacing(1.2f);
  text_->text(FilterURLString(record()->noticeContent));
  text_.node().rect()->setHeight(text_->naturalHeight());
  RecalculateSize();
}

void NoticeInfoItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  // Taken from the record, because the text on show has already lost its link.
  if (record()) login::openLink(GetURL(record()->noticeContent).str());
}

void NoticeTitleItem::Refresh() {
  SCRIPTED(Refresh);
  Visible(bool(record()));
  if (!record()) return;
  RefreshLab();
  UpdateImage(record()->typeTag);
}

void NoticeTitleItem::RefreshLab() {
  SCRIPTED(RefreshLab);
  tab_->SetLabel(record()->noticeType);
}

void NoticeTitleItem::UpdateImage(int32_t typeTag) {
  SCRIPTED(UpdateImage, typeTag);
  // A tag that is neither of the two hides both marks.
  hot_.show(typeTag == NoticeInfo::kHot);
  new_.show(typeTag == NoticeInfo::kNew);
}

// Y grows upwards, hence the minus. Heights of 100 and 60 put the items at 0 and -100 and make the
// content 160 high. Hidden items take no room.
void stackNotices(const KList& notices) {
  float bottom = 0;
  for (const NoticeInfoItem* item : notices.Items<NoticeInfoItem>()) {
    if (!item->active()) continue;
    item->node().rect()->at({float(notices.Padding().left), -bottom});
    bottom += item->node().rect()->height();
  }
  notices.node().rect()->setHeight(bottom);
}

void NoticePanel::OnCreate() {
  // Set before OnShow first fills the list, so that no filling uses the usual layout.
  notices_->updateItemListLayout = [list = Handle<KList>(&*notices_)] { stackNotices(*list); };
}

void NoticePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  RefreshLeftList();
  RefreshNoticeList(0);
  BasePanel::OnShow(data);
}

void NoticePanel::RefreshLeftList() {
  SCRIPTED(RefreshLeftList);
  // An opening that found no groups leaves this empty, so the next one tries again.
  if (!groups_.empty()) return;
  for (const auto& group : *LoginNoticeMgr::Instance()->data) {
    groups_.push_back(group.key);
    // Counts on a group having at least one notice.
    _leftNoticeInfoList.push_back((*group.value)[0]);
  }
}

void NoticePanel::RefreshNoticeList(int32_t index) {
  SCRIPTED(RefreshNoticeList, index);
  // An index out of range, or a group that is gone from the data, leaves the previous notices in
  // place.
  if (index >= 0 && index < std::ssize(groups_))
    if (const auto notices = LoginNoticeMgr::Instance()->data->entries.get(groups_[index]))
      _noticeDataList = notices->items;
  notices_->Fill<NoticeInfoItem>(_noticeDataList);
}

}  // namespace ModuleLogin
