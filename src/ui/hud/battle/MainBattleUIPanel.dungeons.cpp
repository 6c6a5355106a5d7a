/*
 * Keeps up the parts of the battle panel that only some dungeons show: the time left, the stars,
 * inspiration and efficiency, the hunted drops, the guardians and the boss sign. RefreshInfo
 * brings all of them up to date, while narrower events refresh only what they concern. A part asks
 * whether the current chapter or map has it, then shows or hides its node and fills it in. Both
 * clocks work from the times in SpaceLeftTimeManager and are computed anew at each tick, so a late
 * tick adds no error.
 */
#include "ui/hud/battle/MainBattleUIPanel.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/MoveManager.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BagEvents.h"
#include "events/CopyEvents.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/forge/EquipManager.h"
#include "features/functions/function_helper.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/system/ParamCells.h"
#include "tables/system/system_info_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/SpaceLeftTimeManager.h"

namespace ModuleMainUI {

using Chapters = GameData::inst_type_operate_helper;
using GameData::ParamCells;

void MainBattleUIPanel::prepareDungeonParts() {
  minutes_->Init("Container_shuzi", "Image_shuzi");
  seconds_->Init("Container_shuzi", "Image_shuzi");
  // The picture stays hidden; RefreshChallengeBoss starts the effect without it.
  bossPicture_.show(false);
  bossEffect_->Stop();
}

void MainBattleUIPanel::listenForDungeons() {
  listen(MainUIEvents::REFRESH_UI_SHOW, &Self::RefreshInfo);
  // The times of the space may change while the panel is open, so both clocks begin again when a
  // countdown is announced.
  listen(MainUIEvents::START_COPY_COUNT_DOWN, &Self::restartClocks);
  listen(MainUIEvents::REFRESH_INSPIRE, &Self::RefreshInspire);
  listen(MainUIEvents::REFRESH_EFFIENCY, &Self::RefreshEfficiency);
  listen(CopyEvents::REFRESH_SHENSHOU_NUM, &Self::showDropCounts);
  listen(CopyEvents::REFRESH_MYTH_ANIMAL_ISLAND_BTN_VISIBLE, &Self::RefreshBtnVisible);
  listen(BagEvents::Update, &Self::GuardAction);
  keepCurrent(this, {kHisThings}, &Self::RefreshGuard);  // what he wears may be told after his bag
}

void MainBattleUIPanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  restartClocks();
  RefreshInspireAndEfficienty();
  RefreshInspire();
  RefreshEfficiency();
  RefreshShenShou();
  RefreshYuanGuJinYu();
  RefreshGuard();
  RefreshChallengeBoss();
}

void MainBattleUIPanel::RefreshChallengeBoss() {
  SCRIPTED(RefreshChallengeBoss);
  constexpr int32_t kBossChallenge = 17;
  bossComing_.show(hud::chapterType() == kBossChallenge);
  // Started only in a chapter of type 17; closing the panel stops it.
  if (bossComing_->activeSelf()) bossEffect_->Play(true, true);
}

// ---- The time that is left, and the stars that can still be won

void MainBattleUIPanel::restartClocks() {
  CopyCountDown();
  RefreshCopyStar();
}

void MainBattleUIPanel::CopyCountDown() {
  SCRIPTED(CopyCountDown);
  // The old timer goes first, so that a clock hidden below isn't still being counted.
  stopTimer(&Self::showTimeLeft);
  // An end that is past, or still 0, hides the clock.
  timeLeft_.show(hud::shows(&Chapters::IsShowCountDown) && secondsUntil(SpaceLeftTimeManager::Instance()->endTime) > 0);
  if (timeLeft_->activeSelf()) startTimer(0, 1000, &Self::showTimeLeft);
}

void MainBattleUIPanel::showTimeLeft() {
  // Held at 0, since a tick can come after the end. 125 seconds give 2 and 5.
  const int64_t left = std::max<int64_t>(0, secondsUntil(SpaceLeftTimeManager::Instance()->endTime));
  minutes_->RefreshLong(left / 60);
  seconds_->RefreshLong(left % 60, true);
  if (left == 0) stopTimer(&Self::showTimeLeft);
}

