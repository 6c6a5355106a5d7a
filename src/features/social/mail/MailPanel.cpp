/*
 * Connects the list of mails, the open mail and the buttons with the mail data and the server.
 * Mail events refill the list or redraw one entry; a selection in the list opens a mail and, while
 * it is unread, asks the server for it. The buttons act on mailbox data at the moment of the press
 * and send requests through MailManager, whose results are shown here when an event comes in.
 * _currentShowMail is the state that these paths share: it changes in show(), and a refill of the
 * list sets it again by way of the first mail.
 */
#include "features/social/mail/MailPanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "engine/time.h"
#include "engine/ui/Presses.h"
#include "events/MailEvents.h"
#include "features/social/MailDataManager.h"
#include "features/social/MailManager.h"
#include "kernel/Method.h"
#include "tables/system/system_info_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(MailInboxView, MailPanel)

static MailDataManager& mailbox() { return *ofPlayer<MailDataManager>(); }

// Of the mails that pass the test: their second number by the first.
template<class Test> static Ref<LuaTable> numbersOf(const std::vector<Ref<PbMail>>& mails, Test test) {
  const auto numbers = make<LuaTable>();
  for (const auto& mail : mails)
    if (test(mail)) numbers->Add(mail->mail_dbid, mail->mail_index);
  return numbers;
}
static bool waits(const Ref<PbMail>& mail) { return mailbox().NoReadState(mail); }

// ---- showing

void MailInboxView::OnCreate() {
  _mailListView->onSelectedIndexChanged.AddListener(bind(this, &MailInboxView::OnSelectedIndexChanged));
  // The time is taken when the pointer goes down, as the click comes later and a mail may arrive
  // in between.
  _deleteBtn->onPointerDown.AddListener(
      [this](KButton*, eng::PointerEvent*) { deletePressedAt_ = eng::lookingTimeD(); });
}

void MailInboxView::OnEnable() {
  listen(MailEvents::ACTION_READ_MAIL, &MailInboxView::OnReadMail);
  listen(MailEvents::ACTION_READ_MORE_MAIL, &MailInboxView::OnReadMoreMails);
  listen(MailEvents::DELETE_MAIL, &MailInboxView::RefreshMailList);
  listen(MailEvents::BATCH_DELETE_MAIL, &MailInboxView::RefreshMailList);
  listen(MailEvents::REFRESH_MAIL_LIST, &MailInboxView::onArrived);
  listen(MailEvents::REMIND_MAIL_IN_SEASON, &MailInboxView::OnRemindMailInSeason);
  listen(MailEvents::READING_REFUSED, &MailInboxView::onRefused);
  // The listeners are set before these two calls, so an event that either of them raises at once
  // already finds them.
  RefreshMailList();
  MailManager::Instance()->RequestSeasonMailNotice();
}

// The order counts: the first mail can be selected only once the list is filled. Each refresh,
// also the one after a deletion, therefore ends at the first mail and not at the one that was
// open.
void MailInboxView::RefreshMailList() {
  SCRIPTED(RefreshMailList);
  constexpr int32_t kListedType = 0;
  InitView();
  _mailListView->ShowMailList(kListedType);
  SetClickFirstMail();
}

// The newest mail opens by itself, in place of the one that he reads.
void MailInboxView::onArrived() {
  // Kept before the refresh, which sets _currentShowMail anew. The ids are compared below, not the
  // references, so a mail that was loaded again as another object counts as still open. With mail
  // 7 open and mail 9 now first, 7 differs from 9 and the time is noted.
  const Ref<PbMail> before = _currentShowMail;
  RefreshMailList();
  const bool isStillOpen = before && _currentShowMail && before->mail_dbid == _currentShowMail->mail_dbid;
  if (!isStillOpen) replacedAt_ = eng::lookingTimeD();
}

void MailInboxView::InitView() {
  SCRIPTED(InitView);
  const bool hasMails = mailbox().MailDataList()->size() > 0;
  _toggleAll->on(false);
  _emptyContainer.show(!hasMails);
  _filledContainer.show(hasMails);
}

void MailInboxView::SetClickFirstMail() {
  SCRIPTED(SetClickFirstMail);
  // When the list reports that it has selected nothing, the open mail is closed, so that the
  // buttons have no old mail to act on.
  if (!_mailListView->SetClickFirstMail()) show(nullptr);
}

// The one place that changes _currentShowMail, so that the field and the visible content go
// together.
void MailInboxView::show(const Ref<PbMail>& mail) {
  _currentShowMail = mail;
  _mailContentView.show(bool(mail));
  if (mail) _mailContentView->ShowMailContent(mail->mail_dbid);
}

void MailInboxView::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  const Ref<PbMail> mail = _mailListView->mailAt(index);
  // When the list was only filled anew, a second request would empty the mail.
  const bool isAskedFor = mail == _currentShowMail && !isRefused_;
  // isAskedFor is worked out before this, because show() overwrites the mail that it compares
  // with.
  show(mail);
  // One refusal allows one more request. After a refused mail is tapped again, the flag is down
  // and a mere refill of the list doesn't ask a third time.
  isRefused_ = false;
  if (mail && !isAskedFor && mail->mail_state == public_config::MAIL_NOT_READ)
    MailManager::Instance()->RequestGetAttachment(mail);
}

