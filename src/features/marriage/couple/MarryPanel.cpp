/*
 * Runs the marriage panel and its extra view on the way to the first baby. On showing, and again
 * when the marriage changes, the panel asks the server for the couple's data, the progress of the
 * title and the partner's looks; the views redraw on the events of the answers. The extra view
 * compares both heart locks with the level that the baby needs, and is opened and closed by
 * events, so that the views needn't know the panel.
 */
#include "features/marriage/couple/MarryPanel.h"

#include "events/FriendEvent.h"
#include "features/character/titles/TitleManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

DESCRIBE(MarryShowBabyProcessView, MarryPanel)

// ---- The way to the first baby

void MarryShowBabyProcessView::OnEnable() {
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_BASE_INFO, &MarryShowBabyProcessView::RefreshContent);
  InitHeartLockData();
  RefreshContent();
}

void MarryShowBabyProcessView::InitHeartLockData() {
  SCRIPTED(InitHeartLockData);
  const Ref<BaseItemInfo> worn = wornHeartLock();
  // Without a worn heart lock, a level 1 sample of the item fills the slot. This is done at each
  // opening only; an answer about the couple refreshes the texts, not the item.
  _heartLockItem->SetItemDataWithBaseItemInfo(worn ? worn
                                                   : ItemInfoCreator::CreateItemInfoWithLevel(kHeartLockItem, 1));
}

void MarryShowBabyProcessView::RefreshContent() {
  SCRIPTED(RefreshContent);
  RefreshBabyCond();
  RefreshHeartLockLevel();
}

void MarryShowBabyProcessView::RefreshBabyCond() {
  SCRIPTED(RefreshBabyCond);
  constexpr int32_t kConditionText = 40631;
  const auto marriage = ofPlayer<MarryData>();
  if (const auto baby = marriage->firstBaby())
    _txtCond->text(marriage->GetHeartLockLevelStr(kConditionText, baby->ActiveHeartLockLevel));
}

void MarryShowBabyProcessView::RefreshHeartLockLevel() {
  SCRIPTED(RefreshHeartLockLevel);
  constexpr int32_t kMan = 40632, kWoman = 40633, kNoLevel = 40612, kReached = 40618, kTooLow = 40619;
  const auto marriage = ofPlayer<MarryData>();
  const auto baby = marriage->firstBaby();
  const auto couple = marriage->IsMarried() ? marriage->baseInfo : nullptr;
  const auto textOf = [&](int32_t level) {
    // Without a baby to wait for, any level counts as reached. If the baby needs 10, a level of 12
    // gets the text for reached and 8 the one for too low. A player who isn't married gets
    // kNoLevel whatever the comparison says.
    const bool isReached = !baby || level >= baby->ActiveHeartLockLevel;
    return marriage->GetHeartLockLevelStr(!couple ? kNoLevel : isReached ? kReached : kTooLow, level);
  };
  // The player's own level goes first and the partner's second. They are read back as the man's
  // and the woman's, so swapping the two would put each level on the other's line.
  const HeartLockLevels levels{couple ? int32_t(couple->heart_lock_level) : 0,
                               couple ? int32_t(couple->fere_heart_lock_level) : 0};
  _boyHeartLockLevel->text(ExtensionUtil::ToLanguage(kMan) + textOf(levels.mans()));
  _girlHeartLockLevel->text(ExtensionUtil::ToLanguage(kWoman) + textOf(levels.womans()));
}

void MarryShowBabyProcessView::OnClickCloseBabyProcessView() {
  SCRIPTED(OnClickCloseBabyProcessView);
  EventDispatcher::TriggerEvent(MarrySystemEvents::CLOSE_BABY_PROCESS_VIEW);
}

// ---- The panel

void MarryPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::SHOW_BABY_PROCESS_VIEW, &MarryPanel::showBabyProcess);
  listen(MarrySystemEvents::CLOSE_BABY_PROCESS_VIEW, &MarryPanel::hideBabyProcess);
  listen(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED, &MarryPanel::askAboutCouple);
  listen(FriendEvent::REFRESH_INITIMATE_NUM, &MarryPanel::onPresent);
  // The panel and its view may have been left with the process open, so it is hidden at each
  // showing.
  hideBabyProcess();
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  askAboutCouple();
  BasePanel::SetData(data);
}

// Also when he marries while the page is open.
void MarryPanel::askAboutCouple() {
  MarryManager::Instance()->MarriageQueryBaseInfo();
  TitleManager::Instance()->QueryMarriageProgress();
  // The looks are asked for by the partner's id, and 0 means that there is no partner to ask
  // about.
  if (const uint64_t partner = ofPlayer<MarryData>()->partner())
    MarryManager::Instance()->MarriageQueryModelInfo(partner);
}

// Presents bring the two closer.
void MarryPanel::onPresent(uint64_t dbid) {
  // Presents to other friends raise the same event and are ignored. For the partner only the base
  // info is asked for again, because it carries the intimacy; the looks and the title's progress
  // aren't asked for.
  if (dbid == ofPlayer<MarryData>()->partner()) MarryManager::Instance()->MarriageQueryBaseInfo();
}

}  // namespace ModuleMarry
