#pragma once
#include "kernel/List.h"
#include "protocol/chat.h"

// How the player and another one stand in one system of growth. The high side is that of whoever is stronger in all:
// here it may be the lower one. The bars are fractions of the larger value.
struct FightComparison : Object {
  CLASS(FightComparison, Object);
  FIELD(0, int64_t, highFight);
  FIELD(0, int64_t, lowFight);
  FIELD(0, std::string, highFightTxt);
  FIELD(0, std::string, lowFightTxt);
  FIELD(0, float, highPercent);
  FIELD(0, float, lowPercent);
  void compare(int64_t high, int64_t low);
};

struct SysChildFightData : FightComparison {
  CLASS(SysChildFightData, FightComparison);
  FIELD(0, int32_t, name);  // a language text
};

struct SystemFightData : FightComparison {
  CLASS(SystemFightData, FightComparison);
  FIELD(0, int32_t, group);       // also the language text of its title
  FIELD(0, int32_t, functionId);  // where the player improves it
  FIELD(0, Ref<List<Ref<SysChildFightData>>>, childFightList, make<List<Ref<SysChildFightData>>>());
  void BuildChildFightList();  // one for each part of the group, if it has several
};

// The attributes of the other player whose card is open, and how the two compare.
class ChatEntityAttrsData : public Object {
  CLASS(ChatEntityAttrsData, Object);
  FIELD(0, bool, IsHighMyFight);  // the player is at least as strong
  FIELD(0, Ref<List<Ref<SystemFightData>>>, SysFightList, make<List<Ref<SystemFightData>>>());

  void OnSyncAttrs(const Ref<PbAttrsObject>& data);  // in place of all that was there
  void ClearAttributeDict();
  void OnSyncOneAttrs(const Ref<PbAttrsData>& pbd);
  double GetAttribute(int32_t attributeId);  // the usual one when the server has not sent it
  Ref<List<double>> GetAttrValue(const Ref<List<int32_t>>& attrIds);
  int64_t GetSysFight(int32_t system);
  int64_t GetGroupFight(int32_t group);
  int64_t GetSelfGroupFight(int32_t group);
  void CompareFight();
  void BuildSysFightData();

 private:
  OrderedMap<int32_t, double> values_;
};
