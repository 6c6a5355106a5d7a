/*
 * Lets the player answer a proposal before its time runs out, and greets the pair once they are
 * married. The proposal's panel notes MarryData's proposeTime when it receives its data, and its
 * timer then measures the time left against the current one. Either answer goes to MarryManager
 * with the proposer's id and closes the panel. The second panel picks its texts and its next step
 * by whether a wedding may still be held.
 */
#include "features/marriage/proposal/proposalAnswers.h"

#include "core/time/TessikTimeUtil.h"
#include "features/chat/ChatManager.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "tables/social/coupleHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

DESCRIBE(MarryMePanel, MarrySuccessPanel)

// ---- A proposal

void MarryMePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  startTimer(0, 1000, &MarryMePanel::countDown);
  BasePanel::OnShow(data);
}

void MarryMePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _data = cast<PbProposerInfo>(data.object());
  cameAt_ = ofPlayer<MarryData>()->proposeTime;
  if (_data) refresh();
  BasePanel::SetData(data);
}

void MarryMePanel::refresh() {
  const auto grade = GameData::propose_data_helper::GetCfgData(int32_t(_data->propose_class));
  name_->text(_data->proposer_name.str());
  rewards_.show(grade ? GameData::item_reward_helper::ofPlayer(grade->rewards()) : nullptr, PanelName::Marry);
  title_->Show(grade ? grade->title() : 0);
}

// The time is up, too, when he has proposed to somebody himself. A newer proposal doesn't lengthen it.
int64_t MarryMePanel::secondsLeft() const {
  const MarryData& marriage = *ofPlayer<MarryData>();
  // The gap between the newest proposal and this one is taken off. With cameAt_ 1000, a newer
  // proposeTime of 1060 and 170 from secondsForAnswer(), 110 seconds are left. A proposeTime that
  // was set back to 0 makes the gap negative, and max() keeps that from adding time.
  const int64_t sinceThen = int64_t(marriage.proposeTime) - cameAt_;
  return marriage.secondsForAnswer() - std::max<int64_t>(sinceThen, 0);
}

void MarryMePanel::countDown() {
  constexpr int32_t kTimeLeftText = 40039;
  const int64_t left = secondsLeft();
  timeLeft_->text(ExtensionUtil::ToLanguage(kTimeLeftText) +
                  TessikTimeUtil::ToUniversalTime(std::max<int64_t>(left, 0), "hh:mm:ss"));
  // At exactly 0 the panel still stands and shows zero. It closes on the first tick below that,
  // and no answer is sent.
  if (left < 0) ClosePanel();
}

void MarryMePanel::accept() { answer(ProposeResult::AgreePropose); }

void MarryMePanel::refuse() {
  const auto marriage = ofPlayer<MarryData>();
  const auto newest = marriage->proposerInfo;
  // Somebody else may have proposed while this panel was open. proposeTime then belongs to the
  // newer proposal and has to stay, or refusing the first would wipe the second one's time as
  // well.
  const bool isAnotherWaiting = _data && newest && newest->proposer_dbid != _data->proposer_dbid;
  if (!isAnotherWaiting) marriage->proposeTime = 0;
  answer(ProposeResult::RejectPropose);
}

void MarryMePanel::answer(int32_t result) {
  if (_data) MarryManager::Instance()->MarriageProposeResponse(_data->proposer_dbid, result);
  ClosePanel();
}

void MarryMePanel::showProposer() {
  if (_data) ChatManager::Instance()->ChatQueryAvatarInfo(_data->proposer_dbid);
}

// ---- The marriage

void MarrySuccessPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarrySuccessPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kBookText = 40048, kOk = 10;
  _data = cast<PbMarriageInfo>(data.object());
  if (_data) {
    player_->showPlayer();
    partner_->SetData(int32_t(_data->fere_vocation), _data->fere_name.str());
    description_.show(mayHoldWedding());
    leftBackground_.show(mayHoldWedding());
    rightBackground_.show(mayHoldWedding());
    bookLabel_->text(ExtensionUtil::ToLanguage(mayHoldWedding() ? kBookText : kOk));
  }
  BasePanel::SetData(data);
}

void MarrySuccessPanel::book() {
  if (mayHoldWedding()) ExtensionUtil::Show(PanelName::MarryAppoint);
  ClosePanel();
}

}  // namespace ModuleMarry
