/*
 * Runs the page of the wedding festival: goals with their rewards, a final award, a way to the
 * marriage feature and a ranking in a popup. Refresh fills the page itself, while the ranking is
 * filled from playerRankList each time ShowRankPlayer opens it.
 */
#include "features/activity/festival/MarryFestivalActivityPanel.h"

#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "ui/richtext/HtmlHelper.h"

namespace ModuleActivity {

DESCRIBE(MarryFestivalActivityRewardItem, MarryFestivalActivityRankPlayerItem, MarryFestivalActivityPanel)

void MarryFestivalActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  FestivalActivityBasePanel::OnShow(data);
  // Has to follow the base class, which sets the activity that activity() returns. Look() is
  // called just for an activity with a notice.
  if (activity() && activity()->IsNotice()) activity()->Look();
}

void MarryFestivalActivityPanel::Refresh() {
  showFinalAward(*_finalIconContainer);
  goals_.show<MarryFestivalActivityRewardItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
}

void MarryFestivalActivityPanel::OnShowMarryPanel() {
  SCRIPTED(OnShowMarryPanel);
  if (GameData::isOpen(FunctionIdEnum::Marry, true)) GameData::navigate(FunctionIdEnum::Marry);
}

void MarryFestivalActivityPanel::ShowRankPlayer() {
  SCRIPTED(ShowRankPlayer);
  if (!activity()) return;
  _rankGameObj.show(true);
  _rankPlayerList->SetColumns(1);
  _rankPlayerList->Fill<MarryFestivalActivityRankPlayerItem>(activity()->playerRankList);
}

void MarryFestivalActivityPanel::CloseRankPlayer() {
  SCRIPTED(CloseRankPlayer);
  _rankGameObj.show(false);
}

void MarryFestivalActivityRankPlayerItem::Refresh() {
  const auto couple = record();
  if (!couple) return;
  const int32_t rank = couple->RankNum();
  // Ranks 1 to 3 have their own group and all others share the fourth. The loop below also hides
  // the groups not chosen, since the row may have shown another rank before.
  const Place& shown = rank == 1 ? first_ : rank == 2 ? second_ : rank == 3 ? third_ : other_;
  for (const Place* place : {&first_, &second_, &third_, &other_}) place->group.show(place == &shown);
  shown.name->text(HtmlHelper::WithoutSizes(couple->PlayerName()));
  _rankNumText->text(toText(rank));
}

}  // namespace ModuleActivity
