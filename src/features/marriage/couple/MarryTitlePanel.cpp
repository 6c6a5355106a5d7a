/*
 * Lists the titles of couples with the progress towards each. OnShow subscribes to the progress
 * event before SetData sends the query, and no row is built until the answer calls refresh, which
 * reads the titles from the player's TitleData.
 */
#include "features/marriage/couple/MarryTitlePanel.h"

#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/character/titles/TitleManager.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

DESCRIBE(MarryTitleItem, MarryTitlePanel)

void MarryTitleItem::Refresh() {
  const auto& title = record();
  if (!title) return;
  // The bar takes the progress first, because the text below reads the percentage back from it.
  _progressBar->Value(title->progress);
  _progressNum->text(fmt("{0}/100", _progressBar->Percent()));
  _titleCon->Show(title->titleId);
  _desc->text(title->targetDest);
}

void MarryTitlePanel::OnCreate() { _scrollView->ScrollRect()->enabled(false); }

void MarryTitlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(TitleEvents::ACTION_TITLE_QUERY_MARRIAGE_PROGRESS, &MarryTitlePanel::refresh);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryTitlePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  TitleManager::Instance()->QueryMarriageProgress();
  BasePanel::SetData(data);
}

void MarryTitlePanel::refresh() {
  std::vector<Ref<MarriageTitleInfo>> titles;
  for (const auto& [id, title] : ofPlayer<TitleData>()->marriageTitleDict->entries) titles.push_back(title);
  // Without titles the whole scroll view is hidden, not just left blank.
  _scrollView.show(!titles.empty());
  _kList->Fill<MarryTitleItem>(titles);
}

}  // namespace ModuleMarry
