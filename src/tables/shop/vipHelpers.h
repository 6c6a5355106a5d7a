#pragma once
#include "kernel/Enum.h"
#include "tables/shop/vipTables.h"

namespace GameData {

// The rights: rows of vip_sys.
CONSTANTS(vip_sys_enum, accumulated_charge_i = 1, personal_add_num_i = 4, ghostdom_add_num_i = 5, vip_bless_times_i = 7,
          pet_devour_exp_add_rate_i = 8, ancient_add_num_i = 10, ancient_boss_num_i = 11, carpenter_add_rate_i = 12,
          friend_offline_msg_limit_i = 115, alliance_vip_red_envelope_need_i = 116);

// The VIP experience of a level, both ends included. To the scripts it is a pair.
class VipExpRange : public Object {
  CLASS(VipExpRange, Object);
  FIELD_AS("Key", 0, int32_t, minimum);
  FIELD_AS("Value", 0, int32_t, maximum);
  VipExpRange(int32_t minimum, int32_t maximum) : minimum(minimum), maximum(maximum) {}
};

// A right has a text for each VIP level from 0 to 12, and may have other texts in a season. An unknown right or level
// and an empty text are 0; a text that is no number throws.
class vip_sys_helper : public Object {
  CLASS(vip_sys_helper, Object);
  using Texts = Ref<ById<std::string>>;  // by level
  static constexpr int32_t kHighestLevel = 12;
  STATIC_FIELD(Ref<ById<Texts>>, VipRights);
  STATIC_FIELD(Ref<List<Ref<VipExpRange>>>, _vipLevelExpList);  // by level
  STATIC_FIELD(int32_t, _lowestVipLevelSendOfflineMsg);
  STATIC_FIELD(int32_t, _lowestVipLevelSendAllianceRedEnvelope);

  static Ref<vip_sys> GetVipConfig(int32_t id);  // may be none
  static Texts GetVipRight(const Ref<vip_sys>& config);
  static Text GetVipValue(int32_t id, int32_t vipLevel);  // may be none

  static void InitVipLevelExpList();
  static int32_t GetVipLevel(int32_t vipExp);  // the lowest whose range holds it; else 0
  static Ref<VipExpRange> GetVipExpRange(int32_t vipLevel);

  static int32_t GetMarketTaxRate(int32_t vipLevel);  // per cent. The market has no other rights in a season.
  static int32_t GetMarketCanUsePasswordMinLevel();   // the highest when no level has the right
  static int32_t GetInstanceAddNum(int32_t vipLevel, int32_t type);  // entries to the bosses of this type of instance
  static int32_t GetPrayTimesLimitByVipLevel(int32_t vipLevel, int32_t prayType);
  static int32_t GetPetEquipmentDevourAddExpByVipLevel(int32_t vipLevel);
  static int32_t GetOfflineMsgLimitByVipLevel(int32_t vipLevel);
  static int32_t GetAddRateByVipLevel(int32_t vipLevel);  // of the rewards in the artisan's dungeon
  static int32_t GetLowestVipLevelSendOfflineMsg();
  static int32_t GetLowestVipLevelSendAllianceRedEnvelope();

 private:
  static void forgetOtherSeason();
  static const List<Ref<VipExpRange>>& expRanges();
  static int32_t lowestLevelWith(int32_t right, int32_t& known);
};

// The lines on the page of each level.
class vip_content_helper : public Object {
  CLASS(vip_content_helper, Object);
  STATIC_FIELD(Ref<Groups<std::string>>, _vipContentDic);
  static Ref<List<std::string>> GetSortedRightDescIdList(int32_t vipLevel);  // never none
  static Ref<List<int32_t>> GetVipLevelList();                               // those that have lines, ascending

 private:
  static const Groups<std::string>& pages();
};

class vip_card_helper : public Object {
  CLASS(vip_card_helper, Object);
  static RowList<vip_card> GetSortedVipCardList();
};

}  // namespace GameData
