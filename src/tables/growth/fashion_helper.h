#pragma once
#include "tables/growth/appearanceTables.h"

namespace GameData {

// An unknown fashion is told on the console and answers 0, the empty text or none. A vocation that a fashion has
// nothing for gets the same answers in silence.
class fashion_helper : public Object {
  CLASS(fashion_helper, Object);
  static Ref<fashion> GetInstanceCfg(int32_t id);
  static std::string GetName(int32_t fashion_id);  // that of its first material

  static int32_t GetModel(int32_t fashion_id, int32_t vocation);
  static std::string GetCombatControllerPath(int32_t fashion_id, int32_t vocation);
  static std::string GetUIControllerPath(int32_t fashion_id, int32_t vocation);
  // in metres
  static float GetHeight(int32_t fashion_id);
  static float GetRadius(int32_t fashion_id);
  static Ref<List<float>> GetShowParamInUI(int32_t id);

  // The dress-up types from 4 on have icons; those of head pictures differ by vocation, and only these have an effect.
  static int32_t GetDressUpExtraIconId(uint32_t fashion_id, uint32_t vocation);
  static int32_t GetDressUpBigIconId(uint32_t fashion_id, uint32_t vocation);
  static std::string GetDressUpFx(uint32_t fashion_id);
};

// The icon of a player's head: the head picture that he wears, else that of his vocation (0: none worn).
int32_t portraitIcon(uint32_t headPicture, uint32_t vocation);

}  // namespace GameData
