#pragma once
#include "features/character/SystemFightData.h"
#include "protocol/avatars.h"

namespace Modules::Data {

// The attributes of another player who is being looked at, and how his fight force compares with the player's own.
class ChatEntityAttrsData : public Object {
  CLASS(ChatEntityAttrsData, Object);
  FIELD(0, Ref<List<Ref<SystemFightData>>>, SysFightList, make<List<Ref<SystemFightData>>>());
  FIELD(0, bool, IsHighMyFight);  // is the player's own the higher one?

  void OnSyncAttrs(const Ref<PbAttrsObject>& data);  // in place of all that was there
  void OnSyncOneAttrs(const Ref<PbAttrsData>& pbd);
  double GetAttribute(int32_t attributeId) const;  // the table's own where the server has sent none
  Ref<List<double>> GetAttrValue(const Ref<List<int32_t>>& attrIds) const;
  int64_t GetSysFight(int32_t system) const;
  int64_t GetGroupFight(int32_t group) const;
  int64_t GetSelfGroupFight(int32_t group) const;
  void CompareFight();
  void BuildSysFightData();

 private:
  OrderedMap<int32_t, double> values_;
};

}  // namespace Modules::Data

using Modules::Data::ChatEntityAttrsData;
