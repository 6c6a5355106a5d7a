/*
 * Shows how far the guild has got with its boss and lets the player hand in stones, open the boss
 * and go in. SetData sends two requests, and their answers come back as GuildEvents that redraw
 * the content and the rewards from the data of GuildManager. RefreshContent turns the enter_state
 * of the boss into a Phase, and from that show sets the rows and buttons, with CheckRights
 * deciding about the opening.
 */
#include "features/guild/activities/GuildBossPanel.h"

#include "core/texts/TessikStringUtils.h"
#include "core/time/TessikTimeUtil.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/guild/activities/GuildActivityPanel.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/lists/ItemListGrid.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleGuild {
using GameData::global_params_helper;

DESCRIBE(GuildBossPanel)

static int64_t stonesInBag() {
  // These are the stones the player carries. The guild's stock is summon_stones, and that is what
  // the cost of opening is compared with.
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(GuildManager::Instance()->guildData()->guildBossItemId());
}

void GuildBossPanel::OnCreate() { stone_->Context = PanelName::GuildBoss; }

void GuildBossPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The listeners come before SetData, which sends the requests, so that no answer goes unheard.
  listen(GuildEvents::ACTION_ALLIANCE_BOSS_INFO_REQ, &GuildBossPanel::RefreshContent);
  listen(GuildEvents::ACTION_ALLIANCE_BOSS_STONE_REQ, &GuildBossPanel::OnAllianceBossStoneResp);
  listen(GuildEvents::ACTION_ALLIANCE_TOP_LEVEL_REQ, &GuildBossPanel::RefreshAwardList);
  // The stones in the bag and the right to open can change while the page is up, hence the redraw.
  keepCurrent(this, {kHisThings, "alliance_post"}, &GuildBossPanel::RefreshContent);
  CheckRights();
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildBossPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  bringHost(data, FunctionIdEnum::GuildActivity);
  GuildManager::Instance()->AllianceBossInfoReq();
  GuildManager::Instance()->AllianceTopLevelReq();  // the rewards depend on it
  BasePanel::SetData(data);
}

void GuildBossPanel::OnAllianceBossStoneResp() {
  SCRIPTED(OnAllianceBossStoneResp);
  constexpr int32_t kHandedIn = 35802;
  SystemInfoManager::Instance()->Show(kHandedIn);
}

// Missing or incomplete hours give false, the same as a time outside them.
bool GuildBossPanel::isWithinHours() const {
  const auto hours = global_params_helper::GetAllianceBossOpenTime();
  return hours && hours->size() >= 2 && TessikTimeUtil::IsOpenTime((*hours)[0], (*hours)[1]);
}

void GuildBossPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kChallengesLeftText = 54006, kStonesText = 54007, kPriceText = 54010;
  constexpr uint32_t kWaits = 0, kIsOpen = 1, kIsOver = 2;
  const auto boss = GuildManager::Instance()->guildData()->pbAllianceBoss;
  // Nothing is drawn before the first answer has come.
  if (!boss) return;
  const int64_t times = global_params_helper::GetAllianceBossWeeklyTimes();
  const int32_t cost = global_params_helper::GetAllianceBossOpenCost(),
                stone = GuildManager::Instance()->guildData()->guildBossItemId();
  // With 3 challenges a week and 1 used, the text gets 2 and 3.
  timesLeft_->text(ExtensionUtil::ToLanguage(kChallengesLeftText, times - boss->entered_times, times));
  stones_->text(ExtensionUtil::ToLanguage(kStonesText, boss->summon_stones, cost));
  stone_->SetItemData(stone, stonesInBag(), nullptr, true);
  priceIcon_->SetIcon(GameData::item_helper::GetIcon(stone));
  priceText_->text(ExtensionUtil::ToLanguage(kPriceText, cost));
  handInDot_.show(GuildManager::Instance()->guildData()->isExistGuildBossItem);
  // A state other than these three leaves the last phase on the screen.
  if (boss->enter_state == kIsOpen) show(Phase::IsOpen);
  if (boss->enter_state == kWaits) show(Phase::Waits);
  // A boss that is over can be opened again while the hours last, so it shows as waiting. With
  // hours from 10 to 22, a fight that ended at 15 leads back to Waits, and from 22 on the page
  // says it is over.
  if (boss->enter_state == kIsOver) show(isWithinHours() ? Phase::Waits : Phase::IsOver);
}