void MainBattleUIPanel::RefreshCopyStar() {
  SCRIPTED(RefreshCopyStar);
  stopTimer(&Self::showStarTime);
  // Hidden until all the checks below have passed; each early return leaves it so.
  stars_.show(false);
  const int64_t start = SpaceLeftTimeManager::Instance()->startTime;
  if (!hud::shows(&Chapters::IsShowCopyStar) || start == 0) return;
  Ref<List<int32_t>> limitAndText;
  // secondsUntil is negative for a past time, so the minus turns it into the seconds since the
  // start.
  const int32_t stars = GameData::map_helper::GetCanGetStar(GameSceneManager::GetInstance()->curMapID(),
                                                            int32_t(-secondsUntil(start)), limitAndText);
  // The pair holds the second, counted from the start, at which this number of stars ends, and the
  // id of the text. A list of another length can't be used.
  if (stars < 1 || !limitAndText || limitAndText->size() != 2) return;
  stars_.show(true);
  RefreshStar(stars);
  // A start at 1000 with a limit of 300 ends at 1300; at 1060 the text tells 04:00.
  starEndsAt_ = start + (*limitAndText)[0];
  starText_ = (*limitAndText)[1];
  startTimer(0, 1000, &Self::showStarTime);
}

void MainBattleUIPanel::showStarTime() {
  const int64_t left = secondsUntil(starEndsAt_);
  // The time for this many stars is over, so the table is asked again, which sets a new end or
  // leaves the stars hidden. At exactly 0 the text still shows 00:00.
  if (left < 0) return RefreshCopyStar();
  starTime_->text(ExtensionUtil::ToLanguage(starText_, TessikTimeUtil::ToSpecialTime(left, "mm:ss")));
}

void MainBattleUIPanel::RefreshStar(int32_t stars) {
  SCRIPTED(RefreshStar, stars);
  // Any number but 2 and 3 falls back to one star, so exactly one of the three nodes is shown.
  oneStar_.show(stars != 2 && stars != 3);
  twoStars_.show(stars == 2);
  threeStars_.show(stars == 3);
}

// ---- Inspiration and efficiency. Each has a hint for as long as he could have more of it.

void MainBattleUIPanel::RefreshInspireAndEfficienty() {
  SCRIPTED(RefreshInspireAndEfficienty);
  // Switches the two groups as a whole; the hints inside them are set by RefreshInspire and
  // RefreshEfficiency.
  efficiency_.show(hud::shows(&Chapters::IsShowEfficienty));
  inspire_.show(hud::shows(&Chapters::IsShowInspire));
}

void MainBattleUIPanel::RefreshInspire() {
  SCRIPTED(RefreshInspire);
  const auto used = ofPlayer<CopyData>()->pbInspireInfosResp();
  // With no record of uses the hint shows. It goes only when both the gold and the diamond times
  // have reached their limits.
  inspireHint_.show(!used || used->gold_times < ParamCells::number<uint32_t>(GlobalParamId::jinbi_inspire_times_i) ||
                    used->diamond_times < ParamCells::number<uint32_t>(GlobalParamId::diamond_inspire_times_i));
}

void MainBattleUIPanel::RefreshEfficiency() {
  SCRIPTED(RefreshEfficiency);
  const auto buffs = PlayerAvatar::Player()->bufferManager;
  const auto boosts = ParamCells::list(GlobalParamId::mijing_exp_buff_l);
  // One running buff from the list is enough to hide the hint. Without a buff manager it shows.
  efficiencyHint_.show(!buffs || std::ranges::none_of(*boosts, [&](int32_t id) { return buffs->ContainsBuffer(id); }));
}

void MainBattleUIPanel::openInspire() { ExtensionUtil::Show(PanelName::Inspire); }

void MainBattleUIPanel::openEfficiency() { ExtensionUtil::Show(PanelName::Efficiency); }

