/*
 * Fills the views around an arena challenge: both fighters beforehand, the result afterwards, the
 * purchase of more challenges and the rewards of the places. Helpers at the top turn an opponent's
 * record into a name, a force and a dress, for the battle view here and for the panel's list. The
 * battle view's countdown ends in the challenge request; the result view's ends in closing, which
 * asks for new arena data if the panel stays open. Challenge counts are read through arena() at
 * each use, so an answer that arrives meanwhile takes effect.
 */
#include "features/arena/arenaViews.h"

#include "core/ExtensionUtil.h"
#include "events/ArenaEvents.h"
#include "features/arena/ArenaDataManager.h"
#include "features/arena/ArenaManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/social/rankTables.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleArena {

DESCRIBE(ArenaView, ArenaBattleView, ArenaAwardItem, ArenaBattleResultView, ArenaBuyTimesViewcs, ArenaRankAwardItem,
         ArenaRankAwardView)

ArenaDataManager& arena() { return *ofPlayer<ArenaDataManager>(); }

// ---- the fighters

static Ref<GameData::arena_puppet> puppetOf(const PbArenaInfo& opponent) {
  // A dbid of 0 marks a puppet, and mode_id is then the key of its row. A real player yields null,
  // and callers must test for it.
  return opponent.dbid == 0 ? GameData::arena_puppet::table[int32_t(opponent.mode_id)] : nullptr;
}

std::string nameOf(const PbArenaInfo& opponent) {
  if (opponent.dbid != 0) return TessikProtoUtils::ParseByteArrToString(opponent.name);
  const auto puppet = puppetOf(opponent);
  return puppet ? ExtensionUtil::ToLanguage(puppet->name()) : "";
}

std::string forceOf(const PbArenaInfo& opponent) { return toText(opponent.extra<uint64_t>("fight_force_64")); }
std::string ownForce() { return toText(playersFightForce()); }

AvatarDress dressOf(const PbArenaInfo& opponent) {
  if (opponent.dbid != 0)
    return {.vocation = int32_t(opponent.vocation),
            .cloth = int32_t(opponent.cloth_force),
            .wing = int32_t(opponent.wing_id),
            .greatWeapon = int32_t(opponent.create_weapon),
            .weapon = int32_t(opponent.weapon_force)};
  const auto puppet = puppetOf(opponent);
  // Callers show a model only for a vocation other than 0, which is why the puppet below is given
  // 1.
  if (!puppet) return {};
  return {.vocation = 1, .cloth = puppet->fashion_id(), .wing = puppet->wing_id(), .weapon = puppet->weapon_id()};
}

// ---- before the fight

void ArenaBattleView::Fighter::show(const std::string& itsForce, const std::string& itsName,
                                    const AvatarDress& dress) const {
  constexpr float kInFront = -500;
  force->text(itsForce);
  name->text(itsName);
  if (dress.vocation != 0)
    model->ShowAvatar(dress);
  else
    model->ClearModelGameObject();
  // Only z is set, and to a fixed value, so repeated calls don't push the model further forward.
  const Vec3 at = model.node().localPos();
  model.node().localPos({at.x, at.y, kInFront});
}

void ArenaBattleView::SetData(const Ref<PbArenaInfo>& challenger) {
  SCRIPTED(SetData, challenger);
  const auto player = PlayerAvatar::Player();
  me_.show(ownForce(), player->name(),
           {.vocation = int32_t(player->vocation),
            .cloth = int32_t(player->cloth_dress_id()),
            .wing = int32_t(player->wing_dress_id),
            .magicWeapon = int32_t(player->magic_weapon_dress_id),
            .greatWeapon = int32_t(player->great_weapon_dress_id),
            .weapon = int32_t(player->weapon_dress_id)});
  AvatarDress dress = dressOf(*challenger);
  // The opponent appears here without his great weapon, though the list in the panel shows it. The
  // change stays in this local dress and doesn't reach the record.
  dress.greatWeapon = 0;
  opponent_.show(forceOf(*challenger), nameOf(*challenger), dress);
  versus_->Play(false, true);
  // Captures the place as a number, not the record, so a list that is replaced during the
  // countdown doesn't change which place is challenged.
  untilFight_.start(BATTLE_ANIMATION_PLAY_TIME, nullptr, [this, place = int32_t(challenger->ranking)] {
    // MyRank is read when the countdown ends, not when it starts: if he chose place 8 and an
    // answer has meanwhile given him 8, no request goes out.
    const bool isHisOwn = place == arena().MyRank;  // he has just won it from the one whom he has chosen
    if (!isHisOwn) ArenaManager::Instance()->RequireArenaChallenge(place);
    Visible(false);
  });
}

void ArenaBattleView::showModels(bool visible) {
  for (const auto* fighter : {&me_, &opponent_}) fighter->model.show(visible);
}

// ---- after it

void ArenaAwardItem::Refresh() {
  cell_->SetItemDataWithBaseItemInfo(
      ItemInfoCreator::CreateItemInfo(int32_t(record()->item_id), int32_t(record()->item_cnt)));
}

void ArenaBattleResultView::OnCreate() { layOutCentredRow(*rewards_, *rewardWindow_, 10); }

