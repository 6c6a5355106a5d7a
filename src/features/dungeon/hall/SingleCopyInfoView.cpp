/*
 * Shows one dungeon with its entries, level, description and rewards, and lets the player start it
 * or buy an entry. Setting Data redraws everything and then triggers an event for the experience,
 * which OnExpMissionData fills in. A purchase takes two steps: OnClickBuyTimes asks for the price,
 * and OnGetPriceBuyCount checks the answer and either buys or asks the player first. The handlers
 * test dungeon_ before they use it, because events may come while no dungeon is shown.
 */
#include "features/dungeon/hall/SingleCopyInfoView.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/CopyEvents.h"
#include "events/MallEvents.h"
#include "events/PriceEvents.h"
#include "features/dungeon/hall/dungeonsOnOffer.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceData.h"
#include "features/dungeon/PriceManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/shop/shopHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageConfirmBox.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

using GameData::inst_type_operate_helper;
using GameData::instance_reward_helper;
using ModuleCommonUI::MessageConfirmBox;

DESCRIBE(SingleCopyInfoView)

void SingleCopyInfoView::OnCreate() {
  buyHint_->Stop();
  // Kept once, before anything moves: showRewards always shifts from this place, so the shifts of
  // several dungeons do not add up.
  previewPlace_ = preview_->localPos();
}

void SingleCopyInfoView::OnEnable() {
  listen(PriceEvents::ACTION_GET_PRICE_BUY_COUNT, &SingleCopyInfoView::OnGetPriceBuyCount);
  listen(CopyEvents::ACTION_MISSION_TYPE_BUY_TIMES, &SingleCopyInfoView::OnBuyTimes);
  listen(CopyEvents::ACTION_MOP_UP_MISSION, &SingleCopyInfoView::OnMopUpMission);
  listen(CopyEvents::MOP_UP_COPY, &SingleCopyInfoView::OnMopUpCopy);
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &SingleCopyInfoView::OnMallBought);
  listen(CopyEvents::EXP_MISSION_DATA, &SingleCopyInfoView::OnExpMissionData);
}

// Both need a dungeon, so callers check dungeon_ first.
int32_t SingleCopyInfoView::instanceId() const { return dungeon_->inst->id(); }
int32_t SingleCopyInfoView::chapterType() const { return dungeon_->GetChapterType(); }

// ---- Showing the dungeon

Ref<SingleCopyData> SingleCopyInfoView::Data() const {
  GETTER(Data);
  return dungeon_;
}

void SingleCopyInfoView::Data(const Ref<SingleCopyData>& dungeon) {
  SETTER(Data, dungeon);
  constexpr int32_t kLevelTitle = 51589, kLevelText = 51591, kDescriptionTitle = 51590;
  // Must be decided before dungeon_ is replaced. Setting the same dungeon again, as a refresh
  // does, keeps the flag; another dungeon or none clears it.
  if (!dungeon || !dungeon_ || dungeon->inst->id() != instanceId()) awaitsTicket_ = false;
  dungeon_ = dungeon;
  node().active(bool(dungeon));
  if (!dungeon) return;
  // Where the view has the experience labels, OnExpMissionData below decides this anew.
  sweep_.show(inst_type_operate_helper::GetSweepItemId(chapterType()) > 0);
  showEntries();
  level_->text(ExtensionUtil::ToLanguage(kLevelTitle) +
               ExtensionUtil::ToLanguage(kLevelText, levelNeededFor(*dungeon)));
  description_->text(ExtensionUtil::ToLanguage(kDescriptionTitle) +
                     ExtensionUtil::ToLanguage(dungeon->inst->inst_desc()));
  showRewards();
  // Zeros mean that the experience is not known yet, and hide what the last dungeon has left.
  OnExpMissionData(0, 0);
  placeButtons();
  // Comes last: a listener may answer at once, and the reset above would wipe out an answer that
  // came before it.
  EventDispatcher::TriggerEvent(CopyEvents::EXP_MISSION_DATA_EVENT, instanceId());
}