void GuildBossPanel::show(Phase phase) {
  constexpr int32_t kHoursText = 54017;
  hoursRow_.show(phase == Phase::Waits);
  openRow_.show(phase == Phase::IsOpen);
  overRow_.show(phase == Phase::IsOver);
  // The button is hidden while the boss waits. Once it is over the button stays in sight but
  // cannot be used.
  enter_.show(phase != Phase::Waits);
  setUsable(*enter_, phase == Phase::IsOpen);
  // Opening belongs to the waiting phase alone. CheckRights may have shown the button and its
  // price earlier, so they have to be hidden here.
  if (phase != Phase::Waits) {
    open_.show(false);
    price_.show(false);
    return;
  }
  // Another phase may have hidden the button and the price; this brings them back for a member who
  // has the right.
  CheckRights();
  if (const auto hours = global_params_helper::GetAllianceBossOpenTime(); hours && hours->size() >= 2)
    hours_->text(ExtensionUtil::ToLanguage(kHoursText, TessikStringUtils::GetTimeStr((*hours)[0]),
                                           TessikStringUtils::GetTimeStr((*hours)[1])));
}

void GuildBossPanel::CheckRights() {
  SCRIPTED(CheckRights);
  const bool mayOpen = mayDo(public_config::ALLIANCE_RIGHT_OPEN_BOSS);
  open_.show(mayOpen);
  price_.show(mayOpen);
}

void GuildBossPanel::RefreshAwardList() {
  SCRIPTED(RefreshAwardList);
  constexpr size_t kSeen = 10;
  // The reward depends on the guild's top level, which is why this waits for the answer to
  // AllianceTopLevelReq and is not part of RefreshContent.
  const auto stacks = GameData::instance_reward_helper::GetRewardCap(global_params_helper::GetAllianceBossInstId());
  rewards_.show(stacks && stacks->size() > 0);
  if (!stacks || stacks->size() == 0) return;
  const auto cells = make<List<Ref<ItemListData>>>();
  for (const auto& stack : *stacks) cells->add(ItemListData::GetItemListData(stack, PanelName::GuildBoss));
  rewards_->SetDataList<ItemListGrid>(cells);
  // The grid has five columns, so ten cells make two rows. With 10 cells it stays fixed, with 11
  // it scrolls.
  rewards_->ScrollRect()->vertical = cells->size() > kSeen;
}

// ---- The buttons

void GuildBossPanel::OnClickEnterBtn() {
  SCRIPTED(OnClickEnterBtn);
  // There is no check of the state here: the click relies on show, which makes the button usable
  // for an open boss only.
  enterActivity(global_params_helper::GetAllianceBossDailyId(), global_params_helper::GetAllianceBossInstId());
}

void GuildBossPanel::OnClickStartBtn() {
  SCRIPTED(OnClickStartBtn);
  constexpr int32_t kTooEarlyOrLate = 35804, kTooFewStones = 35805, kTooOften = 35806;
  const auto boss = GuildManager::Instance()->guildData()->pbAllianceBoss;
  if (!boss) return;  // its state is still on the way
  const auto hours = global_params_helper::GetAllianceBossOpenTime();
  const auto tell = [](int32_t tip) { SystemInfoManager::Instance()->Show(tip); };
  // The hours are tested again because isWithinHours is also false without them. Missing hours
  // thus do not forbid the opening.
  if (hours && hours->size() >= 2 && !isWithinHours()) return tell(kTooEarlyOrLate);
  // The exact cost is enough: at a cost of 100, a stock of 100 passes and 99 brings the tip.
  if (int64_t(boss->summon_stones) < global_params_helper::GetAllianceBossOpenCost()) return tell(kTooFewStones);
  // The limit itself is refused: after 3 challenges of 3 nobody opens the boss from here, though
  // he may have stones enough.
  if (int64_t(boss->entered_times) >= global_params_helper::GetAllianceBossWeeklyTimes()) return tell(kTooOften);
  GuildManager::Instance()->AllianceOpenBossReq();
}

void GuildBossPanel::OnClickHandInStoneBtn() {
  SCRIPTED(OnClickHandInStoneBtn);
  constexpr int32_t kNone = 35803;
  if (stonesInBag() > 0)
    GuildManager::Instance()->AllianceBossStoneReq();
  else
    SystemInfoManager::Instance()->Show(kNone);
}

}  // namespace ModuleGuild
