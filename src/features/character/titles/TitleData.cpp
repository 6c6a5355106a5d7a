/*
 * Keeps the player's titles as the server tells them and answers which are new, usable or run out.
 * Fill replaces them all and AddTitle adds one; both drop titles without a table row, because
 * later lookups rely on it. A title's state isn't stored but worked out anew from its gain time,
 * its time limit and its mark. The list of new titles is kept beside the dictionary and drives the
 * event and the red dots when a title leaves it. Titles of a marriage have a dictionary of their
 * own, filled separately.
 */
#include "features/character/titles/TitleData.h"

#include "core/fight_attri_config.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/rules.h"
#include "tables/social/titleHelpers.h"
#include "tables/territory/territoryHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::Function;
using GameData::title_helper;

DESCRIBE(TitleData)

TitleData::~TitleData() { RemoveAllTimer(); }

// The scripts supply it.
bool TitleData::CheckNotice() {
  SCRIPTED(CheckNotice);
  return false;
}

static void checkDots() { Function::checkNotices({FunctionIdEnum::RoleInfo, FunctionIdEnum::Title}); }

// ---- what the server says

void TitleData::Fill(const Ref<PbTitleList>& titleBag) {
  SCRIPTED(Fill, titleBag);
  // These timers were set for the titles that are about to be replaced.
  RemoveAllTimer();
  TitleDataDic->entries.clear();
  for (const auto& title : titleBag->titles)
    if (title_helper::GetConfig(int32_t(title->title_id))) TitleDataDic->entries.set(int32_t(title->title_id), title);
  // Reads the dictionary, so it has to come after the loop.
  UpdateNewTitle();
  BagManager::Instance()->mark({FunctionIdEnum::RoleInfo, FunctionIdEnum::Title});
}

// What the panel doesn't list can't be looked at, so it is never new.
static bool isListed(int32_t titleId) {
  // Needs an id with a table row; Fill and AddTitle see to that before a title gets here.
  const auto row = title_helper::GetConfig(titleId);
  const auto listed = title_helper::GetTitleListByGroupId(row->group());
  return std::ranges::count(listed->items, titleId, &GameData::title::id) > 0;
}

void TitleData::AddTitle(const Ref<PbTitleInfo>& titleInfo) {
  SCRIPTED(AddTitle, titleInfo);
  const auto id = int32_t(titleInfo->title_id);
  if (!title_helper::GetConfig(id)) return;
  CheckAutoPutOn(id);
  TitleDataDic->entries.set(id, titleInfo);
  // An unlisted title is kept, but it isn't added to the new ones and doesn't touch the dots.
  if (!isListed(id)) return;
  GameData::addOnce(NewTitleList->items, id);
  checkDots();
}

void TitleData::CheckAutoPutOn(int32_t titleId) {
  SCRIPTED(CheckAutoPutOn, titleId);
  if (title_helper::IsAutoPutOn(titleId)) TitleManager::Instance()->RequestUseTitle(uint32_t(titleId));
}

void TitleData::UpdateTitleState(int32_t title_id) {
  SCRIPTED(UpdateTitleState, title_id);
  // The mark alone moves a title from New to Normal, or from OverdueUncheck to OverdueChecked.
  // NewTitleList isn't changed here; DelNewTitle does that.
  if (const auto title = GetTitleInfo(title_id)) title->mark = true;
}

void TitleData::UpdateNewTitle() {
  SCRIPTED(UpdateNewTitle);
  NewTitleList->items.clear();
  for (const auto& [id, title] : *TitleDataDic) {
    const int32_t state = GetTitleState(id);
    if ((state == TitleStateType::New || state == TitleStateType::OverdueUncheck) && isListed(id))
      NewTitleList->items.push_back(id);
  }
}

void TitleData::DelNewTitle(int32_t title_id) {
  SCRIPTED(DelNewTitle, title_id);
  // A title that wasn't new raises no event, so a repeated call does nothing.
  if (std::erase(NewTitleList->items, title_id) == 0) return;
  EventDispatcher::TriggerEvent(TitleEvents::TITLE_CHECK_UPDATE, title_id);
  checkDots();
}

// ---- questions

// The moment at which it runs out, in the server's seconds; 0: never.
static int64_t endOf(const PbTitleInfo& title) {
  const int32_t limit = title_helper::GetTitleTimeLimit(int32_t(title.title_id));
  // Gained at 1000 with a limit of 600, it runs out at 1600. The sum is made in 64 bits.
  return limit == 0 ? 0 : int64_t(title.gain_time) + limit;
}

int32_t TitleData::GetTitleState(int32_t titleId) const {
  SCRIPTED(GetTitleState, titleId);
  const auto title = GetTitleInfo(titleId);
  if (!title) return TitleStateType::NeverGet;
  const int64_t end = endOf(*title);
  // In the very second of its end the title still counts as valid, since 0 isn't below 0.
  if (end != 0 && secondsUntil(end) < 0)
    return title->mark ? TitleStateType::OverdueChecked : TitleStateType::OverdueUncheck;
  return title->mark ? TitleStateType::Normal : TitleStateType::New;
}

Ref<PbTitleInfo> TitleData::GetTitleInfo(int32_t titleId) const {
  SCRIPTED(GetTitleInfo, titleId);
  const auto title = TitleDataDic->entries.tryGet(titleId);
  return title ? *title : nullptr;
}

bool TitleData::isAvailable(int32_t titleId) const {
  const int32_t state = GetTitleState(titleId);
  return state == TitleStateType::New || state == TitleStateType::Normal;
}

