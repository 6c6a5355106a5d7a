#pragma once
#include "tables/growth/warSpiritTables.h"

// Whatever is unknown answers 0 or none.
namespace GameData {

class war_spirit_helper : public Object {
  CLASS(war_spirit_helper, Object);
  static Ref<war_spirit> GetCfg(int32_t id);
  // what the transformed player wears
  static int32_t GetFashionId(int32_t id);
  static int32_t GetSuperFashionId(int32_t id);
  static int32_t GetShowFx(int32_t id);
};

class war_spirit_appearance_helper : public Object {
  CLASS(war_spirit_appearance_helper, Object);
  static Ref<war_spirit_appearance> GetCfg(int32_t id);
  static int32_t GetEffect(int32_t id);
};

// The skills that a spirit lends at exactly these levels: no lower one stands in.
class war_spirit_spell_helper : public Object {
  CLASS(war_spirit_spell_helper, Object);
  using ByQuality = ById<Ref<war_spirit_spell>>;
  using ByStar = ById<Ref<ByQuality>>;
  STATIC_FIELD(Ref<ById<Ref<ByStar>>>, dic);
  static Ref<war_spirit_spell> GetCfg(int32_t id);
  static void Init();
  static Ref<List<int32_t>> GetCommonSpell(int32_t spirit, int32_t star, int32_t quality);
  static int32_t GetActiveSpell(int32_t spirit, int32_t star, int32_t quality);
  static Ref<List<int32_t>> GetChangeAttackSpell(int32_t spirit, int32_t star, int32_t quality);

 private:
  static Ref<war_spirit_spell> rowAt(int32_t spirit, int32_t star, int32_t quality);
};

}  // namespace GameData
