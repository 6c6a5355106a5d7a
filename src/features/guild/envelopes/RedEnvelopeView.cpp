/*
 * Runs the guild's red envelope tab: the list of envelopes, their history and the two dialogs for
 * handing out and for looking at shares. Each item draws itself from the state of its envelope and
 * sends requests through RedEnvelopeManager. The answers come back as events: an item picks out
 * the one with its own id, and the tab refills its lists or opens a dialog. The tab reads the
 * envelopes from the player's RedEnvelopeData, whose order it also uses to find the row to jump
 * to.
 */
#include "features/guild/envelopes/RedEnvelopeView.h"

#include "core/time/TessikTimeUtil.h"
#include "features/guild/RedEnvelopeManager.h"
#include "kernel/Method.h"
#include "tables/shop/vipHelpers.h"
#include "ui/richtext/HtmlHelper.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/people/PlayerHead.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {

DESCRIBE(RedEnvelopeItem, RedEnvelopeRecordItem, RedEnvelopeView)

enum State : uint32_t {
  kWaits = public_config::RED_ENVELOPE_ST_WAIT,
  kIsOpen = public_config::RED_ENVELOPE_ST_OPEN,
  kIsOver = public_config::RED_ENVELOPE_ST_OVER,
  kIsTaken = public_config::RED_ENVELOPE_ST_GAIN,
  kHasEnded = public_config::RED_ENVELOPE_ST_FAIL
};
static constexpr int32_t kEndedText = 20865;

static bool isOwn(const PbRedEnvelope& envelope) { return envelope.sender_dbid == PlayerAvatar::Player()->dbid(); }

// ---- An envelope

void RedEnvelopeItem::OnEnable() {
  listen(RedEnvelopeEvents::ACTION_RED_ENVELOPE_FRSH_REQ, &RedEnvelopeItem::OnRedEnvelopeFreshReq);
  // The state and the time left may be out of date after a pause. An item that has no envelope yet
  // waits for Refresh.
  if (envelopeData_) RefreshStatus();
}

void RedEnvelopeItem::Refresh() {
  // Kept apart from the record, since a fresh answer replaces it without going through the list.
  envelopeData_ = record();
  if (!envelopeData_) return;
  head_->SetIcon(PlayerLook::of(*envelopeData_, envelopeData_->vocation).portrait());
  name_->text(nameOf(envelopeData_->sender_name));
  theme_->text(HtmlHelper::WithoutSizes(wordsOf(envelopeData_->post_script)));
  RefreshStatus();
}

void RedEnvelopeItem::OnRedEnvelopeFreshReq(const Ref<PbRedEnvelope>& redEnvelope) {
  SCRIPTED(OnRedEnvelopeFreshReq, redEnvelope);
  // Each enabled item hears this event, so all but the one with the same id ignore it.
  if (!envelopeData_ || redEnvelope->envelope_dbid != envelopeData_->envelope_dbid) return;
  envelopeData_ = redEnvelope;
  // Only the status is drawn again; the sender and his words stay as Refresh set them.
  RefreshStatus();
}

void RedEnvelopeItem::RefreshStatus() {
  SCRIPTED(RefreshStatus);
  constexpr int32_t kAllTaken = 20868, kTaken = 20869;
  const PbRedEnvelope& envelope = *envelopeData_;
  const uint32_t state = envelope.envelope_state;
  // Waiting and open envelopes can still be tapped and count down. The three other states are
  // past, and a value outside these five shows neither side.
  const bool isAlive = state == kWaits || state == kIsOpen;
  const bool isPast = state == kIsOver || state == kIsTaken || state == kHasEnded;
  theme_.show(isAlive);
  envelope_->interactable(isAlive);
  send_.show(state == kWaits);
  take_.show(state == kIsOpen);
  // An open envelope gets the dot for everybody, a waiting one only for its sender, who alone can
  // hand it out.
  dot_.show(state == kIsOpen || (state == kWaits && isOwn(envelope)));
  status_.show(isPast);
  status_->text(ExtensionUtil::ToLanguage(state == kIsOver ? kAllTaken : state == kIsTaken ? kTaken : kEndedText));
  // An envelope that ended untouched has no shares to look at: with 10 of 10 remaining the button
  // is hidden, with 7 of 10 it is shown.
  others_.show(isPast && (state != kHasEnded || envelope.total_count != envelope.remain_count));
  timeLeft_.show(false);
  // The former countdown is stopped first, or it could go on writing into an envelope that is past
  // or has another end.
  untilEnd_.stop();
  if (isAlive) countDown();
}

void RedEnvelopeItem::countDown() {
  constexpr int32_t kEndsInText = 20864;
  constexpr int64_t kMost = 8639999;  // 99 days and 24 hours, less a second
  const int64_t left = secondsUntil(envelopeData_->expired_time);
  // Outside this range no time is shown and no countdown starts, so the state is not asked for at
  // the end either.
  if (left < 0 || left > kMost) return;
  timeLeft_.show(true);
  const auto show = [this](int32_t seconds) {
    timeLeft_->text(ExtensionUtil::ToLanguage(kEndsInText, TessikTimeUtil::ToUniversalTime(seconds, "hh:mm:ss")));
  };
  untilEnd_.startUntil(envelopeData_->expired_time, show, bind(this, &RedEnvelopeItem::showEnd));
}

