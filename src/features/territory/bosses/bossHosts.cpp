/*
 * Drives the strips of tabs over the boss pages, one for the territories of guilds and one for
 * those of servers. SetData lets the strip choose the function it was opened for, notes in the
 * static IsComeFromTab whether a tab has to open its page by itself, and then shows the tabs. The
 * tabs read that note through opensItsPage, so it has to be written before the strip is shown. The
 * guilds' event selects by position, the servers' event by the id of the function.
 */
#include "features/territory/bosses/bossHosts.h"

#include "features/territory/CrossManorData.h"
#include "features/territory/ManorData.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/player/ofPlayer.h"

namespace ModuleManor {

DESCRIBE(ContainerTopView, ManorBossFuncItem, ManorBossPanel)

// Only once after the strip was opened by itself: a later redraw must not bring the page back.
bool ManorBossFuncItem::opensItsPage() const { return std::exchange(ManorData::IsComeFromTab, false); }

void ManorBossPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(ManorEvents::MANOR_BOSS_SELECT_INDEX, &ManorBossPanel::OnManorBossSelectIndex);
  giveWayToSiblings(*this, territories::kGuilds);
  SetData(data);
  BasePanel::OnShow(data);
}

void ManorBossPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data that is no function changes neither the choice nor the note.
  if (const auto host = cast<GameData::function>(data.object())) ManorData::IsComeFromTab = !strip_.choose(host);
  strip_.show<ManorBossFuncItem>(openTabsOf(FunctionIdEnum::ManorBoss));
  BasePanel::SetData(data);
}

void ManorBossPanel::OnManorBossSelectIndex(int32_t index) {
  SCRIPTED(OnManorBossSelectIndex, index);
  constexpr int32_t kNone = -1;
  const auto& tabs = strip_.tabs();
  // The event brings a position, but the strip selects by id. With tabs of the ids 501, 502 and
  // 503, index 1 selects 502, while -1 and 3 select none.
  strip_.select(index >= 0 && size_t(index) < tabs.size() ? tabs[size_t(index)]->id() : kNone);
}

}  // namespace ModuleManor

namespace ModuleCrossManor {

DESCRIBE(ContainerTopView, CrossManorBossFuncItem, CrossManorBossPanel)

bool CrossManorBossFuncItem::opensItsPage() const { return std::exchange(CrossManorData::IsComeFromTab, false); }

void CrossManorBossPanel::OnCreate() { all_ = openTabsOf(FunctionIdEnum::CrossManorBoss); }

void CrossManorBossPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CrossManorEvents::CROSS_MANOR_BOSS_SELECT_INDEX, &CrossManorBossPanel::OnManorBossSelectIndex);
  // The answer can change which territories may be entered, so the tabs are filtered anew.
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_INFO_REQ, &CrossManorBossPanel::RefreshContent);
  giveWayToSiblings(*this, territories::kServers);
  SetData(data);
  BasePanel::OnShow(data);
}

// A strip that has no tabs yet begins with the first one, whatever it is asked for: who wants another selects it by the
// event.
void CrossManorBossPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto host = cast<GameData::function>(data.object())) {
    // Has to be read before RefreshContent fills the strip, after which it would no longer be
    // empty.
    const bool isNew = strip_.tabs().empty();
    CrossManorData::IsComeFromTab = !strip_.choose(host) || isNew;
    if (isNew) strip_.select(0);
  }
  RefreshContent();
  BasePanel::SetData(data);
}

void CrossManorBossPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto reachable = ofPlayer<CrossManorData>()->myCanEnterTerSet;
  FunctionStrip::Tabs shown;
  for (const auto& tab : all_) {
    const auto territory = tab->args();
    // A tab without arguments is not tied to a territory and stays. If 3 and 5 may be entered, a
    // tab with the argument 5 stays and one with 4 drops out. all_ itself is left whole for the
    // next filtering.
    if (territory->size() == 0 || std::ranges::count(*reachable, parse<int32_t>((*territory)[0])) > 0)
      shown.push_back(tab);
  }
  strip_.show<CrossManorBossFuncItem>(shown);
}

void CrossManorBossPanel::OnManorBossSelectIndex(int32_t funcId) {
  SCRIPTED(OnManorBossSelectIndex, funcId);
  strip_.select(funcId);
}

}  // namespace ModuleCrossManor
