/*
 * Shows a territory's boss with its drops, and lets the player go to it, follow it or see who
 * killed it. SetBossId is the way in: it takes a boss, starts a timer and fills the view. The
 * subclasses decide in RefreshGo whether the player may go, and in RefreshDrops where the drops
 * come from. While no known boss is set, the taps of the view do nothing. For servers there are
 * also a panel around the view and a card that opens it.
 */
#include "features/territory/bosses/bossInfos.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/CommonBossUtils.h"
#include "features/boss/hall/bossMainViews.h"
#include "features/boss/overlays/BossKilledPanel.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/ManorData.h"
#include "kernel/Method.h"
#include "tables/combat/monster_helper.h"
#include "tables/item/item_reward_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleManor {

DESCRIBE(TerritoryBossInfo, ManorBossDropsView)

static constexpr int32_t kGo = 57252, kRanksAreSettled = 57253;

void TerritoryBossInfo::SetBossId(const Ref<PbBossInfo>& bossInfo) {
  SCRIPTED(SetBossId, bossInfo);
  // A boss that the kind does not know counts as none, so the later lookups by id() only meet
  // known ones.
  _bossInfo = bossInfo && kind_.knows(int32_t(bossInfo->boss_id)) ? bossInfo : nullptr;
  // Emptied first, because RefreshDrops may find no reward and leave the cells alone; the drops of
  // the boss before would then remain.
  dropCells_.show(nullptr);
  if (!_bossInfo) return stopTimer(&TerritoryBossInfo::RefreshGo);
  startTimer(1000, 1000, &TerritoryBossInfo::RefreshGo);  // its hour may come, or end, while he reads
  // Called once by hand, since the timer first fires after a second and the button would show the
  // old state until then.
  RefreshGo();
  RefreshInfo();
  RefreshDrops();
}

void TerritoryBossInfo::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kLevel = 57248;
  name_->text(kind_.name(id()) + " " + ExtensionUtil::ToLanguage(kLevel, _bossInfo->boss_level));
  description_->text(kind_.description(id()));
  head_->SetIcon(kind_.headIcon(id()));
  follow_.show(kind_.canBeFollowed(id()));
  follow_->on(ofPlayer<BossDataManager>()->follows(id()));
}

void TerritoryBossInfo::showGo(bool isOpen, int32_t caption) {
  // The note that it is closed goes only with the usual caption. When the ranks are settled, the
  // button itself gives the reason and the note stays hidden.
  closed_.show(!isOpen && caption == kGo);
  go_->Label()->text(ExtensionUtil::ToLanguage(caption));
  setUsable(*go_, isOpen);
}

void TerritoryBossInfo::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (_bossInfo) CommonBossUtils::CheckShowTipAndCheckIn(kind_.instance(id()), id(), nullptr);
}

void TerritoryBossInfo::OnClickKillRecordBtn() {
  SCRIPTED(OnClickKillRecordBtn);
  if (!_bossInfo) return;
  const auto boss = make<BossKillWrapper>();
  boss->boss_id = id();
  // The kind goes along with the id, so the records are asked for with both.
  boss->map_type = kind_.chapterType;
  ExtensionUtil::Show(PanelName::BossKilled, boss);
}

void TerritoryBossInfo::OnToggleChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnToggleChanged, toggle, isOn);
  if (!_bossInfo) return;
  if (isOn)
    ofPlayer<BossDataManager>()->AddCare(id(), true);
  else
    ofPlayer<BossDataManager>()->RemoveCare(id(), true);
}

// ---- Of guilds

void ManorBossDropsView::RefreshGo() {
  SCRIPTED(RefreshGo);
  const auto territories = ofPlayer<ManorData>();
  // Settled ranks go before the time: while this state is not 0 the button is off, even on an open
  // day at an open hour.
  if (PlayerAvatar::Player()->alliance_rank_state != 0) return showGo(false, kRanksAreSettled);
  // Both must hold. With an opening day of 5 the button stays off on day 4, whatever
  // IsOpenManorBoss says.
  showGo(TessikTimeUtil::GetServerOpenDays() >= territories->manorBossOpenDay() && territories->IsOpenManorBoss(), kGo);
}

void ManorBossDropsView::RefreshDrops() {
  SCRIPTED(RefreshDrops);
  ModuleBoss::showDrops(dropCells_, kind_.drops(id()));
}

}  // namespace ModuleManor

namespace ModuleCrossManor {

DESCRIBE(CrossManorBossInfoView, CrossManorBossInfoPanel, CrossManorBossItem)

void CrossManorBossInfoView::RefreshGo() {
  SCRIPTED(RefreshGo);
  // Here only the hours count; neither an opening day nor the state of the ranks is looked at.
  showGo(ofPlayer<CrossManorData>()->IsOpenCrossManorBoss(), ModuleManor::kGo);
}

// They depend on its level.
void CrossManorBossInfoView::RefreshDrops() {
  SCRIPTED(RefreshDrops);
  using GameData::monster_helper;
  // The boss leads to its monster and that to a type; instance, type and level together then give
  // the reward. The same boss at another level can so show other drops.
  const int32_t type = monster_helper::GetMonsterType(kind_.monster(id()));
  const int32_t reward =
      monster_helper::GetMonsterValueRewardId(kind_.instance(id()), type, int32_t(_bossInfo->boss_level));
  // 0 means that there is no reward, and the cells stay empty as SetBossId left them.
  if (reward != 0) dropCells_.show(GameData::item_reward_helper::ofPlayer(reward));
}

void CrossManorBossInfoView::close() { ExtensionUtil::Close(PanelName::CrossManorBossInfo); }

void CrossManorBossInfoPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void CrossManorBossInfoPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data that is no boss becomes null here, which SetBossId takes as having none.
  boss_->SetBossId(cast<PbBossInfo>(data.object()));
  BasePanel::SetData(data);
}

// ---- The card

void CrossManorBossItem::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  // The base fills the card first, and the level is added to it.
  BossCard::RefreshInfo();
  level_->text(toText(boss()->boss_level));
}

void CrossManorBossItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  BossCard::OnPointerClick(event);
  ExtensionUtil::Show(PanelName::CrossManorBossInfo, boss());
}

}  // namespace ModuleCrossManor