void SingleCopyInfoView::showEntries() {
  constexpr int32_t kEntriesTitle = 51587, kEntriesText = 51588;
  entries_->text(ExtensionUtil::ToLanguage(kEntriesTitle) +
                 ExtensionUtil::ToLanguage(kEntriesText, dungeon_->GetRemainTimes(), dungeon_->totalTimes));
  // The hint plays while at least one more entry can be bought, whether or not any are left to
  // use.
  if (dungeon_->GetLeftBuyTimes() >= 1)
    buyHint_->Play(true, true);
  else
    buyHint_->Stop();
}

// How far a row of four cells moves to the right, so that fewer rewards stand in the middle.
static float centringShift(const RewardRow& row, size_t rewardCount) {
  const auto left = [&](size_t cell) { return row[cell].node().localPos().x; };
  const auto middle = [&](size_t cell) { return left(cell) + row[cell].node().makeRect().width() / 2; };
  // With cells 100 wide whose left edges are at 0, 100, 200 and 300, the middle is at 200. One
  // reward moves by 150, two by 100 and three by 50, and each group is then centred there. Four
  // fill the row.
  switch (rewardCount) {
    case 1: return middle(1);
    case 2: return left(1);
    case 3: return middle(0);
    default: return 0;
  }
}

void SingleCopyInfoView::showRewards() {
  const auto stacks = instance_reward_helper::GetRewardCap(instanceId());
  const size_t count = stacks ? stacks->size() : 0;
  preview_.show(count > 0);
  if (count == 0) return;
  preview_->localPos(previewPlace_ + Vec3(centringShift(rewards_, count), 0, 0));
  rewards_.show(stacks);
}

void SingleCopyInfoView::OnExpMissionData(uint64_t value, uint32_t id) {
  SCRIPTED(OnExpMissionData, value, id);
  constexpr int32_t kExpTitle = 55601, kExpBonusText = 55602;
  if (!dungeon_ || !expTitle_ || !expBonus_) return;
  // Both numbers are needed; one zero is enough to hide the texts and the sweep button.
  const bool isKnown = value != 0 && id != 0;
  expTitle_.show(isKnown);
  expBonus_.show(isKnown);
  sweep_.show(isKnown && PlayerAvatar::Player()->level() >= GameData::global_params_helper::GetSaodangMijingOpen());
  if (!isKnown) return;
  expId_ = id;
  expTitle_->text(ExtensionUtil::ToLanguage(kExpTitle));
  expBonus_->text(ExtensionUtil::ToLanguage(kExpBonusText, id));

  const auto stacks = instance_reward_helper::GetRewardCap(instanceId());
  // Only a NineGhost dungeon with exactly one reward has its count replaced. A value of 5000 then
  // shows that item with a stack of 5000; the other dungeons keep the rewards from showRewards.
  if (!stacks || stacks->size() != 1 || chapterType() != GameData::ChapterType::NineGhost) return;
  // Those of the table are the same for every character. What the scripts tell has grown with his level already.
  const auto experience = ItemInfoCreator::CreateItemInfo((*stacks)[0]->Id(), 0);
  experience->StackCount(int64_t(value));
  rewards_.show(make<List<Ref<BaseItemInfo>>>(std::vector{experience}));
}

// The other two buttons close the gap that a hidden "sweep all" leaves.
void SingleCopyInfoView::placeButtons() {
  // A view without this button keeps the layout it has.
  if (!sweepAll_) return;
  const bool sweepsAll = PlayerAvatar::Player()->level() >= levelForSweepingAll();
  sweepAll_.show(sweepsAll);
  sweep_.node().makeRect().at({sweepsAll ? 0.f : -150.f, 0});
  start_.node().makeRect().at({sweepsAll ? 0.f : -50.f, 0});
}

// ---- Starting

void SingleCopyInfoView::OnClickStart() {
  SCRIPTED(OnClickStart);
  constexpr int32_t kNoEntriesTip = 33205;
  if (!dungeon_) return;
  // Checked here so that no request is sent without an entry. The tip is given the instance id.
  if (dungeon_->GetRemainTimes() == 0) return SystemInfoManager::Instance()->Show(kNoEntriesTip, {instanceId()});
  MissionManager::Instance()->RequsetEnterMission(instanceId(), false);
}

