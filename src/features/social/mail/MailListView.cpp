/*
 * Lists the mails of one type and remembers which are ticked. ShowMailList picks the mails from
 * the mailbox into listed_ and fills the rows, which ask the list above them whether they are
 * ticked and report their toggles back to it. Ticks are kept by mail id in ticked_, while used_
 * marks those that end at the next fill. Selection is an index into listed_, announced through
 * onSelectedIndexChanged. Records are looked up again by id whenever they are handed out or drawn.
 */
#include "features/social/mail/MailListView.h"

#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "events/MailEvents.h"
#include "features/social/mail/mailTexts.h"
#include "features/social/MailDataManager.h"
#include "kernel/Method.h"
#include "tables/system/chatHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/kit/eventRows.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(MailListItem, MailListView)
OPEN_EVENT(MailListView, onSelectedIndexChanged);

// Gives the mailbox's current record for the mail's id, or the given one if the mailbox no longer
// has it. No mail gives none.
static Ref<PbMail> asItIsNow(const Ref<PbMail>& mail) {
  return mail ? ofPlayer<MailDataManager>()->MailDict()->entries.get(mail->mail_dbid, mail) : nullptr;
}

// ---- a row

int32_t MailListItem::AttatchMaxCount() const {
  GETTER(AttatchMaxCount);
  constexpr int32_t kAttachmentsOfRow = 1014;
  // Kept within the number of cells a row has, whatever the table says.
  return std::clamp(GameData::ParamCells::number(kAttachmentsOfRow), 0, MAX_CONDITION_NUM);
}

void MailListItem::OnEnable() {
  listen(MailEvents::MAIL_ON_TOGGLE_ALL_CHANGED, &MailListItem::Refresh);
  listen(MailEvents::READ_MAIL_RESP, &MailListItem::OnReadMailResp);
}

void MailListItem::Refresh() {
  SCRIPTED(Refresh);
  _data = asItIsNow(record());
  if (_data) InitItemData();
}

void MailListItem::InitItemData() {
  SCRIPTED(InitItemData);
  _title->text(titleOf(*_data));
  _date->text(TessikTimeUtil::ServerTimeStamp2UtcTime(_data->mail_time).format("yyyy-MM-dd"));
  const auto list = node().above<MailListView>();
  // The tick is read from the list, because a row may be filled with a different mail than before.
  _toggle->on(list && list->isTicked(_data->mail_dbid));
  ResetMailItemIcon();
  InitMailState();
}

void MailListItem::ResetMailItemIcon() {
  SCRIPTED(ResetMailItemIcon);
  // Everything is hidden first, as InitMailState then shows at most one of the three and hides
  // nothing left by an earlier state.
  _unreadIcon.show(false);
  _readIcon.show(false);
  _attachContainer.show(false);
}

void MailListItem::InitMailState() {
  SCRIPTED(InitMailState);
  // A mail that no longer waits gets the read icon only in the state MAIL_HAS_GET. One that waits
  // shows its attachments, or the unread icon if it has none.
  if (!ofPlayer<MailDataManager>()->NoReadState(_data))
    _readIcon.show(_data->mail_state == public_config::MAIL_HAS_GET);
  else if (_data->mail_attachs.empty())
    _unreadIcon.show(true);
  else
    ShowItemIcons();
}

void MailListItem::ShowItemIcons() {
  SCRIPTED(ShowItemIcons);
  const auto& attached = _data->mail_attachs;
  const size_t count = std::min(attached.size(), size_t(AttatchMaxCount()));
  _attachContainer.show(true);
  for (size_t i = 0; i < std::size(_attachArr); i++) {
    _attachArr[i].show(i < count);
    if (i >= count) continue;
    // Counts from the end, so the last attachment comes first. With six attached and a limit of 4,
    // the cells show the indices 5, 4, 3 and 2.
    const auto& item = attached[attached.size() - 1 - i];
    _attachArr[i]->SetItem(int32_t(item->item_id), int64_t(item->item_cnt), int32_t(item->is_bind));
  }
}

void MailListItem::OnReadMailResp(uint64_t mail_dbid) {
  SCRIPTED(OnReadMailResp, mail_dbid);
  // The event reaches every listening row, so each checks whether its own mail is meant.
  if (_data && _data->mail_dbid == mail_dbid) Refresh();
}

