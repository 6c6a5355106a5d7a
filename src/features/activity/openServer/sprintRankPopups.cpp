/*
 * Runs two popups over a race: its ranking, and the features that help in it. The ranking panel
 * keeps the race it was given, draws the headings and the player's known place at once, then asks
 * the server for the rows and for a fresh place; the answers come back as events and fill the
 * rest. The number of headings in the rank table decides whether a score column exists, and
 * headings and rows both follow it. The feature panel needs no answer: it lists what the race
 * holds and navigates on a tap.
 */
#include "features/activity/openServer/sprintRankPopups.h"

#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "features/activity/ActivityManager.h"
#include "features/activity/openServer/SprintRankActivityPanel.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "tables/activity/rankActivityHelpers.h"
#include "ui/dialogs/UIUtils.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleActivity {

DESCRIBE(SprintRankRankNumComponent, SprintRankRankItemData, SprintRankRankItem, SprintRankRankPanel,
         SprintRankFunctionItem, SprintRankFunctionPanel)

void SprintRankRankNumComponent::ShowRank(uint32_t rankNum) {
  SCRIPTED(ShowRank, rankNum);
  _firstObj.show(rankNum == 1);
  _secondObj.show(rankNum == 2);
  _thirdObj.show(rankNum == 3);
  _noRankText.show(rankNum == 0);
  _rankNumArt.show(rankNum > 3);
  if (rankNum > 3) _rankNumArt->SetNumber(rankNum);
}

void NameColumn::show(const std::string& text, bool hasScores) {
  constexpr float kShift = 150;
  eng::Rectangle& place = name_.node().makeRect();
  // The first call remembers the x of the template, and later calls count from it, not from where
  // the text stands now. With x = 100, a ranking without scores puts the name at 250 each time;
  // counting from the current x would give 250, then 400.
  if (!place_) place_ = place.at().x;
  name_->text(text);
  place.at({*place_ + (hasScores ? 0 : kShift), place.at().y});
}

// The texts above the columns: the place, the name, and perhaps the score.
static std::string headOf(int32_t rankType, size_t column) {
  const auto heads = GameData::rank_activities_list_helper::GetRankMenuInfo(rankType);
  return heads && column < heads->size() ? ExtensionUtil::ToLanguage((*heads)[column]) : "";
}
static bool hasScores(int32_t rankType) {
  // The third heading, index 2, is the one for the score. Two headings therefore mean no scores,
  // and headOf(type, 2) is then empty as well.
  const auto heads = GameData::rank_activities_list_helper::GetRankMenuInfo(rankType);
  return heads && heads->size() > 2;
}

// ---- The ranking

void SprintRankRankPanel::OnEnable() {
  listen(ActivityEvents::SPRINT_RANK_RESP, &SprintRankRankPanel::OnSprintRankResp);
  listen(ActivityEvents::SPRINT_RANK_RANK_RESP, &SprintRankRankPanel::showOwnPlace);
  // Either value can move the player in a ranking, so a change asks the server again; the place is
  // not worked out here.
  keepCurrent(this, {"level", "fight_force"}, &SprintRankRankPanel::askForOwnPlace);
}

void SprintRankRankPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void SprintRankRankPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  using GameData::rank_activities_list_helper;
  if (const auto race = cast<SprintRankActivity>(data.object())) {
    race_ = race;
    const int32_t type = race->RankType();
    title_->text(rank_activities_list_helper::GetRankTypeName(type));
    placeHead_->text(headOf(type, 0));
    nameHead_.show(headOf(type, 1), hasScores(type));
    scoreHead_->text(headOf(type, 2));
    _myRankNameText->text(rank_activities_list_helper::GetDescChinese(type));
    showOwnPlace();
    // The rows of the race shown before must go now, since the new ones arrive only with the
    // server's answer.
    _rankKList->RemoveAll();
    ActivityManager::Instance()->RequestSprinkRankInfo(type);
    askForOwnPlace();  // the known one may be older than the others'
  }
  BasePanel::SetData(data);
}

void SprintRankRankPanel::askForOwnPlace() { ActivityManager::Instance()->RequestSprintRankRankInfo(); }

void SprintRankRankPanel::showOwnPlace() {
  constexpr int32_t kUnranked = 13080;
  if (!race_) return;
  const int32_t place = race_->Rank();
  // Place 0 means unranked, and the score is then replaced by a text. ShowRank gets the same 0 and
  // shows its own text for it.
  _myRankScoreText->text(place == 0 ? ExtensionUtil::ToLanguage(kUnranked)
                                    : scoreText(race_->RankType(), uint32_t(race_->Param())));
  _rankNumComonent->ShowRank(uint32_t(place));
}

void SprintRankRankPanel::OnSprintRankResp(const Ref<PbActivitiesRankInfo>& info) {
  SCRIPTED(OnSprintRankResp, info);
  // An answer may belong to a race that the panel has since left, or come before it has one.
  // Without the check its rows would stand under the wrong headings.
  if (!race_ || int32_t(info->type) != race_->RankType()) return;
  std::vector<Ref<SprintRankRankItemData>> rows;
  for (const auto& entry : info->activitiesRankData)
    rows.push_back(make<SprintRankRankItemData>(entry, int32_t(info->type)));
  _rankKList->SetColumns(1);
  _rankKList->Fill<SprintRankRankItem>(rows);
}

void SprintRankRankItem::Refresh() {
  if (!record()) return;
  const int32_t type = record()->rankType;
  const auto& entry = *record()->_rankdata;
  _avatarNameText.show(*UIUtils::AdjustName(entry.name), hasScores(type));
  // The score is emptied, not skipped, so that a row used before for a ranking with scores does
  // not keep its old number.
  _rankScoreText->text(hasScores(type) ? scoreText(type, entry.arg) : "");
  _rankNumComponent->ShowRank(entry.rank);
}

// ---- The features that help

void SprintRankFunctionPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void SprintRankFunctionPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kGap = 20;
  _functionKList->SetGap(0, kGap);
  if (const auto race = cast<SprintRankActivity>(data.object()))
    _functionKList->Fill<SprintRankFunctionItem>(race->SprintRankFunctionList());
  BasePanel::SetData(data);
}

void SprintRankFunctionPanel::openFeature(int32_t index) {
  using GameData::function_helper;
  // The feature is taken from the row first, while the panel is still open and its list filled;
  // the steps below need only this value.
  const auto feature = cast<SprintRankFunctionItem>(_functionKList->Item(index))->record()->function;
  _functionKList->SelectedIndex(-1);  // the next tap on it counts, too
  // Anything but 0 means the feature is barred to the player. The panel then stays open, so he can
  // pick another.
  if (function_helper::CheckFunctionLimit(feature, true) != 0) return;
  ClosePanel();
  function_helper::Navigate(feature, nullptr);
}

void SprintRankFunctionItem::Refresh() {
  if (!record()) return;
  _functionIcon->SetIcon(record()->function->icon());
  _descText->text(record()->desc);
}

}  // namespace ModuleActivity
