/*
 * Runs the map panel of the player's current instance: the picture, a row of places to walk to
 * and, in a field, the choice of line. OnShow subscribes to the two line events and then goes
 * through SetData, which refills the places, folds the line list and redraws the picture. What the
 * rows hold depends on the kind of scene, so a tapped row is told apart by the type of its record.
 * The lines live in FieldCopyData: the panel asks MissionManager for them and redraws on the
 * events.
 */
#include "features/dungeon/maps/FieldSmallMapPanel.h"

#include "combat/movement/MoveManager.h"
#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/FieldCopyData.h"
#include "features/dungeon/maps/fieldMaps.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/combat/monsterTables.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/rules.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/lists/scrollSideways.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {
using GameData::BossData;
using GameData::fieldcopy_refresh_monster;
using GameData::fieldcopy_refresh_monster_helper;
using GameData::instance_helper;

DESCRIBE(RefreshPointItem, LineItem, FieldSmallMapPanel)

namespace {
int32_t instanceOfSmallMap() { return GameSceneManager::GetInstance()->curInstanceID(); }

std::string nameOfLine(uint32_t line) {
  constexpr int32_t kLineText = 51055;
  return ExtensionUtil::ToLanguage(kLineText, line);
}

void walkToPoint(const fieldcopy_refresh_monster& point) {
  using Points = fieldcopy_refresh_monster_helper;
  const auto player = PlayerAvatar::Player();
  // The target is stored in current_hook_position first, because the move below reads its
  // destination from there.
  player->current_hook_position(Points::GetVector3PositionByArray(Points::GetPosition(point.id())));
  MoveManager& moves = *player->moveManager;
  moves.Move(player->current_hook_position(), moves.curMoveSpeed(), nullptr, true, false, 0);
}

void walkToBoss(const BossData& boss) {
  MissionManager::Instance()->GotoPosition(instanceOfSmallMap(), boss.position, false);
  // CurBossId is set before the event goes out, so a listener that reads it finds the new boss.
  // listBosses reads it too, to select the row when the map is filled again.
  ofPlayer<BossDataManager>()->CurBossId = boss.bossId;
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_SelectBoss, false);
}
}  // namespace

void RefreshPointItem::Refresh() {
  SCRIPTED(Refresh);
  // The record's type decides which cast gives a pointer, and so which branch fills the row. A
  // boss also needs its monster_cfg, since icon and name come from there.
  if (const auto point = cast<fieldcopy_refresh_monster>(record().get()))
    show(point->icon(), point->name(), ExtensionUtil::ToLanguage(point->describe()));
  if (const auto boss = cast<BossData>(record().get()); boss && boss->monster_cfg)
    show(boss->monster_cfg->head_icon(), boss->monster_cfg->name_id(),
         fmt("lv.{0}", GameData::boss_helper::GetBossLevel(boss->bossId)));
}

void RefreshPointItem::show(int32_t icon, int32_t nameId, const std::string& level) {
  _icon->SetIcon(icon);
  _nameText->text(ExtensionUtil::ToLanguage(nameId));
  _levelText->text(level);
}

void LineItem::Refresh() {
  SCRIPTED(Refresh);
  _lineText->text(nameOfLine(record()->line_num));
}

void FieldSmallMapPanel::OnCreate() {
  _txtditumingzi->align(int32_t(TextAlignment::MiddleCenter));
  _kuang_img->hit = false;
  closesBothMaps(*_closeBtn);
  scrollSideways(*_mapScrollView);

  scrollSideways(*_refreshPointliebiao);
  _refreshPointList->onItemClicked.AddListener(bind(this, &FieldSmallMapPanel::OnRefreshPointItemClick));

  _fenxianList->onItemClicked.AddListener(bind(this, &FieldSmallMapPanel::OnLineClick));
  _helper->SetUpdateItemListLayout(_fenxianList, _scrollview_liebiao.node().makeRect().height() - 10, 0);
  // With its pivot on the lower edge, the backdrop keeps that edge in place when
  // RefreshCopyLineList changes its height. Only y is zeroed; x stays.
  eng::Rectangle& backdrop = lineBackdrop_->makeRect();
  backdrop.pivot({0, 0});
  backdrop.at({backdrop.at().x, 0});
}

void FieldSmallMapPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CopyEvents::REFRESH_COPY_LINE_LIST, &FieldSmallMapPanel::RefreshCopyLineList);
  listen(CopyEvents::REFRESH_CURRENT_COPY_LINE, &FieldSmallMapPanel::RefreshCurrentCopyLine);
  SetData(data);
  BasePanel::OnShow(data);
}

void FieldSmallMapPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshData();
  HideFenXianPanel();
  RefreshCurrentCopyLine();
  _txtditumingzi->text(ExtensionUtil::ToLanguage(instance_helper::GetName(instanceOfSmallMap())));
  ShowMinMap();
  BasePanel::SetData(data);
}