void ArenaBattleResultView::SetData(const Ref<PbArenaChallengeResp>& result) {
  SCRIPTED(SetData, result);
  constexpr int32_t kNewPlace = 53112, kSamePlace = 53113, kClosesIn = 53116, kRewardsInWindow = 5;
  won_.show(result->is_win == 1);
  lost_.show(result->is_win == 0);
  // A smaller number is the better place: going from 12 to 9 names the new place, while staying at
  // 9 or falling behind gives the other text.
  place_->text(result->ranking < result->old_ranking ? ExtensionUtil::ToLanguage(kNewPlace, int32_t(result->ranking))
                                                     : ExtensionUtil::ToLanguage(kSamePlace));
  rewards_->Fill<ArenaAwardItem>(result->reward);
  // Five rewards stand still; from the sixth on the row can be scrolled.
  rewardWindow_->ScrollRect()->horizontal = result->reward.size() > kRewardsInWindow;
  // The end of the countdown takes the same path as the button, so both ways of closing lead to
  // OnDisable and its request.
  untilClosed_.start(
      AUTO_CLOSE_PANEL_TIME, [this](int32_t left) { timeLeft_->text(ExtensionUtil::ToLanguage(kClosesIn, left)); },
      [this] { OnClickConfirmBtn(); });
}

void ArenaBattleResultView::OnDisable() {
  const bool staysOpen = node().parent()->activeInTree();  // the panel, which asks by itself whenever it opens
  if (staysOpen) ArenaManager::Instance()->RequireArenaInfo();
}

void ArenaBattleResultView::OnClickConfirmBtn() {
  SCRIPTED(OnClickConfirmBtn);
  Visible(false);
}

// ---- more challenges

static void say(int32_t tip) { SystemInfoManager::Instance()->Show(tip, {}); }

void ArenaBuyTimesViewcs::OnEnable() {
  // A number chosen at an earlier opening must not slip into this purchase.
  _buyTimes = 1;
  SetData();
  // He may be quicker than the answers about the arena, or about his last purchase.
  listen(ArenaEvents::UPDATE_ARENA_INFO, &ArenaBuyTimesViewcs::SetData);
  listen(ArenaEvents::UPDATE_ARENA_CHALLENGE_TIME, &ArenaBuyTimesViewcs::SetData);
}

void ArenaBuyTimesViewcs::SetData() {
  SCRIPTED(SetData);
  constexpr int32_t kLeft = 53118, kOnOffer = 53119, kDiamond = 3;
  left_->text(ExtensionUtil::ToLanguage(kLeft, arena().LeftTime));
  onOffer_->text(ExtensionUtil::ToLanguage(kOnOffer, arena().CanBuyTime));
  currency_->SetIcon(GameData::item_helper::GetIcon(kDiamond));
  UpdatePriceData();
}

void ArenaBuyTimesViewcs::UpdatePriceData() {
  SCRIPTED(UpdatePriceData);
  count_->text(toText(_buyTimes));
  // The total, not the price of one: at 10 diamonds each, 3 challenges show 30.
  price_->text(toText(_buyTimes * GameData::global_params_helper::GetAddArenaChallengeOneTimeNeedDiamond()));
}

void ArenaBuyTimesViewcs::OnClickAddBtn() {
  SCRIPTED(OnClickAddBtn);
  constexpr int32_t kNoMore = 33403;
  if (_buyTimes >= arena().CanBuyTime) return say(kNoMore);
  _buyTimes++;
  UpdatePriceData();
}

void ArenaBuyTimesViewcs::OnClickSubBtn() {
  SCRIPTED(OnClickSubBtn);
  constexpr int32_t kNoLess = 33402;
  if (_buyTimes <= 1) return say(kNoLess);
  _buyTimes--;
  UpdatePriceData();
}

void ArenaBuyTimesViewcs::OnClickConfirmBtn() {
  SCRIPTED(OnClickConfirmBtn);
  constexpr int32_t kTooMany = 33406;
  // Tested again although OnClickAddBtn stops at CanBuyTime: an answer may have lowered that limit
  // since, and with 0 on offer even the initial 1 is too many.
  if (arena().CanBuyTime < _buyTimes)
    say(kTooMany);
  else
    ArenaManager::Instance()->RequireBuyChallengeTime(_buyTimes);
  Visible(false);
}

// ---- the rewards of the places

static std::string textOfPlaces(const List<int32_t>& places) {
  constexpr int32_t kOnePlace = 53127, kFromTo = 53128;
  // Expects the first and the last place: {4, 10} is shown as a range, {1, 1} as a single place,
  // and a list of another size as no text.
  if (places.size() != 2) return "";
  return places[0] == places[1] ? ExtensionUtil::ToLanguage(kOnePlace, places[0])
                                : ExtensionUtil::ToLanguage(kFromTo, places[0], places[1]);
}

void ArenaRankAwardItem::Refresh() {
  using GameData::item_reward_helper;
  // Without a row the text, the icon and the rewards are emptied rather than skipped, so nothing
  // of an earlier record stays in the item.
  const auto row = GameData::arena_rank_reward::table[record()];
  places_->text(row ? textOfPlaces(*row->ranking()) : "");
  if (row)
    icon_->SetIcon(row->icon());
  else
    icon_->RemoveSprite();
  const auto reward = row ? item_reward_helper::GetItemRewardDataCfg(row->reward()) : nullptr;
  rewards_.show(reward ? item_reward_helper::GetItemInfoList(reward, int32_t(PlayerAvatar::Player()->vocation))
                       : nullptr);
}

void ArenaRankAwardView::OnEnable() {
  std::vector<int32_t> ids;
  GameData::arena_rank_reward::table.each([&](const auto& row) { ids.push_back(row->id()); });
  brackets_->Fill<ArenaRankAwardItem>(ids);
}

}  // namespace ModuleArena