Ref<List<int32_t>> TitleData::GetAvailableTitleList() const {
  SCRIPTED(GetAvailableTitleList);
  const auto available = make<List<int32_t>>();
  for (const auto& [id, title] : *TitleDataDic)
    if (isAvailable(id)) available->items.push_back(id);
  return available;
}

int32_t TitleData::GetMaxFightForceTitleId() const {
  SCRIPTED(GetMaxFightForceTitleId);
  int32_t strongest = 0;
  int64_t most = 0;
  const auto available = GetAvailableTitleList();
  for (const int32_t id : *available) {
    const int64_t force = title_helper::GetTitleFightForce(id);
    // Equal forces pass, so of 50, 80 and 80 the last wins, and a title with a force of 0 is still
    // preferred to none.
    if (force < most) continue;
    strongest = id;
    most = force;
  }
  return strongest;
}

// A script function decides if there is one. Otherwise the worn title comes first, then the
// strongest usable one, and -1 says that there is nothing to select.
int32_t TitleData::GetDefaultSelectId() {
  SCRIPTED(GetDefaultSelectId);
  // Created when first needed and kept for later calls.
  if (!luaScritp) luaScritp = newScriptObject("LuaPlayerDataManager");
  const auto scripted = luaScritp ? luaScritp->function("TitleData.S_GetDefaultSelectId") : nullptr;
  if (scripted) return Callback<int32_t()>(scripted)();
  if (const int32_t worn = trunc32(PlayerAvatar::Player()->GetAttribute(fight_attri_config::title_id))) return worn;
  const int32_t strongest = GetMaxFightForceTitleId();
  return strongest != 0 ? strongest : -1;
}

int32_t TitleData::GetOwnedAllianceTitle() const {
  SCRIPTED(GetOwnedAllianceTitle);
  using Territories = GameData::alliance_territory_helper;
  // This decides which of the two sets is searched. The first usable title found in it is the
  // answer, and 0 means none.
  const bool isRanked = PlayerAvatar::Player()->alliance_rank_state != 0;
  for (const int32_t id : isRanked ? *Territories::TitleRewardSet() : *Territories::PostTitleSet())
    if (isAvailable(id)) return id;
  return 0;
}

// ---- titles of a marriage

void TitleData::UpdateMarriageTitleInfo(const Ref<PbMarriageTitles>& marriageTitle) {
  SCRIPTED(UpdateMarriageTitleInfo, marriageTitle);
  GainingMarryTitle = nullptr;
  Ref<MarriageTitleInfo> last;
  for (const auto& told : marriageTitle->titles) {
    const auto id = int32_t(told->title_id);
    const auto row = title_helper::GetConfig(id);
    if (!row) continue;
    // A title told before keeps its object, which is brought up to date, so whoever holds it sees
    // the new state.
    auto& title = marriageTitleDict->entries.getOrAdd(id);
    if (!title) title = make<MarriageTitleInfo>();
    last = title;
    last->titleId = id;
    last->titleData = row;
    last->isGain = told->is_gain;
    last->eventProgress = told->event_progress;
    // Reads the fields set above, so it comes after them.
    last->UpdateTargetDesc();
    // The first title not yet gained is the one he is working towards.
    if (!last->isGain && !GainingMarryTitle) GainingMarryTitle = last;
  }
  // With all of them gained, the last one told stands in; with no known title it stays null.
  if (!GainingMarryTitle) GainingMarryTitle = last;
}

// ---- for the scripts

void TitleData::CheckAndAddTimer(int32_t titleId) {
  SCRIPTED(CheckAndAddTimer, titleId);
  const auto title = GetTitleInfo(titleId);
  // No timer is set for a title he lacks, one that has run out or one without an end.
  if (!title || !isAvailable(titleId) || endOf(*title) == 0) return;
  // Seconds become milliseconds: 90 turns into 90000. The clamp keeps the number in range for the
  // conversion, from 0 up to INT32_MAX, which is about 24.8 days.
  const auto untilEnd = uint32_t(std::clamp<int64_t>(secondsUntil(endOf(*title)) * 1000, 0, INT32_MAX));
  uint32_t& timer = timers_.getOrAdd(titleId);
  // The earlier timer of this title goes first, so that a repeated call doesn't leave two running.
  TimerHeap::DelTimer(timer);
  timer = TimerHeap::AddTimer(untilEnd, 0, bind(this, &TitleData::SetTitleOverdue).with(titleId));
}

void TitleData::SetTitleOverdue(int32_t titleId) {
  SCRIPTED(SetTitleOverdue, titleId);
  if (const auto timer = timers_.tryGet(titleId)) TimerHeap::DelTimer(*timer);
  timers_.remove(titleId);
  // Nothing is written to the title itself: GetTitleState finds out by the clock that it has
  // ended, and the event only tells listeners which title is meant.
  EventDispatcher::TriggerEvent(TitleEvents::UpdateTitleData, titleId);
}

void TitleData::RemoveAllTimer() {
  // The map is emptied before the timers are deleted, so no dead timer id stays behind in it.
  for (const auto& [title, timer] : std::exchange(timers_, {})) TimerHeap::DelTimer(timer);
}

bool TitleData::CheckPutOnFirstTitle(int32_t titleId) {
  SCRIPTED(CheckPutOnFirstTitle, titleId);
  // Has to be asked before the title is stored, since a usable title in the dictionary already
  // makes the answer false. getFirstTitle keeps the request from being sent a second time.
  if (getFirstTitle || GetAvailableTitleList()->size() > 0) return false;
  getFirstTitle = true;
  TitleManager::Instance()->RequestUseTitle(uint32_t(titleId));
  return true;
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Title, TitleFunction, ofPlayer<TitleData>()->CheckNotice())
