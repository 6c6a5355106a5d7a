/*
 * Supplies the tests of the panels with what they need: which panels a share has to cover, and the
 * values to open a panel with. sampleDataOf chooses one value by the id of the panel, and
 * subjectsOf widens it to a list where a panel can show several activities, features or bosses.
 * Some values are made up here, others come from the game's tables and the player's data, so the
 * game has to be running, and for tips and menus beside a button the main UI has to be open. Some
 * samples also change the player's data or a queue on the way.
 */
#include "panelSamples.h"

#include "combat/buffs/BufferData.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/festival/FestivalActivityTabPanel.h"
#include "features/boss/overlays/BossKilledPanel.h"
#include "features/boss/overlays/quickBossTips.h"
#include "features/character/skills/SkillData.h"
#include "features/daily/DailyForecastData.h"
#include "features/dungeon/copyRecords.h"
#include "features/dungeon/ReviveData.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/marriage/MarryData.h"
#include "features/welfare/hunt/LotteryRunButton.h"
#include "items/bag/BagUnlockPopupPanel.h"
#include "items/gain/ItemGainUseContinueDataWrapper.h"
#include "items/itemCreators.h"
#include "kernel/formats/json.h"
#include "kernel/text.h"
#include "protocol/guild.h"
#include "protocol/missions.h"
#include "protocol/territories.h"
#include "tables/instance/trialHelpers.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/itemPickers.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/hud/buttons/FunctionRecommendData.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ItemGainNoticeManager.h"
#include "ui/tips/marquees.h"
#include "ui/tips/MythEquipToolTipsDataWrapper.h"
#include "ui/tips/toolTipsData.h"
#include "world/player/ofPlayer.h"

namespace {

// What tips and menus stand beside.
eng::Node& tappedButton() {
  // The node is looked up in the main UI's panel, so that panel must exist when such a tip is
  // sampled.
  return *Handle(
      PanelManager::Instance()->GetPanel(PanelName::MainUIField)->node().find("Container_jineng/Container_jinengda1"));
}

// The feature that leads to a panel.
Value featureOf(int32_t panel) {
  // Several rows may lead to the same panel; the first in the table's order is taken here, and
  // subjectsOf gathers them all.
  return GameData::function::table.first([=](const auto& row) { return row->panel() == panel; });
}

// All that have one of its kind, such as the races of a new server.
std::vector<Value> activitiesLike(const Value& sample) {
  // The sample has to hold an Activity, which subjectsOf checks before it calls this. Ids that the
  // player has no activity for are passed over, and the sample itself is part of the result as
  // long as its id stands in the table.
  std::vector<Value> alike;
  for (const int32_t id : *GameData::activities_function::table->GetIndexList())
    if (const auto one = ofPlayer<ActivityDataManager>()->GetActivity(id))
      if (one->ActivityType() == sample.to<Ref<Activity>>()->ActivityType()) alike.push_back(one);
  return alike;
}

// CreateItemInfo builds an item as the client's panels use it; the notice wants the message inside
// it, hence CellItem->item_data. One piece of each item is told.
Ref<PbItemNotice> threeItems() {
  const auto notice = make<PbItemNotice>();
  for (int32_t item : {101, 102, 1000013})
    notice->rwd_items.push_back(ItemInfoCreator::CreateItemInfo(item, 1)->CellItem->item_data);
  return notice;
}

// The activity that a page of the festival shows; none for other panels.
Value activityOn(int32_t page) {
  // The first match in the order of the table wins. This is also the default of sampleDataOf, so a
  // panel that no case names gets an empty value unless an activity belongs to it.
  const auto activities = ofPlayer<ActivityDataManager>();
  for (const int32_t id : *GameData::activities_function::table->GetIndexList())
    if (const auto activity = activities->GetActivity(id))
      if (ModuleActivity::FestivalActivityTabPanel::pageOf(activity->ActivityType()) == page) return activity;
  return {};
}

}  // namespace

// Passed over before panelsOfShare counts, so these take no place in the shares.
bool isLeftOut(int32_t id) { return id == PanelName::BattleFloatTips || id == PanelName::BuffTips; }

// Panels go round the shares in turn: with three shares, the panels number 0, 3 and 6 would fall
// to share 0. Together the shares cover each panel once, as long as RegisteredPanels gives the
// same order in each run; a share of kPanelShares or more gets nothing. PANELS narrows the choice
// to ids separated by commas, and then just these are counted.
std::vector<int32_t> panelsOfShare(size_t share) {
  const char* const environment = std::getenv("PANELS");
  const auto chosen = splitNonEmpty(environment ? environment : "", ",");
  std::vector<int32_t> panels;
  size_t number = 0;
  for (const int32_t id : PanelManager::Instance()->RegisteredPanels()) {
    if (isLeftOut(id) || (!chosen.empty() && !std::ranges::count(chosen, toText(id)))) continue;
    if (number++ % kPanelShares == share) panels.push_back(id);
  }
  return panels;
}

