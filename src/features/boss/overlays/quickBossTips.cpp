/*
 * Fills the pop-ups that bring news of a boss and takes the player to him. SetData stores the news
 * and calls the virtual Refresh, which writes the name and the picture; the view of a boss that is
 * back adds the map's name and the level. It also overrides headIcon, so the base Refresh draws
 * the right picture without knowing the kind of boss. A tap on the button leads to the boss and
 * then closes the view through closeView.
 */
#include "features/boss/overlays/quickBossTips.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/boss/boss_helper.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/lineBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "ui/kit/eventRows.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(BossQuickTipWrapper)

namespace ModuleMainUI {

DESCRIBE(BossNewsView, QuickBossTipView, QuickBossBeAttackedTipView)
OPEN_EVENT(BossNewsView, closeView);

using GameData::boss_helper;
using GameData::ChapterType;
using GameData::instance_helper;

void BossNewsView::SetData(const Ref<BossQuickTipWrapper>& tip) {
  SCRIPTED(SetData, tip);
  _data = tip;
  Refresh();
}

// Reads _data without a check, so a tip has to be stored before this runs; SetData keeps that
// order.
void BossNewsView::Refresh() {
  SCRIPTED(Refresh);
  name_->text(boss_helper::GetBossName(_data->boss_id));
  head_->SetIcon(headIcon());
}

int32_t BossNewsView::headIcon() const { return boss_helper::GetBossHeadIcon(_data->boss_id); }

// Within its map the list of bosses leads him there. After the way into another map he goes on to the boss by himself.
void BossNewsView::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (!_data) return;
  // Set before either way is taken, so that the boss is already chosen when the event is handled
  // or the other map is entered.
  ofPlayer<BossDataManager>()->CurBossId = _data->boss_id;
  if (GameSceneManager::GetInstance()->curInstanceID() == _data->mission_id)
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_SelectBoss, true);
  else
    MissionManager::Instance()->RequsetEnterMission(_data->mission_id, false);
  closeView.Invoke();
}

void QuickBossTipView::Refresh() {
  SCRIPTED(Refresh);
  BossNewsView::Refresh();
  instance_->text(instance_helper::GetInstName(_data->mission_id));
  level_->text(level());
}

// Of two kinds only their own helpers know the picture.
int32_t QuickBossTipView::headIcon() const {
  if (_data->type == ChapterType::SeasonWorldBoss)
    return GameData::world_boss_helper::GetWorldBossHeadIcon(_data->boss_id);
  if (_data->type == ChapterType::PriesthoodBoss)
    return GameData::priesthood_boss_helper::GetBossHeadIcon(_data->boss_id);
  return BossNewsView::headIcon();
}

// Where bosses grow with the players, the server tells the level.
std::string QuickBossTipView::level() const {
  constexpr int32_t kLevelText = 53233;
  switch (_data->type) {
    case ChapterType::ManorBoss:
    case ChapterType::AncientForbidField: return ExtensionUtil::ToLanguage(kLevelText, _data->boss_level);
    case ChapterType::WorldBoss:
    case ChapterType::SeasonWorldBoss:
    case ChapterType::HomeOfBoss:
    case ChapterType::GhostdomForbidField:
    case ChapterType::MythAnimalIsland:
    case ChapterType::PriesthoodBoss:
      return ExtensionUtil::ToLanguage(kLevelText, boss_helper::GetBossLevel(_data->boss_id));
  }
  // Kinds that the switch doesn't name come here. Where servers meet, the level is again the one
  // in the message; elsewhere the table's level is shown as a bare number, without the words of
  // kLevelText.
  if (instance_helper::IsCrossManorInstance(_data->mission_id))
    return ExtensionUtil::ToLanguage(kLevelText, _data->boss_level);
  return toText(boss_helper::GetBossLevel(_data->boss_id));
}

}  // namespace ModuleMainUI
