/*
 * Fills the upper half of a boss hall for the chosen boss and handles the click that leads to it.
 * SetBossId stores the id, shows or hides the node and calls RefreshContent, which runs the
 * virtual RefreshInfo and RefreshDrops; each kind of boss varies those steps, the button text or
 * the click. The ancient view is told a wrapper instead of an id, because the same widgets also
 * serve the guard of a floor, for whom _bossId is 0. Clicks copy the ids they need first, since a
 * view that is hidden meanwhile resets its own.
 */
#include "features/boss/hall/bossMainViews.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "events/BossEvent.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/CommonBossUtils.h"
#include "features/dungeon/MissionManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "script/callOn.h"
#include "tables/boss/boss_helper.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/shop/vipHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleBoss {

DESCRIBE(BossMainBase, FloorBossMain, BossMainView, BossFamilyMainView, GhostdomBossMainView, AncientBossMainView,
         PersionalBossMainView)

static constexpr int32_t kGo = 17780, kGoWithVip = 17765, kLevel = 53233;

// Shows at most as many ids as there are cells: 10 ids for a row of 8 give 8 stacks. A null list
// ends the loop before its size is read, and the cells are then given an empty list, so callers
// may pass on whatever a table returns.
void showDrops(const RewardRowOf<ItemGrid>& cells, const Ref<List<int32_t>>& itemIds) {
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  for (size_t i = 0; itemIds && i < std::min(itemIds->size(), cells.size()); i++)
    stacks->items.push_back(ItemInfoCreator::CreateItemInfo((*itemIds)[i], 1));
  cells.show(stacks);
}

void BossMainBase::SetBossId(int32_t bossId) {
  SCRIPTED(SetBossId, bossId);
  _bossId = bossId;
  // The node is switched on before the refresh: BossMainView hides its special block when enabled,
  // and a refresh that came earlier would have its result undone.
  node().active(bossId != 0);
  RefreshContent();
}

void BossMainBase::RefreshContent() {
  SCRIPTED(RefreshContent);
  // The hall also calls this when the player grows, at a time when the view may be hidden or show
  // a guard; _bossId is then 0 and nothing is touched.
  if (_bossId == 0 || !kind_.knows(_bossId)) return;
  RefreshInfo();
  RefreshDrops();
}

// ---- on a floor

void FloorBossMain::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kNoReward = 17767;
  // The warning appears from the sum of both numbers: for a boss of level 200 with 50 unrewarded
  // levels, once the player reaches 250. With 0 it would appear from the boss's own level, so
  // kinds that use 0 for "no limit" override warnsOf.
  const int32_t level = kind_.level(_bossId), beyond = kind_.unrewardedLevels(_bossId);
  unrewarded_->text(ExtensionUtil::ToLanguage(kNoReward, beyond));
  unrewarded_.show(warnsOf(beyond) && PlayerAvatar::Player()->level() >= beyond + level);
  name_->text(kind_.name(_bossId) + " " + ExtensionUtil::ToLanguage(kLevel, toText(level)));
  force_->text(kind_.recommendedForce(_bossId));
  head_->SetIcon(kind_.headIcon(_bossId));
  follow_.show(kind_.canBeFollowed(_bossId));
  follow_->on(ofPlayer<BossDataManager>()->follows(_bossId));
  go_->Label()->text(goText());
}

std::string FloorBossMain::goText() const { return ExtensionUtil::ToLanguage(kGo); }

void FloorBossMain::RefreshDrops() {
  SCRIPTED(RefreshDrops);
  showDrops(dropCells_, kind_.drops(_bossId));
}

void FloorBossMain::OnToggleChanged(bool isOn) {
  SCRIPTED(OnToggleChanged, isOn);
  if (_bossId == 0) return;
  if (isOn)
    ofPlayer<BossDataManager>()->AddCare(_bossId, true);
  else
    ofPlayer<BossDataManager>()->RemoveCare(_bossId, true);
}

void FloorBossMain::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (_bossId != 0 && kind_.knows(_bossId))
    CommonBossUtils::CheckShowTipAndCheckIn(kind_.instance(_bossId), _bossId, nullptr);
}

// ---- a world boss

void BossMainView::OnEnable() {
  // Listens before it asks, so that an update raised during the request already finds its
  // listener. The special block stays hidden until RefreshInfo knows the boss.
  listen(BossEvent::BossEvent_UpdateSeasonWorldBossBonusInfo, &BossMainView::UpdateBonusInfo);
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  special_.show(false);
  bonusTitle_.show(isSeason);
  bonusBackdrop_.show(isSeason);
  if (isSeason) RequestBonusInfoByLua();
}

void BossMainView::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  // The base fills the plain labels first; for a special boss their texts are then copied into the
  // special block and blanked. As the base refills them on each refresh, going back to an ordinary
  // boss needs no restoring.
  FloorBossMain::RefreshInfo();
  const bool isSpecial = GameData::boss_helper::IsSpecialBoss(_bossId);
  special_.show(isSpecial);
  if (!isSpecial) return;
  specialName_->text(name_->text());
  specialForce_->text(force_->text());
  name_->text("");
  force_->text("");
}