// True if either set has the panel. Nothing derives the sets from the tables, so a new panel that
// leads into an instance has to be entered by hand.
bool isOnlyLookedAt(int32_t id) {
  const OrderedSet<int32_t> ids{
      PanelName::Login,      PanelName::SelectRole,  PanelName::CreateRole, PanelName::Reconnect,
      PanelName::NetError,   PanelName::SystemAlert, PanelName::Setting,    PanelName::ChallengeCopyResultPanel,
      PanelName::MainUIField};
  const OrderedSet<int32_t> leadingAway{PanelName::SingleCopy,        PanelName::SpaceTimeCopy,
                                        PanelName::ChallengeTower,    PanelName::ArtisanGod,
                                        PanelName::BroRunBattlePanel, PanelName::WorldBoss,
                                        PanelName::BossFamily,        PanelName::PersionalBoss,
                                        PanelName::GhostdomBoss,      PanelName::AncientBoss,
                                        PanelName::MainLineBoss,      PanelName::PeekOfGodOfWar,
                                        PanelName::QuickItemPanel,    PanelName::Arena,
                                        PanelName::EmptyBossPanel,    PanelName::BossSelectPanel};  // into an instance
  return ids.has(id) || leadingAway.has(id);
}

// The type of the value has to be the one that the panel reads: a wrapper, a message of the
// protocol, a row of a table, a plain number or nothing. A call can leave traces: ItemGainSingle
// puts a notice into a queue and MarryMe a proposal into the player's data, so a second call for
// the same opening does it again. subjectsOf makes such a call, too.
Value sampleDataOf(int32_t id) {
  switch (id) {
    case PanelName::SystemAlert:
    case PanelName::NetError:
    case PanelName::MessageBox: {
      const auto message = make<MessageBoxData>();
      message->title = "A question";
      message->content = "Do you really want to?";
      message->cancelAction = [] {};
      message->showCheckBox = true;
      message->checkBoxLabel = "Don't ask again";
      return message;
    }
    case PanelName::BagUnlockPopup: return ModuleBag::BagUnlockPopupWrapper::of(BagType::ItemBag, 20, 2);
    case PanelName::BagSellPopup:
      // Not made up: the equipment that lies in the player's bag, however much that is.
      return BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(BagItemType::Equip);
    case PanelName::ItemGainCurrency:
    case PanelName::ItemGainFloat:
      return std::vector{ItemInfoCreator::CreateItemInfo(1, 50), ItemInfoCreator::CreateItemInfo(101, 2)};
    case PanelName::ItemGainSingle:
      // This panel takes its items from the queue instead of its argument, so the value stays
      // empty.
      ItemGainNoticeManager::Instance()->ItemGainSingleCacheQueue.push_back(threeItems());
      return {};
    case PanelName::ItemGainMultiple:
    case PanelName::ItemGainMultipleFast: return threeItems();
    case PanelName::ItemGainUseContinue: {
      const auto gain = make<ItemGainUseContinueDataWrapper>();
      gain->itemUseData = ItemInfoCreator::CreateItemInfo(104, 2);
      gain->rewardList = {ItemInfoCreator::CreateItemInfo(101, 2), ItemInfoCreator::CreateItemInfo(102, 1)};
      return gain;
    }
    case PanelName::FunctionOpenEffect:
      return make<List<Ref<GameData::function>>>(std::vector{GameData::function_helper::GetFunction(1)});
    case PanelName::FunctionOpen: {
      const auto wings = make<BuffPanelWrapper>();
      wings->modelType = 3;
      wings->modelConfigId = 1;
      wings->modelId = 401;
      wings->nameId = 55805;
      wings->descId = 55806;
      return wings;
    }
    case PanelName::CopyResultPanel:
    case PanelName::ChallengeCopyResultPanel:
      // The names in the JSON are the fields of the message: 200 of item 1 and 2 of item 101 as
      // rewards.
      return fromJson<PbMopUpReward>(
          R"({"mission_id":2,"leave_times":1,"all_rewards":[{"item_id":1,"item_num":200},{"item_id":101,"item_num":2}]})");
    case PanelName::RevivePanel: return fromJson<ReviveData>(R"({"killerName":"Greyfang","cd":30,"num":10})");
    case PanelName::ItemUse: return ItemInfoCreator::CreateItemInfo(101, 1);
    case PanelName::ItemUseMulti: return std::vector{ItemInfoCreator::CreateItemInfo(552, 1)};
    case PanelName::ChallengeBossPhantomTips: return GameData::challenge_field_helper::GetConfig(1);
    case PanelName::FightLowTips: {
      const auto advice = make<ModuleMainUI::FunctionRecommendData>();
      advice->ids = make<List<int32_t>>(std::vector{1, 2});
      return advice;
    }
    case PanelName::ReplaceVocationTips: return std::vector{4, 2};
    case PanelName::FloatTips: return make<ToolTipsDataWrapper>("The bag is full", 0);
    case PanelName::Spotlight: return make<SpotlightData>("The gates of the arena open in five minutes", 1, 1);
    case PanelName::SpotlightTwo: return std::string("Greyfang has been slain");
    case PanelName::TitleObtainTips: return std::string("A new title: Newcomer");
    case PanelName::FunctionBox: return 552;
    case PanelName::FunctionTips: return GameData::function_helper::GetFunction(5501);
    case PanelName::GuildTerritoryTitleTips: return fromJson<PbAllianceTitle>(R"({"title_id":1,"notice_type":1})");
    case PanelName::MarryMe:
      // The proposal goes through receiveProposal, so that the panel and MarryData hold the same
      // one.
      ofPlayer<MarryData>()->receiveProposal(
          fromJson<PbProposerInfo>(R"({"proposer_dbid":101,"propose_class":2,"proposer_name":"Anna"})"));
      return ofPlayer<MarryData>()->proposerInfo;
    case PanelName::MarrySuccess:
    case PanelName::MarryCouple:
      return fromJson<PbMarriageInfo>(
          R"({"fere_dbid":101,"fere_vocation":2,"fere_name":"Anna","party_remain_count":2})");
    case PanelName::MarryAppointSuccess: return 12;
    case PanelName::CopyCheckBox: {
      const auto question = make<CopyCheckBoxData>();
      question->title = "Sweep";
      question->itemId = 4401;
      return question;
    }
    case PanelName::FightForceTip: return 1250;
    case PanelName::MessageConfirmBox:
      // The line break in the literal falls between two members, where JSON allows it; inside a
      // text it would not be valid.
      return fromJson<MessageConfirmBoxData>(R"({"title":"A question","content":"Do you really want to?",
          "toggleInfo":"Don't ask again","confirmLabel":"Yes","rejectLabel":"No"})");
    case PanelName::NumberSelect: return make<NumberSelectDataWrapper>();
    case PanelName::ItemUseSelectReward: return ItemInfoCreator::CreateItemInfo(101, 1);
    case PanelName::ItemSelectCount: {
      const auto question = make<ItemSelectCountWrapper>();
      question->title = "How many?";
      question->baseItemInfo = ItemInfoCreator::CreateItemInfo(101, 12);
      return question;
    }
    case PanelName::ItemToolTips:
    // With a number in place of a text, the wrapper of FloatTips describes an item.
    case PanelName::ItemShareToolTips: return make<ToolTipsDataWrapper>(101, PanelName::Empty);
    case PanelName::SealToolTips: return make<ItemToolTipsDataWrapper>(15001);
    case PanelName::DisassembleEquip: return ItemInfoCreator::CreateItemInfo(1000015, 1);
    case PanelName::EquipToolTips: return make<EquipToolTipsDataWrapper>(1000013);
    case PanelName::MythEquipToolTips: return make<MythEquipToolTipsDataWrapper>(13011);
    case PanelName::MythEquipBagPanel: return 1;
    case PanelName::MarketOnSaleEdit: return ItemInfoCreator::CreateItemInfo(101, 2);
    case PanelName::Tips: return make<TipsWrapper>("The rules", &tappedButton(), TipsDirection::Top);
    case PanelName::SimpleTips:
      return make<SimpleTipsDataWrapper>(make<Modules::Data::SkillData>(101), tappedButton().pos(), TipsDirection::Top);
    case PanelName::Interaction: {
      const auto stranger = make<InteractionDataWrapper>();  // of another server, so that the menu waits for no answer
      stranger->context = PanelName::SeasonLegionInfo;
      // The cast comes before the shift, as a 32-bit int can't be shifted by 32: 77 lands in the
      // upper half of the id, 330712481792 in all, and the lower half is 0.
      stranger->playerDbid = uint64_t(77) << 32;
      stranger->targetTopRightPos = stranger->targetBottomRightPos = tappedButton().pos().xy();
      stranger->maskBottomLeftPos = stranger->targetTopRightPos;
      stranger->offsetX = -260;
      return stranger;
    }
    case PanelName::ManorBossField: return GameData::function_helper::GetFunction(FunctionIdEnum::ManorFieldLindong);
    case PanelName::CrossManorBossField:
      return GameData::function_helper::GetFunction(FunctionIdEnum::CrossManorField1);
    case PanelName::ManorRankReward: return 2401;
    case PanelName::CrossManorInfo: return GameData::cross_territory_helper::GetCfgData(21);
    case PanelName::CrossManorBossInfo: return fromJson<PbBossInfo>(R"({"boss_id":26001,"boss_level":30})");
    case PanelName::CrossManorRewardTips:
      return fromJson<PbCrossTerritoryReward>(R"({"territory_id":21,"score_datas":[{"role_name":"QW5uYQ==",
          "show_value":900}],"kills_datas":[{"role_name":"QW5uYQ==","show_value":60}]})");
    case PanelName::BossKilled: {
      const auto boss = make<BossKillWrapper>();
      boss->boss_id = 8001;
      boss->map_type = 8;
      return boss;
    }
    case PanelName::BossConsumeTip: {
      const auto price = make<BossConsumeTipDataWrapper>();
      price->itemId = 104;
      price->itemCnt = 3;
      price->instId = 901;
      return price;
    }
    case PanelName::QuickItemPanel: {
      const auto news = make<BossQuickTipWrapper>();
      news->boss_id = 8001;
      news->mission_id = 801;
      news->type = 8;
      news->fresh_type = BossFreshType::BossRevive;
      return news;
    }
    case PanelName::OfflineHangResultTips: return 1;
    case PanelName::DailyForecast:
      return make<DailyForecastWrapper>(DailyForecastType::Open, GameData::daily::table[1], 2000, 1800);
    case PanelName::PeekOfGodOfWar: return GameData::function_helper::GetFunction(103);
    case PanelName::Combine: return GameData::function_helper::GetFunction(81);
    case PanelName::SprintRankRank:
    // Activity 27 stands for its kind: subjectsOf replaces it with those of the same type.
    case PanelName::SprintRankFunction: return ofPlayer<ActivityDataManager>()->GetActivity(27);
    // pageOf leads to the map, not to the exchange, so the activity is looked up by the map's
    // page.
    case PanelName::ExploreExchangePanel: return activityOn(PanelName::ExploreMapPanel);
    case PanelName::LotteryBuyKey: {
      const auto offer = make<ModuleLottery::LotteryBuyKeyWrapper>();
      offer->lottery = ofPlayer<LotteryDataManager>()->GetLotteryData(1);
      offer->totalCount = 9;
      return offer;
    }
    case PanelName::TimeLimitFestivalActivityTab:
    case PanelName::OpenServerActivityTab:
    case PanelName::EggHittingActivity:
    case PanelName::FreeBuy:
    case PanelName::Lottery:
    case PanelName::LevelReward:
    case PanelName::SignIn:
    case PanelName::Pray:
    case PanelName::NoticeRead:
    case PanelName::ActivateCode:
    case PanelName::BindMobile: return featureOf(id);
    default: return activityOn(id);
  }
}

std::vector<Value> subjectsOf(int32_t id) {
  const Value sample = sampleDataOf(id);
  // The kind of the sample decides first: an activity is widened to its like before the id is
  // looked at, so a case below for such a panel would not be reached.
  if (cast<Activity>(sample.object())) return activitiesLike(sample);
  switch (id) {
    case PanelName::CrossManorInfo:
      return {GameData::cross_territory_helper::GetCfgData(21), GameData::cross_territory_helper::GetCfgData(22)};
    case PanelName::BossKilled: {
      const auto other = make<BossKillWrapper>();
      other->boss_id = 8002;
      other->map_type = 8;
      return {sample, other};
    }
    default: break;
  }
  std::vector<Value> features;
  GameData::function::table.each([&](const auto& row) {
    if (row->panel() == id) features.push_back(row);
  });
  // The rows replace the sample if it is a row itself or holds no object. Another object, such as
  // a MessageBoxData, is what the panel reads, so it stays, even if rows lead to the panel.
  if (!features.empty() && (!sample.object() || cast<GameData::function>(sample.object()))) return features;
  // An empty sample is returned as well: the list then has one empty value, not none.
  return {sample};
}
