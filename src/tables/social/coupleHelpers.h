#pragma once
#include "tables/social/coupleTables.h"

namespace GameData {

// Unknown rows are none, or answer 0, without a complaint.

CONSTANTS(PartyType, Wedding = 1);

// Stamps are the server's, in seconds. A party lasts until its instance is won; an unknown one is never open.
class party_helper : public Object {
  CLASS(party_helper, Object);
  STATIC_FIELD(Ref<ById<uint32_t>>, partyBeginStampDict);
  static Ref<party> GetCfgData(int32_t id);
  static Ref<party> GetPartyData(int32_t type, int32_t funcId);
  static bool IsOpening(int32_t id, int64_t beginStamp);  // also shortly before it begins
  static bool IsOpeningNoAheadTime(int32_t id, int64_t beginStamp);
  static int32_t GetDurationTime(int32_t id);                   // ms
  static uint32_t GetPartyStamp(int32_t hour, int32_t minute);  // today, even if that is over
  // As the server has announced it.
  static void AddPartyBeginStamp(int32_t id, uint32_t partyBeginStamp);
  static uint32_t GetPartyBeginStamp(int32_t id);
};

class propose_data_helper : public Object {
  CLASS(propose_data_helper, Object);
  static Ref<propose_data> GetCfgData(int32_t id);
};

class pandora_box_helper : public Object {
  CLASS(pandora_box_helper, Object);
  static Ref<pandora_box> GetCfgData(int32_t id);
};

// How close two friends are.
class Intimate_helper : public Object {
  CLASS(Intimate_helper, Object);
  static Ref<intimate> GetConfig(int32_t id);
  static RowList<intimate> GetIntimateInfoList();
  static int32_t GetItemCount();
  static int32_t MaxIntimate();
  static int32_t GetDegree(int32_t num);   // the text of the first degree whose bound is not below it, else of the last
  static Ref<ById<int32_t>> degreeDict();  // those texts by their bounds
  static int32_t MaxLevelNum();            // the last bound
};

// What one gift is worth.
class intimate_item_helper : public Object {
  CLASS(intimate_item_helper, Object);
  static int32_t GetIntimate(int32_t itemId);
  static int32_t GetCharmingValue(int32_t itemId);
};

}  // namespace GameData