// ---- Buying an entry

static void askToBuyEntry(const SingleCopyData& dungeon, const BaseItemData& price) {
  constexpr int32_t kTitle = 61, kPriceText = 51596, kLeftToBuyText = 55021, kVipHint = 55022, kDontAskAgain = 55026,
                    kYes = 10, kNo = 11;
  const std::string question = ExtensionUtil::ToLanguage(kPriceText, price.StackCount(), price.Name()) + "\n" +
                               ExtensionUtil::ToLanguage(kLeftToBuyText, dungeon.GetLeftBuyTimes()) + "\n" +
                               ExtensionUtil::ToLanguage(kVipHint);
  // Takes the id and not the dungeon, whose reference need not last until the player answers.
  const auto buy = [instance = dungeon.inst->id()](bool dontAskAgainToday) {
    if (dontAskAgainToday) ofPlayer<CopyData>()->SetBuyCopyTimesCacheData();
    MissionManager::Instance()->BuyTimesReq(instance);
    MessageConfirmBox::Close();
  };
  MessageConfirmBox::Show(
      ExtensionUtil::ToLanguage(kTitle), question, ExtensionUtil::ToLanguage(kDontAskAgain), false, buy,
      [](bool) { MessageConfirmBox::Close(); }, ExtensionUtil::ToLanguage(kYes), ExtensionUtil::ToLanguage(kNo));
}

void SingleCopyInfoView::OnClickBuyTimes() {
  SCRIPTED(OnClickBuyTimes);
  if (!dungeon_ || isStillPaying(ACTION_MISSION_TYPE_BUY_TIMES)) return;  // the next one is dearer
  // The answer comes as an event without arguments, so the dungeon it belongs to is remembered
  // here.
  priceAskedFor_ = dungeon_;
  PriceManager::Instance()->GetPriceBuyCount(inst_type_operate_helper::GetBuyTimesPriceId(chapterType()));
}

void SingleCopyInfoView::OnGetPriceBuyCount() {
  SCRIPTED(OnGetPriceBuyCount);
  constexpr int32_t kNothingToBuyTip = 37005;
  // An answer counts only if this view has asked, and if the dungeon shown now is of the same
  // type.
  if (!dungeon_ || !priceAskedFor_ || priceAskedFor_->GetChapterType() != chapterType()) return;
  // Clears the request, so that a second event cannot buy again. The entry goes to the dungeon
  // that was asked for, even if another of its type is shown by now.
  const auto dungeon = std::exchange(priceAskedFor_, nullptr);
  const int32_t priceId = inst_type_operate_helper::GetBuyTimesPriceId(chapterType());
  const auto told = ofPlayer<PriceData>()->pbPriceList;
  // The price list is shared through PriceData and may hold the answer to a different question.
  if (!told || told->price_info.empty() || int32_t(told->price_info[0]->price_id) != priceId) return;

  // The row depends on how many have been bought already, so the price can differ from one
  // purchase to the next.
  const auto price = GameData::price_list_helper::GetPriceItemData(priceId, int32_t(told->price_info[0]->buy_count));
  if (!price) return LoggerHelper::Error("price_list表中缺少数据 priceId=" + toText(priceId));
  // The limit is checked when the price arrives, not at the click, so it is the current one.
  if (dungeon->GetLeftBuyTimes() < 1) return SystemInfoManager::Instance()->Show(kNothingToBuyTip);
  if (ofPlayer<CopyData>()->IsTipsBuyCopyTimes())
    MissionManager::Instance()->BuyTimesReq(dungeon->inst->id());
  else
    askToBuyEntry(*dungeon, *price);
}

void SingleCopyInfoView::OnBuyTimes() {
  SCRIPTED(OnBuyTimes);
  // The purchase changes only the entries and the hint, so the rest is not drawn again.
  if (dungeon_) showEntries();
}

}  // namespace ModuleCopy