void RedEnvelopeItem::showEnd() {
  timeLeft_->text(ExtensionUtil::ToLanguage(kEndedText));
  // The text is only a stopgap: the state itself changes when the answer reaches
  // OnRedEnvelopeFreshReq.
  RedEnvelopeManager::Instance()->RedEnvelopeFreshReq(envelopeData_->envelope_dbid);
}

void RedEnvelopeItem::OnClickCheckOthersBtn() {
  SCRIPTED(OnClickCheckOthersBtn);
  RedEnvelopeManager::Instance()->RedEnvelopeFreshReq(envelopeData_->envelope_dbid);  // for the sums above the names
  // The answer to this one opens the details, in OnRedEnvelopeRandReq of the tab.
  RedEnvelopeManager::Instance()->RedEnvelopeRandReq(envelopeData_->envelope_dbid);
}

void RedEnvelopeItem::OnClickGainBtn() {
  SCRIPTED(OnClickGainBtn);
  // The id is copied, so all three requests name the same envelope even if envelopeData_ is
  // replaced meanwhile. Taking the share goes first, so that the two questions after it can
  // already include it.
  const uint64_t id = envelopeData_->envelope_dbid;
  RedEnvelopeManager::Instance()->RedEnvelopeGainReq(id);
  RedEnvelopeManager::Instance()->RedEnvelopeFreshReq(id);
  RedEnvelopeManager::Instance()->RedEnvelopeRandReq(id);
}

void RedEnvelopeItem::OnClickSendBtn() {
  SCRIPTED(OnClickSendBtn);
  constexpr int32_t kNotYours = 35925;
  // The item does not open the editor itself but leaves that to the tab, which listens for this
  // event. Other players are told whose envelope it is.
  if (isOwn(*envelopeData_))
    EventDispatcher::TriggerEvent(RedEnvelopeEvents::OPEN_RED_ENVELOPE_EDIT_VIEW, RedEnvelopeType::System,
                                  envelopeData_);
  else
    SystemInfoManager::Instance()->Show(kNotYours, {nameOf(envelopeData_->sender_name)});
}

void RedEnvelopeItem::OnClickEditSysRedBtn() {
  SCRIPTED(OnClickEditSysRedBtn);
  // One tap serves both living states: a waiting envelope is handed out, an open one is taken.
  // Past states do nothing.
  if (envelopeData_->envelope_state == kWaits) OnClickSendBtn();
  if (envelopeData_->envelope_state == kIsOpen)
    RedEnvelopeManager::Instance()->RedEnvelopeGainReq(envelopeData_->envelope_dbid);
}

// ---- The history

void RedEnvelopeRecordItem::Refresh() {
  clear();
  const auto record = cast<RedEnvelopeRecord>(Data().object());
  // The count is checked because the next line reads the first entry, which an empty table would
  // not have. Further entries are not shown.
  if (!record || !record->cfgData || record->cfgData->coin()->Count() == 0) return;
  const auto [coin, count] = *record->cfgData->coin()->begin();
  show(record->cfgData->desc(), {record->happenTime + "  ", record->roleName, ExtensionUtil::ToShort(count), coin});
}

// ---- The tab

// It goes at once, unless the scripts keep it.
void RedEnvelopeView::OnCreate() {
  SCRIPTED(OnCreate);
  eng::destroy(this);
}

void RedEnvelopeView::AddEventListener() {
  SCRIPTED(AddEventListener);
  edit_.show(false);
  details_.show(false);
  // Dropping the old handlers first keeps a second call from registering each of them twice, which
  // would send every follow-up request twice.
  events_.clear();
  const auto on = [this](const auto& event, auto method) { events_.listen(event, bind(this, method)); };
  on(RedEnvelopeEvents::ACTION_RED_ENVELOPE_LIST_REQ, &RedEnvelopeView::OnRedEnvelopeListReq);
  on(RedEnvelopeEvents::ACTION_RED_ENVELOPE_RAND_REQ, &RedEnvelopeView::OnRedEnvelopeRandReq);
  on(RedEnvelopeEvents::ACTION_RED_ENVELOPE_MESG_REQ, &RedEnvelopeView::OnRedEnvelopeMsgReq);
  on(RedEnvelopeEvents::OPEN_RED_ENVELOPE_EDIT_VIEW, &RedEnvelopeView::OnOpenRedEnvelopeEditView);
  on(RedEnvelopeEvents::ACTION_RED_ENVELOPE_EDIT_REQ, &RedEnvelopeView::OnRedEnvelopeEditReq);
  on(RedEnvelopeEvents::ACTION_RED_ENVELOPE_GAIN_REQ, &RedEnvelopeView::OnRedEnvelopeGainReq);
  on(RedEnvelopeEvents::ACTION_RED_ENVELOPE_MANL_REQ, &RedEnvelopeView::OnRedEnvelopeManualReq);
}

