/*
 * Supplies parameters for chat, guilds, VIP and investment, marriage, red envelopes, lotteries and
 * trade. Nearly all of it is direct: a row reads one number, list, map or text, and some rows also
 * name a static field to hold it. A few rows convert units, pick an entry by position, or compare
 * the parameter with the player's charge or the current language. The one method written out sorts
 * its held list in place before handing it over.
 */
#include "storage/SystemConfig.h"
#include "tables/system/accessors.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

// The opening list holds whole hours, start first and end second; multiplied by 3600 they become
// seconds of the day, so [9, 21] gives 32400 and 75600. CanQuickBuy compares in 64 bits, and a
// charge equal to the parameter is already enough. GetGoldUpLimit differs from its neighbours in
// reading a map and looking up the id in it, although its parameter's name ends like those of
// plain numbers.
PARAM(int32_t, GetOffMarketStartSecondOfDay, entry(Id::black_market_open_time, 0) * 3600)
PARAM(int32_t, GetOffMarketEndSecondOfDay, entry(Id::black_market_open_time, 1) * 3600)
PARAM(bool, CanQuickBuy,
      int64_t(PlayerAvatar::Player()->accumulated_charge) >= number(Id::item_replace_authority_diamond))
PARAM(Ints, GetLookNewInfoTipsChannelList, list(Id::show_news_notic))
PARAM(int32_t, GetTalkOpenLevel, number(Id::talk_open_level))
PARAM(int32_t, GetBattleChatVoiceMaxTime, number(Id::client_chat_voice_secs))
PARAM(int32_t, GetRecentEnemyNum, number(Id::recent_enemy_num))
PARAM(int32_t, GetHistoryEnemyNum, number(Id::history_enemy_num))
PARAM_OF(int32_t, GetGoldUpLimit, id, map(Id::gold_up_limit_i)->entries.get(id))
PARAM(Ints, GetSurvivalTeamShortcutChat, list(Id::survive_team_notice_l))
PARAM(int32_t, GetGuildJoinLevelLimit, number(Id::guild_join_level_limit_i))
PARAM(int32_t, GetChangeNameCostItemId, number(Id::change_name_item_i))
PARAM(int32_t, GetChangeNameCostDiamondNum, number(Id::change_name_cost_i))
PARAM(int32_t, GetLotteryNoticeMaxCount, number(Id::lottery_notice_max_count_i))
PARAM(uint32_t, GetAutoCloseGuildInvitePanelTime, number<uint32_t>(Id::alliance_invite_auto_reject_time_i))
PARAM(IntMap, GetAllianceModifyNameCosts, map(Id::alliance_modify_name_costs_m))
PARAM(int32_t, GetAllianceShowPageCount, number(Id::alliance_show_page_count_i))
PARAM(int32_t, GetDailyLoginVipExp, number(Id::login_daily_vipexp_i))
PARAM(IntMap, GetConsumptionVipExp, map(Id::consumption_vipexp_m))
PARAM(Ints, GetInvestmentPlanTimesShowList, list(Id::investment_plan_times_show_l))
PARAM(Ints, GetInvestmentMonthTimesShowList, list(Id::investment_month_times_show_l))
PARAM(int32_t, GetAllianceCellCountLimit, number(Id::alliance_cell_count_limit_i))
PARAM(int32_t, GetInvestmentMonthNeedDiamond, number(Id::investment_month_need_diamond_i))
PARAM(Ints, GetAlliacenDonateItemLimitList, list(Id::alliance_donate_item_limit_l))
PARAM(IntMap, GetAlliancePkgDefaultReward, map(Id::alliance_pkg_default_reward_m))
PARAM(int32_t, GetAllianceRankTitleAutoGetTime, number(Id::alliance_rank_title_auto_get_time_i))
PARAM(Ints, GetFirstChargeAdShowLevelLimit, list(Id::first_charge_ad_show_level_limit_l))
PARAM(int32_t, GetCurrencyPopupMaxCount, number(Id::currency_popup_max_count_i))

auto global_params_helper::GetGuildDefenseTimes() -> Ints {
  // Written out because the list has to be put in order on its way to the caller, which a plain
  // row does not do.
  SCRIPTED_STATIC(global_params_helper, GetGuildDefenseTimes);
  // Bound by reference to the static field, so the sort below works on the held list itself and no
  // copy is made. The order in the table therefore does not matter: [300, 60, 180] is handed over
  // as [60, 180, 300].
  auto& times = once(_guildDefenseTimesList, [] { return list(Id::lianmengshouwei_jindu_time_l); });
  std::sort(times->begin(), times->end());  // each time: callers may have changed it
  // Callers get the held list, not one of their own: what they change in it stays there, and the
  // next call reorders it under those who still hold it.
  return times;
}

