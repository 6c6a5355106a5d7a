/*
 * Puts a marker on a territory's map for each boss and keeps its head, name and clock up to date.
 * The view shows the picture of the map, then takes the markers one after the other, places each
 * and hands it its boss through SetInfo. A boss counts as present when secondsUntilBack gives 0;
 * otherwise the marker counts down and redraws itself at the end, without a new answer. The
 * classes of ModuleCrossManor reuse this and replace the kind of boss, the tap and the marker that
 * is created.
 */
#include "features/territory/bosses/BossMapView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ManorEvents.h"
#include "features/boss/hall/bossCards.h"
#include "features/territory/territoryRules.h"
#include "kernel/Method.h"
#include "tables/boss/boss_helper.h"
#include "ui/panels/PanelName.h"

namespace ModuleManor {

DESCRIBE(ManorBossElement, ManorBossElementView)

// ---- A boss

// Its head grows around the middle.
void ManorBossElement::OnCreate() {
  constexpr Vec2 kMiddle{0.5f, 0.5f};
  eng::Rectangle& head = _monsterHead.node().makeRect();
  // Moving the pivot alone would shift the head, so its position moves by the same share of its
  // size. With pivot (0, 1), size 80 by 60 and position (10, -20), the middle is 10 + 0.5 * 80 =
  // 50 and -20 - 0.5 * 60 = -50. This must be worked out before the pivot changes.
  const Vec2 middle = head.at() + (kMiddle - head.pivot()) * head.size();
  head.pivot(kMiddle);
  head.at(middle);
}

void ManorBossElement::SetInfo(const Ref<PbBossInfo>& bossInfo) {
  SCRIPTED(SetInfo, bossInfo);
  // Both refreshes read _data without a check, so the boss must not be null.
  _data = bossInfo;
  RefreshInfo();
  RefreshTime();
}

void ManorBossElement::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  const auto boss = int32_t(_data->boss_id);
  const bool isThere = ModuleBoss::secondsUntilBack(*_data) == 0, isKnown = kind().knows(boss);
  _monsterName.show(isThere);
  _monsterNameDead.show(!isThere);
  for (const auto* name : {&_monsterName, &_monsterNameDead}) (*name)->text(isKnown ? kind().name(boss) : "");
  // A boss that the kind does not know gets empty names and no picture, and its scale and icon are
  // not looked up.
  if (!isKnown) return _monsterHead->RemoveSprite();
  const float scale = kind().scale(boss);
  _monsterHead->SetIcon(kind().headIcon(boss), isThere ? 0 : 1);
  _monsterHead.node().localScale({scale, scale, 1});
}

void ManorBossElement::RefreshTime() {
  SCRIPTED(RefreshTime);
  _leftTimeTxt->text("");
  // A clock that still runs from an earlier state has to stop, or it would write into the emptied
  // label.
  if (ModuleBoss::secondsUntilBack(*_data) == 0) return untilBack_.stop();
  untilBack_.startUntil(
      _data->revive_time,
      [this](int32_t left) { _leftTimeTxt->text(TessikTimeUtil::ToUniversalTime(left, "hh:mm:ss")); },
      [this] {
        RefreshInfo();
        _leftTimeTxt->text("");
      });
}

void ManorBossElement::OnClickBossElement() {
  SCRIPTED(OnClickBossElement);
  if (_data) EventDispatcher::TriggerEvent(ManorEvents::OPEN_MANOR_BOSS_DROPS_VIEW, _data);
}

// ---- The map

void ManorBossElementView::UpdateContent(const Ref<GameData::map>& map, const Bosses& bossInfoList) {
  SCRIPTED(UpdateContent, map, bossInfoList);
  // If the picture cannot be shown, an empty list still goes through, so that no markers of the
  // map before remain.
  UpdateElements(showPicture(map) ? bossInfoList : Bosses());
}

void ManorBossElementView::UpdateElements(const Bosses& bossInfoList) {
  SCRIPTED(UpdateElements, bossInfoList);
  markers_.begin();
  for (const auto& boss : bossInfoList) {
    // The lambda calls the virtual CreateMapElement, which is how the view of the servers gets its
    // own markers out of the same loop.
    ManorBossElement& marker = markers_.next([this] { return CreateMapElement(); });
    marker.Position(ConvertToMap(GameData::boss_helper::GetBossPos(int32_t(boss->boss_id))));
    marker.SetInfo(boss);
  }
  markers_.end();
}

Handle<ManorBossElement> ManorBossElementView::CreateMapElement() {
  SCRIPTED(CreateMapElement);
  return newMarker()->add<ManorBossElement>();
}

}  // namespace ModuleManor

namespace ModuleCrossManor {

DESCRIBE(CrossManorBossElement, CrossManorBossElementView)

const BossKind& CrossManorBossElement::kind() const { return territories::bossesOfServers(); }

void CrossManorBossElement::OnClickBossElement() {
  SCRIPTED(OnClickBossElement);
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  if (_data) ExtensionUtil::Show(isSeason ? PanelName::SeasonCrossManorBossInfo : PanelName::CrossManorBossInfo, _data);
}

Handle<ModuleManor::ManorBossElement> CrossManorBossElementView::CreateMapElement() {
  SCRIPTED(CreateMapElement);
  return newMarker()->add<CrossManorBossElement>();
}

}  // namespace ModuleCrossManor