void BossMainView::RequestBonusInfoByLua() {
  SCRIPTED(RequestBonusInfoByLua);
  callOn(newScriptObject("LuaSeasonMissionManager"), "S_RequestSeasonWorldBossBuff");
}

void BossMainView::UpdateBonusInfo() {
  SCRIPTED(UpdateBonusInfo);
  // The text id is derived from the key: key 1 gives 79522 and takes no value, key 3 with value 5
  // gives 79524 filled with 5.
  constexpr int32_t kFirstBonus = 79521, kPlainBonus = 1;
  const auto bonus = callOn<Ref<script::ScriptTable>>(scriptData("S_GetLuaBossDataManager"), "S_GetBonusTable");
  std::vector<std::pair<int32_t, int32_t>> rows;
  if (bonus)
    bonus->each(
        [&](const Value& key, const Value& value) { rows.emplace_back(key.to<int32_t>(), value.to<int32_t>()); });
  // Sorting the pairs puts the lines in order of their keys, whatever order the script table
  // yields them in. Without a table there are no rows, and the label is emptied.
  std::ranges::sort(rows);
  std::string lines;
  for (const auto& [key, value] : rows)
    lines += (key == kPlainBonus ? ExtensionUtil::ToLanguage(kFirstBonus + key)
                                 : ExtensionUtil::ToLanguage(kFirstBonus + key, value)) +
             "\n";
  bonus_->text(lines);
}

// ---- of the home

std::string textOfWayHome(int32_t instanceId) {
  // Only -1 leads to the plain text; any other limit, 0 included, is put into the VIP text.
  const int32_t freeLevel = GameData::instance_helper::GetMinVipLimit(instanceId);
  return freeLevel == -1 ? ExtensionUtil::ToLanguage(kGo) : ExtensionUtil::ToLanguage(kGoWithVip, freeLevel);
}

std::string BossFamilyMainView::goText() const { return textOfWayHome(kind_.instance(_bossId)); }

// ---- an ancient one, or the guard

void AncientBossMainView::OnEnable() {
  watchPlayer(*this, "ancient_tired", bind(this, &AncientBossMainView::RefreshTiredNum));
}

// Hides the base method that takes an id, so the hall must call this through the concrete view and
// not through BossMainBase.
void AncientBossMainView::SetBossId(const Ref<AncientBossItemWrapper>& data) {
  SCRIPTED(SetBossId, data);
  _data = data;
  node().active(bool(data));
  if (!data) return;
  bossBlock_.show(!data->isLawEnforce);
  lawBlock_.show(data->isLawEnforce);
  // With 0 for a guard, the inherited steps that test _bossId (refresh, tiredness, following, the
  // usual button) do nothing. That is why RefreshLawInfo is called directly and not through
  // RefreshContent.
  _bossId = data->isLawEnforce ? 0 : int32_t(data->bossInfo->boss_id);
  if (data->isLawEnforce)
    RefreshLawInfo();
  else
    RefreshContent();
}

void AncientBossMainView::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  FloorBossMain::RefreshInfo();
  RefreshTiredNum();
}

int32_t ancientBossesADay() {
  using namespace GameData;
  // The VIP value is a text and is added to the global number: 3 and "2" make 5. A text that can't
  // be parsed adds 0.
  const Text more =
      vip_sys_helper::GetVipValue(vip_sys_enum::ancient_boss_num_i, PlayerAvatar::Player()->vip_right_level());
  return global_params_helper::GetAncientBossNum() + parseOrZero<int32_t>(more.view());
}

void AncientBossMainView::RefreshTiredNum() {
  SCRIPTED(RefreshTiredNum);
  constexpr int32_t kTiredness = 42529;
  if (_bossId != 0)
    tiredness_->text(
        ExtensionUtil::ToLanguage(kTiredness, int32_t(PlayerAvatar::Player()->ancient_tired), ancientBossesADay()));
}

// The server counts some levels; the others stand at 0.
void AncientBossMainView::RefreshLawInfo() {
  SCRIPTED(RefreshLawInfo);
  constexpr int32_t kGuards = 42511;
  using GameData::law_enforence_helper;
  if (!_data || !_data->law_data) return LoggerHelper::Error("the guard of an ancient floor has no data");
  const LawDataWrapper& law = *_data->law_data;
  // Monsters and rewards are looked up only for an instance that has a config; otherwise both are
  // null, which leaves the uncounted rows blank and the drops empty.
  const bool isKnown = bool(law_enforence_helper::GetConfig(law.instId));
  const auto monsters = isKnown ? law_enforence_helper::GetMonsterDict(law.instId) : nullptr;
  std::vector<int32_t> levels;
  if (monsters)
    for (const auto& [level, monster] : *monsters) levels.push_back(level);
  // Rows are matched by position, not by level. With two counted entries and monster levels 100,
  // 200 and 300, rows 0 and 1 show the server's numbers, row 2 shows 300 with 0, and row 3 is
  // blank.
  for (size_t i = 0; i < std::size(laws_); i++) {
    const auto counted = law.law_infos && i < law.law_infos->size() ? (*law.law_infos)[i] : nullptr;
    if (counted)
      laws_[i]->text(ExtensionUtil::ToLanguage(kGuards, int32_t(counted->level), int32_t(counted->level_time)));
    else
      laws_[i]->text(i < levels.size() ? ExtensionUtil::ToLanguage(kGuards, levels[i], 0) : "");
  }
  // The name, force and head lie outside bossBlock_, so hiding that block would leave those of the
  // last boss on display.
  for (const auto* text : {&name_, &force_, &tiredness_}) (*text)->text("");
  head_->RemoveSprite();
  showDrops(dropCells_, isKnown ? law_enforence_helper::GetRewardShowArr(law.instId) : nullptr);
}