void MailListItem::onTicked(bool isOn) {
  if (const auto list = node().above<MailListView>(); list && _data) list->tick(_data->mail_dbid, isOn);
}

// ---- the list

void MailListView::OnCreate() { _list->onItemClicked.AddListener(bind(this, &MailListView::OnSelectedMailChanged)); }

void MailListView::OnEnable() { ticked_.clear(); }
void MailListView::OnDisable() { _seletedIndex = -1; }

void MailListView::OnSelectedMailChanged(KList* list, KListItemBase* item) {
  SCRIPTED(OnSelectedMailChanged, list, item);
  // Stored before the event goes out, so listeners already find the new index in _seletedIndex.
  _seletedIndex = item->Index;
  onSelectedIndexChanged.Invoke(list, _seletedIndex);
}

void MailListView::ShowMailList(int32_t curMailType) {
  SCRIPTED(ShowMailList, curMailType);
  listed_.clear();
  const auto mails = ofPlayer<MailDataManager>()->MailDataList();
  for (const auto& mail : *mails)
    if (GameData::sys_mail_helper::GetMailType(int32_t(mail->send_reason)) == curMailType) listed_.push_back(mail);
  // Both sets are emptied and the ticks rebuilt from the mails now listed. With 1, 2 and 3 ticked,
  // 2 used, and 1, 2 and 4 listed, only 1 stays ticked: 2 has served and 3 is not in this list.
  const OrderedSet<uint64_t> before = std::exchange(ticked_, {}), used = std::exchange(used_, {});
  for (const auto& mail : listed_)
    if (before.has(mail->mail_dbid) && !used.has(mail->mail_dbid)) ticked_.add(mail->mail_dbid);
  _list->FillLong<MailListItem>(listed_);
}

bool MailListView::SetClickFirstMail() {
  SCRIPTED(SetClickFirstMail);
  constexpr int32_t kFarDown = 5;
  if (listed_.empty()) {
    _seletedIndex = -1;
    return false;
  }
  // The former index is kept to decide on scrolling: coming from the sixth mail or further down,
  // the list jumps back to the top.
  const int32_t before = std::exchange(_seletedIndex, 0);
  _list->SelectedIndex(0);
  onSelectedIndexChanged.Invoke(_list.get(), 0);
  if (before >= kFarDown) _scrollView->JumpToSelectedIndex(0);
  return true;
}

void MailListView::UpdateMailList(uint64_t mailId) {
  SCRIPTED(UpdateMailList, mailId);
  // With no mail selected the rows are not told.
  if (_seletedIndex >= 0) EventDispatcher::TriggerEvent(MailEvents::READ_MAIL_RESP, mailId);
}

std::vector<Ref<PbMail>> MailListView::GetSelectedMails() const {
  SCRIPTED(GetSelectedMails);
  std::vector<Ref<PbMail>> selected;
  // The result follows the order of the list, not that in which the mails were ticked, and has the
  // current records.
  for (const auto& mail : listed_)
    if (isTicked(mail->mail_dbid)) selected.push_back(asItIsNow(mail));
  return selected;
}

void MailListView::SelectItemById(uint64_t mailId) {
  SCRIPTED(SelectItemById, mailId);
  // An id that is not listed leaves the former selection as it was.
  for (size_t i = 0; i < listed_.size(); i++)
    if (listed_[i]->mail_dbid == mailId) _seletedIndex = int32_t(i);
  _list->SelectedIndex(_seletedIndex);
}

Ref<PbMail> MailListView::mailAt(int32_t index) const {
  // Any index outside the list gives none, including the -1 that stands for no selection.
  return index >= 0 && index < int32_t(listed_.size()) ? asItIsNow(listed_[size_t(index)]) : nullptr;
}

void MailListView::tick(uint64_t mailId, bool isOn) {
  // A tick set by hand after the last use counts as a new one, so it survives the next fill.
  used_.remove(mailId);
  if (isOn)
    ticked_.add(mailId);
  else
    ticked_.remove(mailId);
}

void MailListView::tickAll(bool isOn) {
  // All ticks are changed before the event, because the rows read them from here when they
  // refresh.
  for (const auto& mail : listed_) tick(mail->mail_dbid, isOn);
  EventDispatcher::TriggerEvent(MailEvents::MAIL_ON_TOGGLE_ALL_CHANGED, isOn);
}

}  // namespace ModuleSocial