void RedEnvelopeView::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  events_.clear();
}

void RedEnvelopeView::OnClickRuleBtn() {
  SCRIPTED(OnClickRuleBtn);
  constexpr int32_t kRules = 20877;
  showRules(&rules_.node(), ExtensionUtil::ToLanguage(kRules), TipsDirection::TopRight);
}

void RedEnvelopeView::OnClickVipSendRedBtn() {
  SCRIPTED(OnClickVipSendRedBtn);
  constexpr int32_t kVipTooLow = 35918;
  // The lowest level that may send is itself enough. Passing no envelope makes the editor treat it
  // as one of the player's own.
  if (PlayerAvatar::Player()->vip_right_level() >= GameData::vip_sys_helper::GetLowestVipLevelSendAllianceRedEnvelope())
    OnOpenRedEnvelopeEditView(RedEnvelopeType::Manual, nullptr);
  else
    SystemInfoManager::Instance()->Show(kVipTooLow);
}

void RedEnvelopeView::OnOpenRedEnvelopeEditView(int32_t reType, const Ref<PbRedEnvelope>& reData) {
  SCRIPTED(OnOpenRedEnvelopeEditView, reType, reData);
  edit_.show(true);
  edit_->SetData(reType, reData);
}

void RedEnvelopeView::OnRedEnvelopeListReq() {
  SCRIPTED(OnRedEnvelopeListReq);
  const auto answer = ofPlayer<RedEnvelopeData>()->pbRedEnvelopeDatas;
  if (!answer) return;
  // Sorts the stored answer itself, latest end first, so ends of 100, 300 and 200 become 300, 200
  // and 100. JumpToSelectedIndex counts in this same order; sorting only a copy would make it
  // point at the wrong row. Equal ends keep their order.
  std::ranges::stable_sort(answer->datas, std::greater(), [](const auto& envelope) { return envelope->expired_time; });
  SetRedEnvelopeDataList(make<List<Ref<PbRedEnvelope>>>(answer->datas));
}

void RedEnvelopeView::SetRedEnvelopeDataList(const Ref<List<Ref<PbRedEnvelope>>>& list) {
  SCRIPTED(SetRedEnvelopeDataList, list);
  envelopes_.show(list && list->size() > 0);
  if (!list || list->size() == 0) return;
  envelopes_->SetDataList<RedEnvelopeItem>(list);
  // Comes after the rows are set, as the index refers to them.
  JumpToSelectedIndex();
}

void RedEnvelopeView::JumpToSelectedIndex() {
  SCRIPTED(JumpToSelectedIndex);
  const auto answer = ofPlayer<RedEnvelopeData>()->pbRedEnvelopeDatas;
  if (!answer) return;
  const auto& all = answer->datas;
  const auto isAlive = [](const auto& envelope) {
    return envelope->envelope_state == kWaits || envelope->envelope_state == kIsOpen;
  };
  const auto first = std::ranges::find_if(all, isAlive);
  // Finds the first envelope that is waiting or open: after two past ones that is index 2. With
  // none left, -1 is passed.
  envelopes_->JumpToSelectedIndex(first == all.end() ? -1 : int32_t(first - all.begin()));
}

void RedEnvelopeView::OnRedEnvelopeMsgReq() {
  SCRIPTED(OnRedEnvelopeMsgReq);
  SetRecordDataList(ofPlayer<RedEnvelopeData>()->redEnvelopeRecordList);
}

void RedEnvelopeView::SetRecordDataList(const Ref<List<Ref<RedEnvelopeRecord>>>& list) {
  SCRIPTED(SetRecordDataList, list);
  // A missing list and an empty one are treated alike: the view is hidden and not filled.
  records_.show(list && list->size() > 0);
  if (list && list->size() > 0) records_->SetDataList<RedEnvelopeRecordItem>(list);
}

void RedEnvelopeView::OnRedEnvelopeRandReq(const Ref<PbRedEnvelopeList>& redEnvelopeList) {
  SCRIPTED(OnRedEnvelopeRandReq, redEnvelopeList);
  // An answer without shares opens nothing. The list itself has to exist, as it is read without a
  // check.
  if (redEnvelopeList->datas.empty()) return;
  details_.show(true);
  details_->SetData(redEnvelopeList);
}

// Handing out, taking and sending one's own all change both the envelopes and the history, so the
// three handlers below ask for both again.
static void askAgain() {
  RedEnvelopeManager::Instance()->RedEnvelopeListReq();
  RedEnvelopeManager::Instance()->RedEnvelopeMsgReq();
}

void RedEnvelopeView::OnRedEnvelopeEditReq() {
  SCRIPTED(OnRedEnvelopeEditReq);
  askAgain();
}
void RedEnvelopeView::OnRedEnvelopeGainReq() {
  SCRIPTED(OnRedEnvelopeGainReq);
  askAgain();
}
void RedEnvelopeView::OnRedEnvelopeManualReq() {
  SCRIPTED(OnRedEnvelopeManualReq);
  askAgain();
}

}  // namespace ModuleGuild