// GetFlashSaleCountDown multiplies its parameter by 60, so 5 gives 300. The two luck lottery rows
// share one list, with the charge at position 0 and the maximum number at 1.
// IsLimitNameByServeName compares text, so only exactly "1" switches it on; "01" does not.
// GetMysteriousName holds its string wrapped in a Text, and the leading star takes it out again.
// The membership tests keep their lists through once but search at each call;
// IsOpenTenLotteryCheck thus follows a change of SystemConfig::Language, though not a later change
// in the list's parameter while the field stays filled.
KEPT_UNLESS(-1, int32_t, GetLoveLotCopyInstanceID, lovelot_copy_instanceid, number(Id::qingyuan_inst_id_i))
KEPT(Ints, GetLoveLotTestIcon, _loveLotTestIconList, filledList(Id::yuanfen_icon_id_l))
KEPT_UNLESS(-1, int32_t, GetLoveLotTestCountDown, lovelot_test_count_down, number(Id::yuanfencount_time_i))
KEPT_UNLESS(-1, int32_t, GetFlashSaleCountDown, flash_sale_countdown, number(Id::flash_sell_countdown_i) * 60)
PARAM(int32_t, GetAutoCareLevel, number(Id::auto_care_level_i))
PARAM(int32_t, GetMarriedNeedClosevalue, number(Id::get_married_need_closevalue_i))
KEPT(Ints, GetOrderWeddingPartyTime, _orderWeddingPartyTime, list(Id::order_wedding_party_time_l))
PARAM(int32_t, GetProposeThinkTime, number(Id::propose_think_time_i))
KEPT(Ints, GetLoverTitle, _loverTitle, list(Id::lover_title_l))
KEPT_UNLESS(-1, int32_t, GetShowFirstChargeTaskId, _showFirstChargeTaskId, number(Id::first_charge_auto_open_taskid_i))
PARAM(int32_t, GetChatCrossLevelLimit, number(Id::chat_cross_level_limit_i))
PARAM(int32_t, GetChatCrossCdLimit, number(Id::chat_cross_cd_limit_i))
PARAM(int32_t, GetVipCustomerServiceCharge, number(Id::vip_customer_service_charge_i))
KEPT(Ints, GetAlterMarrySignUpPanelTaskId, marrySignUpTask, list(Id::marry_sign_up_atutoshow_l))
KEPT_UNLESS(-1, int32_t, GetGainLuckLotteryCharge, _gainLuckLotteryCharge, entry(Id::luck_lottery_charge_l, 0))
KEPT_UNLESS(-1, int32_t, GetMaxLuckLotteryNum, _maxLuckLotteryNum, entry(Id::luck_lottery_charge_l, 1))
KEPT_UNLESS(-1, int32_t, GetAutoBuyBackTime, _auto_buyback_time, number(Id::auto_buyback_time_i))
KEPT(Ints, GetEnvelopeNumLimitList, redEnvelopeNumLimitList, list(Id::red_envelope_num_limit_l))
KEPT(Ints, GetEnvelopeDesLimitList, redEnvelopeDesLimitList, list(Id::red_envelope_des_limit_l))
PARAM(int32_t, GetManualRedEnvelopeDayLimit, number(Id::manual_red_envelope_day_limit_i))
KEPT(Ints, GetManualEnvelopeDiamondLimitList, manualRedEnvelopeDiamondLimitList,
     list(Id::manual_red_envelope_diamond_limit_l))
KEPT(Ints, GetManualEnvelopeCountLimitList, manualRedEnvelopeCountLimitList,
     list(Id::manual_red_envelope_count_limit_l))
PARAM(int32_t, GetTodayFreeRefreshEggTime, number(Id::egg_refresh_num_i))
PARAM(int32_t, GetRefreshEggCDTime, number(Id::egg_refresh_time_i))
PARAM(int32_t, GetLuckyIconValue, number(Id::lucy_coin_i))
KEPT(int32_t, GetConsumptionSecondConfirmCondition, _consumptionSecondConfirmCondition,
     number(Id::consumption_second_confirm_condition_i))
KEPT_UNLESS(-1, int32_t, GetSecretCharRecord, _secret_chat_record, number(Id::secret_chat_record_i))
KEPT(Ints, GetMarketTypePriority, _market_type_priority, list(Id::market_type_priority_l))
PARAM_OF(bool, IsInSystemInfoInLimitList, systeminfo_id,
         ExtensionUtil::Contains(once(_systemInfoLimitList, [] { return list(Id::kill_notice_limit_id_l); }),
                                 systeminfo_id))
PARAM_OF(bool, IsNoticeChannelLimit, channelId,
         ExtensionUtil::Contains(once(_noticeChannelLimittList, [] { return list(Id::kill_notice_channel_limit_l); }),
                                 channelId))
PARAM(int32_t, GetSystemInfoInLimitNum, number(Id::kill_notice_num_i))
KEPT(Ints, GetLittleCrossCondition, _littleCrossCondition, list(Id::cross_chat_server16_l))
KEPT(int32_t, GetChatResponseRate, chat_response_rate, number(Id::chat_response_rate_i))
PARAM(bool, IsLimitNameByServeName, text(Id::name_diff_limit_i) == "1")
PARAM(std::string, GetMysteriousName, *once(mysterious_name, [] { return Text(text(Id::mysterious_man_s)); }))
PARAM(Ints, GetAddBindDiamondSeason, list(Id::add_bind_diamond_season_l))
PARAM(bool, IsOpenTenLotteryCheck,
      ExtensionUtil::Contains(once(_openTenLotteryVerList, [] { return texts(Id::free_lottery_redpoint_switch_s); }),
                              SystemConfig::Language))
PARAM(Ints, GetTradeMoneyParam, list(Id::trade_money_l))

}  // namespace GameData