static void askTheTired(const Callback<void()>& step) {
  constexpr int32_t kTitle = 53002, kNoMoreRewards = 42548, kYes = 53005;
  // At 0 the player is first told that there are no more rewards, and the step runs only from the
  // dialog's button; otherwise it runs at once.
  if (PlayerAvatar::Player()->ancient_tired != 0) return step.callIfAlive();
  tell({.title = kTitle, .text = kNoMoreRewards, .sure = kYes, .onSure = step});
}

void AncientBossMainView::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (_bossId == 0 || !kind_.knows(_bossId)) return;
  // Copied because the answer to the question may come after the view has been hidden or told
  // another boss.
  const int32_t instance = kind_.instance(_bossId), boss = _bossId;
  askTheTired([=] { CommonBossUtils::CheckShowTipAndCheckIn(instance, boss, nullptr); });
}

void AncientBossMainView::OnClickLawGo() {
  SCRIPTED(OnClickLawGo);
  if (!_data || !_data->law_data) return;
  const int32_t instance = _data->law_data->instId;
  // On the guard's own floor there is nothing to enter, so only the panel is closed.
  if (GameSceneManager::GetInstance()->curInstanceID() == instance) return CommonBossUtils::ClosePanel(instance);
  const Callback<void()> enter = [=] {
    ofPlayer<BossDataManager>()->CurBossId = 0;  // or he would go on to the boss of an earlier hunt
    MissionManager::Instance()->RequsetEnterMission(instance, false);
  };
  // The question about tiredness is the step given to leaveBossFor, and entering is the step given
  // to the question, so each waits for the one before.
  CommonBossUtils::leaveBossFor([=] { askTheTired(enter); });
}

// ---- a personal one

void goToPersonalBoss(int32_t bossId) {
  const int32_t instance = BossKind::personal.instance(bossId);
  // Set before either branch, so that whoever handles the selection event or the entry finds the
  // new boss there.
  ofPlayer<BossDataManager>()->CurBossId = bossId;
  if (GameSceneManager::GetInstance()->curInstanceID() != instance)
    return MissionManager::Instance()->RequsetEnterMission(instance, false);
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_SelectBoss, true);
  UIManager::Instance()->ClosePanel(PanelName::PersionalBoss, true);
}

void PersionalBossMainView::OnCreate() {
  unused_.show(false);
  // Measured once, before placeUsualDrops moves any cell; measured later, these would be the moved
  // positions. A backdrop 400 wide and a cell 80 wide give 200 - 20 = 180 as the middle.
  middle_ = usualBackdrop_->makeRect().width() * 0.5f - usualCells_[0].node().makeRect().width() * 0.25f;
  left_ = usualCells_[1].node().localPos().x;
  right_ = usualCells_[2].node().localPos().x;
}

void PersionalBossMainView::RefreshInfo() { SCRIPTED(RefreshInfo); }

void PersionalBossMainView::RefreshDrops() {
  SCRIPTED(RefreshDrops);
  showDrops(rareCells_, GameData::personal_boss_helper::GetBossRareDrops(_bossId));
  const auto usual = GameData::personal_boss_helper::GetBossBaseDrops(_bossId);
  showDrops(usualCells_, usual);
  // Counts only the drops that have a cell, and a null list as 0, which leaves the cells where
  // they are.
  placeUsualDrops(usual ? int32_t(std::min(usual->size(), usualCells_.size())) : 0);
}

void PersionalBossMainView::placeUsualDrops(int32_t count) {
  if (count == 0) return;
  const float gap = right_ - left_;
  // An odd row has a cell on the middle, an even one starts from the left of the two inner places.
  // With middle 180, left 140 and right 220 the gap is 80: three drops stand at 100, 180 and 260,
  // two at 140 and 220, four at 60, 140, 220 and 300. The integer division gives the number of
  // whole steps to the left.
  const float first = (count % 2 == 1 ? middle_ : left_) - gap * float((count - 1) / 2);
  for (size_t i = 0; i < usualCells_.size(); i++) {
    eng::Node& cell = usualCells_[i].node();
    const Vec3 at = cell.localPos();
    cell.localPos({first + gap * float(i), at.y, at.z});
  }
}

void PersionalBossMainView::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (_bossId == 0 || !kind_.knows(_bossId)) return;
  CommonBossUtils::leaveBossFor([boss = _bossId] { goToPersonalBoss(boss); });
}

}  // namespace ModuleBoss