void MailInboxView::OnReadMail(uint64_t mail_dbid) {
  SCRIPTED(OnReadMail, mail_dbid);
  _mailListView->UpdateMailList(mail_dbid);
  // The mail is looked up anew, so the content shows its state after the reading. A mail that
  // isn't open only gets its entry in the list redrawn.
  if (_currentShowMail && _currentShowMail->mail_dbid == mail_dbid) show(mailbox().GetMailById(mail_dbid));
}

void MailInboxView::OnReadMoreMails(uint64_t mail_dbid) {
  SCRIPTED(OnReadMoreMails, mail_dbid);
  OnReadMail(mail_dbid);
}

void MailInboxView::OnToggleAllChanged(KToggle* toggle, bool flag) {
  SCRIPTED(OnToggleAllChanged, toggle, flag);
  _mailListView->tickAll(flag);
}

// ---- collecting

void MailInboxView::OnGetAllItemsFromMails() {
  SCRIPTED(OnGetAllItemsFromMails);
  // Ticks play no part here: each mail in the box that passes waits() is sent.
  MailManager::Instance()->RequestBatchGetAttachments(numbersOf(mailbox().MailDataList()->items, waits));
}

void MailInboxView::OnGetItemsFromMails() {
  SCRIPTED(OnGetItemsFromMails);
  GetItemsFromMails();
}

void MailInboxView::GetItemsFromMails() {
  SCRIPTED(GetItemsFromMails);
  // Read before ticksAreUsed() gives the ticks up. Ticked mails take precedence: with three ticked
  // and one of them waiting, just that one is requested, and the open mail is left alone even if
  // it waits.
  const auto ticked = _mailListView->GetSelectedMails();
  _mailListView->ticksAreUsed();
  if (!ticked.empty()) return MailManager::Instance()->RequestBatchGetAttachments(numbersOf(ticked, waits));
  if (_currentShowMail && waits(_currentShowMail)) MailManager::Instance()->RequestGetAttachment(_currentShowMail);
}

// ---- deleting; never what still has something attached

static void sayWhatStays() {
  constexpr int32_t kHasAttachments = 31003;
  ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips,
                                       GameData::system_info_helper::GetContent(kHasAttachments), 0);
}

void MailInboxView::OnDeleteSelectedMails() {
  // No question is put to the player in between; the deletion goes ahead at once.
  SCRIPTED(OnDeleteSelectedMails);
  OnConfirmDelete();
}

// Has he pressed "Delete" before he can have seen that another mail lies open? Code deletes without a press.
bool MailInboxView::isPressForAnother() {
  // Taking the time out makes a press count for one deletion only, so a later call from code isn't
  // judged by an old press. If the mail was replaced at 10.0 and kToRead were 0.5, presses at 9.9
  // and 10.3 would be for the other mail, one at 10.6 for the new one.
  const auto pressedAt = std::exchange(deletePressedAt_, std::nullopt);
  return pressedAt && *pressedAt < replacedAt_ + eng::Presses::kToRead;
}

void MailInboxView::OnConfirmDelete() {
  SCRIPTED(OnConfirmDelete);
  const auto isEmpty = [](const Ref<PbMail>& mail) { return mail->mail_attachs.empty(); };
  const auto ticked = _mailListView->GetSelectedMails();
  // Asked before the branches, so that the press is used up even when ticked mails are deleted.
  // Its result matters just for the open mail, since an arrival doesn't change which mails were
  // ticked.
  const bool isForAnother = isPressForAnother();
  _mailListView->ticksAreUsed();
  if (!ticked.empty()) {
    // A mixed choice is split: of five ticked mails, two with attachments, three are requested for
    // deletion and the tip explains the two that remain.
    if (!std::ranges::all_of(ticked, isEmpty)) sayWhatStays();
    return MailManager::Instance()->RequestBatchDeleteMails(numbersOf(ticked, isEmpty));
  }
  if (!_currentShowMail || isForAnother) return;
  if (!isEmpty(_currentShowMail)) return sayWhatStays();
  MailManager::Instance()->RequestDeleleMail(_currentShowMail);
}

// ---- mails of the player's other character

void MailInboxView::OnRemindMailInSeason(bool isRemind) {
  SCRIPTED(OnRemindMailInSeason, isRemind);
  // Both nodes are optional in the layout, and the reminder needs the pair. At most one is shown:
  // in the season the one for the own server, otherwise the one for the season.
  if (!_seasonMail || !_ownServerMail) return;
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  _ownServerMail.show(isRemind && isInSeason);
  _seasonMail.show(isRemind && !isInSeason);
}

void MailInboxView::OnCancel() { SCRIPTED(OnCancel); }

// ---- the panel

void MailPanel::OnCreate() {
  constexpr int32_t kSocialFunction = 2;
  _closeBtn->setFeature(kSocialFunction);
}

void MailPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Emptied before the event, so that a listener that reads the set finds no new mails in it.
  mailbox().ReceivedNewMailsMsgSet.clear();
  EventDispatcher::TriggerEvent(MailEvents::REFRESH_MAIN_UI_MAIL_MSG);
  BasePanel::OnShow(data);
}

void MailPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::MailPanel);
}

}  // namespace ModuleSocial