void FieldSmallMapPanel::ShowMinMap() {
  SCRIPTED(ShowMinMap);
  _smallMapElementView->UpdateContent(GameData::map_helper::GetMap(GameSceneManager::GetInstance()->curMapID()));
}

void FieldSmallMapPanel::update() {
  constexpr int32_t kFramesBetweenMoves = 15;
  // The marker rests for 14 frames and moves on the 15th, when the count starts again from 0.
  if (++count < kFramesBetweenMoves) return;
  count = 0;
  _smallMapElementView->UpdateMe();
}

// ---- the places

void FieldSmallMapPanel::RefreshData() {
  SCRIPTED(RefreshData);
  // A field lists its refresh points, a boss map its bosses, and other scenes nothing; RemoveAll
  // there drops the rows of an earlier scene. SmallMapElementView::UpdateRefreshPointElements
  // chooses the markers in nearly the same way, but also marks bosses in the cross-server camp, so
  // keep both in mind when adding a kind of scene.
  const bool isField = GameSceneManager::GetInstance()->IsInField();
  _fenxianCon.show(isField);
  _fenxianLine.show(isField);
  if (isField)
    _refreshPointList->Fill<RefreshPointItem>(fieldcopy_refresh_monster_helper::GetCanShowOnSmallMap(
        instance_helper::GetRefreshMonsterList(instanceOfSmallMap())));
  else if (isMapOfBosses())
    listBosses();
  else
    _refreshPointList->RemoveAll();
}

void FieldSmallMapPanel::listBosses() {
  // orEmpty stands in for a null list, so its size can be read. If no boss matches CurBossId, no
  // row is selected here.
  const auto bosses = orEmpty(instance_helper::GetBossDataList(instanceOfSmallMap()));
  _refreshPointList->Fill<RefreshPointItem>(bosses);
  for (int32_t i = 0; i < int32_t(bosses->size()); i++) {
    if ((*bosses)[i]->bossId != ofPlayer<BossDataManager>()->CurBossId) continue;
    _refreshPointList->SelectedIndex(i);
    _refreshPointliebiao->JumpToSelectedIndex(i);
  }
}

void FieldSmallMapPanel::OnRefreshPointItemClick(KList* list, KListItemBase* item) {
  SCRIPTED(OnRefreshPointItemClick, list, item);
  const auto place = item->Data().to<Ref<Object>>();
  if (const auto point = cast<fieldcopy_refresh_monster>(place.get())) walkToPoint(*point);
  if (const auto boss = cast<BossData>(place.get())) walkToBoss(*boss);
  closeBothMaps();
}

// ---- the lines

void FieldSmallMapPanel::showLines(bool shown) {
  _scrollview_liebiao.show(shown);
  _xialaicaidan.show(shown);
  _shanglacaidan.show(!shown);
}

void FieldSmallMapPanel::ShowFenXianPanel() {
  SCRIPTED(ShowFenXianPanel);
  const Ref<PbMapLinesState> known = ofPlayer<FieldCopyData>()->currentLineData;
  // Rows of another instance go at once, so that none of them can be tapped while the answer is
  // awaited. Rows of the same instance stay until RefreshCopyLineList replaces them.
  if (known && int32_t(known->mission_id) != instanceOfSmallMap()) _fenxianList->RemoveAll();
  showLines(true);
  MissionManager::Instance()->RequestLineInfo(instanceOfSmallMap());
}

void FieldSmallMapPanel::HideFenXianPanel() {
  SCRIPTED(HideFenXianPanel);
  showLines(false);
}

void FieldSmallMapPanel::RefreshCopyLineList() {
  SCRIPTED(RefreshCopyLineList);
  constexpr float kRow = 56, kEdges = 4, kMostHeight = 292;
  const Ref<PbMapLinesState> lines = ofPlayer<FieldCopyData>()->currentLineData;
  if (!lines) return;
  _fenxianList->Fill<LineItem>(lines->lines_state);
  // Each row adds 56 and the edges 4, held between 60 and 292: 3 lines give 172, none still gives
  // 60, and 6 would give 340 but stop at 292.
  lineBackdrop_->makeRect().setHeight(
      std::clamp(kRow * float(lines->lines_state.size()) + kEdges, kRow + kEdges, kMostHeight));
  if (!lines->lines_state.empty()) _scrollview_liebiao->JumpToSelectedIndex(0);
}

void FieldSmallMapPanel::RefreshCurrentCopyLine() {
  SCRIPTED(RefreshCurrentCopyLine);
  _current_line_text->text(nameOfLine(PlayerAvatar::Player()->curLine));
}

void FieldSmallMapPanel::OnLineClick(KList* list, KListItemBase* item) {
  SCRIPTED(OnLineClick, list, item);
  MissionManager::Instance()->RequestSwitchLine(instanceOfSmallMap(),
                                                int32_t(item->Data().to<Ref<PbMapOneLineState>>()->line_num));
  // The list folds without waiting for the switch; the label with the current line changes when
  // REFRESH_CURRENT_COPY_LINE arrives.
  HideFenXianPanel();
}

}  // namespace ModuleCopy