// ---- The two kinds of drops that are hunted on the island and in the ancient field

static int32_t huntedItem(bool isFirstKind) {
  using Island = GameData::myth_island_item_helper;
  using Ancient = GameData::ancient_item_helper;
  const GameSceneManager& map = *GameSceneManager::GetInstance();
  const int32_t instance = map.curInstanceID();
  // Each of the two places has its own table of items; whatever isn't the ancient field is looked
  // up in the island's.
  if (map.IsInAncientForbidField())
    return isFirstKind ? Ancient::GetFristItemId(instance) : Ancient::GetSecondItemId(instance);
  return isFirstKind ? Island::GetFristItemId(instance) : Island::GetSecondItemId(instance);
}

static int32_t freshDrops(bool isFirstKind) {
  // Both places count from the same two lists of CopyData.
  return int32_t((isFirstKind ? ofPlayer<CopyData>()->islandDrop1 : ofPlayer<CopyData>()->islandDrop2).size());
}

static void showFreshDrops(const Child<eng::Text> (&labels)[2]) {
  for (const int32_t kind : {0, 1}) {
    const int32_t count = freshDrops(kind == 0);
    labels[kind]->text(ExtensionUtil::ToLanguage(count > 0 ? 34031 : 34032, count));
  }
}

void MainBattleUIPanel::RefreshShenShou() {
  SCRIPTED(RefreshShenShou);
  island_.show(GameSceneManager::GetInstance()->IsInMythAnimalIslandCopy());
  RefreshShenShouNum();
}

void MainBattleUIPanel::RefreshYuanGuJinYu() {
  SCRIPTED(RefreshYuanGuJinYu);
  ancientField_.show(GameSceneManager::GetInstance()->IsInAncientForbidField());
  RefreshAncientForbidFieldNum();
}

// One event serves both places; each of the two refreshes returns at once when he is elsewhere.
void MainBattleUIPanel::showDropCounts() {
  RefreshShenShouNum();
  RefreshAncientForbidFieldNum();
}

void MainBattleUIPanel::RefreshShenShouNum() {
  SCRIPTED(RefreshShenShouNum);
  if (!GameSceneManager::GetInstance()->IsInMythAnimalIslandCopy()) return;
  RefreshBtnVisible();
  showFreshDrops(islandCounts_);
}

void MainBattleUIPanel::RefreshAncientForbidFieldNum() {
  SCRIPTED(RefreshAncientForbidFieldNum);
  if (GameSceneManager::GetInstance()->IsInAncientForbidField()) showFreshDrops(ancientCounts_);
}

void MainBattleUIPanel::RefreshBtnVisible() {
  SCRIPTED(RefreshBtnVisible);
  if (!GameSceneManager::GetInstance()->IsInMythAnimalIslandCopy()) return;
  // An item id of 0 means that the instance has no such kind, and its button is hidden.
  auto isHunted = [](int32_t item) { return item != 0 && ofPlayer<CopyData>()->GetCanPickUp(item); };
  islandFirst_.show(isHunted(huntedItem(true)));
  islandSecond_.show(isHunted(huntedItem(false)));
}

void MainBattleUIPanel::huntDrop(bool isFirstKind) {
  constexpr int32_t kNoDropTip = 37902;
  // Without a drop there is no place to walk to, so a tip is shown with the item instead.
  if (freshDrops(isFirstKind) == 0) return SystemInfoManager::Instance()->Show(kNoDropTip, {huntedItem(isFirstKind)});
  // The call below writes the id here while it returns the place, and both the move and the lock
  // need it.
  uint32_t drop = 0;
  const Vec3 place =
      isFirstKind ? ofPlayer<CopyData>()->GetNearestDrop1(drop) : ofPlayer<CopyData>()->GetNearestDrop2(drop);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  player->moveManager->Move(place, player->moveManager->curMoveSpeed(), nullptr, true, false, drop);
  player->SetLockDropItemIdByAI(drop, false, true);
}

// ---- Guardians: one brings experience, the other wards off damage. A parameter lists the items of each kind.

static bool isGuard(const Ref<BaseItemInfo>& stack, int32_t idsParameter) {
  // An empty cell counts as no guardian.
  return stack && ExtensionUtil::Contains(ParamCells::list(idsParameter), stack->Id());
}

static int32_t guardInBag(int32_t idsParameter) {
  const auto ids = ParamCells::list(idsParameter);
  // The order in the parameter decides: the first id he holds is taken. 0 stands for none, and the
  // callers test for it.
  for (const int32_t id : *ids)
    if (BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNumWithNotForbid(id) > 0) return id;
  return 0;
}

static void offerGuard(KButton& button, bool isAllowed, int32_t idsParameter) {
  constexpr int32_t kGuardianCell = 11;
  // Nothing is offered when he already wears a guardian of this kind in its cell; one of the other
  // kind doesn't hide the button.
  button.Visible(isAllowed && !Global::isDevado &&
                 !isGuard(BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(kGuardianCell), idsParameter));
  if (!button.Visible()) return;
  // A button that is shown also tells by its state whether the bag has one to put on.
  if (guardInBag(idsParameter) != 0)
    button.SetButtonActive();
  else
    button.SetButtonDisable(true);
}

void MainBattleUIPanel::RefreshGuard() {
  SCRIPTED(RefreshGuard);
  offerGuard(*expGuard_, hud::shows(&Chapters::IsShowExpGuard), GlobalParamId::exp_equip_l);
  // Has to follow the line above, as it reads what that one has just set: a refresh leaves at most
  // one of the two buttons shown.
  offerGuard(*damageGuard_, hud::shows(&Chapters::IsShowAvoidDamageGuard) && !expGuard_->Visible(),
             GlobalParamId::defend_equip_l);
}

void MainBattleUIPanel::GuardAction(int32_t bagType, uint32_t cell) {
  SCRIPTED(GuardAction, bagType, cell);
  if (bagType != int32_t(BagType::ItemBag)) return;
  const auto stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(int32_t(cell));
  // An emptied cell can't tell what lay in it. It may have been the last guardian, so the buttons
  // are refreshed then too.
  if (!stack || isGuard(stack, GlobalParamId::exp_equip_l) || isGuard(stack, GlobalParamId::defend_equip_l))
    RefreshGuard();
}

void MainBattleUIPanel::onExpGuard() { wearGuard(*expGuard_, GlobalParamId::exp_equip_l, 33026); }

void MainBattleUIPanel::onDamageGuard() { wearGuard(*damageGuard_, GlobalParamId::defend_equip_l, 33027); }

void MainBattleUIPanel::wearGuard(KButton& button, int32_t idsParameter, int32_t tipWithout) {
  constexpr int32_t kGoThereText = 13198, kCancelText = 11, kPutOnTip = 33028;
  using GameData::system_info_helper;
  constexpr int32_t kShop = 68;
  // With a guardian in the bag, a tap sends the request to put it on and shows a tip without
  // waiting for the answer. The buttons aren't touched here: they follow the changes of the bags.
  if (const int32_t item = guardInBag(idsParameter)) {
    const auto stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(item);
    EquipManager::Instance()->RequestEquipPutOn(stack->GridPosition(), item);
    return SystemInfoManager::Instance()->Show(kPutOnTip, {item});
  }
  // The question takes its text from this entry, so without one there is nothing to ask.
  if (!system_info_helper::HasConfig(tipWithout)) return LoggerHelper::Error(fmt("缺少ID为{0}的系统提示", tipWithout));
  ask({.title = kUsualTitle,
       .text = system_info_helper::GetContent(tipWithout),
       .sure = kGoThereText,
       .onSure = [] { GameData::function_helper::OpenFunction(kShop); },
       .cancel = kCancelText});
  // Reached only when the bag holds none, the same state that offerGuard gives the button then.
  button.SetButtonDisable(true);
}

}  // namespace ModuleMainUI
