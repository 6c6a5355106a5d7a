#pragma once
#include "tables/basic/textTables.h"

namespace GameData {

// The texts that take the place of others in a season.
class season_chinese_helper : public Object {
  CLASS(season_chinese_helper, Object);
  static Ref<season_chinese> GetConfig(int32_t id);
  static int32_t GetFinalId(int32_t id);  // the text to show now
};

// Models and effects that differ by the region's language.
class multi_language_model_helper : public Object {
  CLASS(multi_language_model_helper, Object);
  static bool HasMultiModel(int32_t id);  // is there one for this client's language?
};
class fx_lang_helper : public Object {
  CLASS(fx_lang_helper, Object);
  static Ref<fx_id_lang> GetConfig(int32_t id);
  static int32_t GetFxId(int32_t id, const std::string& language);
};

// How one kind of floating combat text moves. Times are in seconds, heights in metres.
class inexact_enunciation_data : public Object {
  CLASS(inexact_enunciation_data, Object);
  FIELD(0, float, _height, 30);
  FIELD(0, float, _shiftWidth);
  FIELD(0, float, _sit_time);
  FIELD(0, float, _angle_offset_min);
  FIELD(0, float, _angle_offset_max);
  FIELD(0, float, _left_mapping_angle_min);
  FIELD(0, float, _left_mapping_angle_max);
  FIELD(0, float, _right_mapping_angle_min);
  FIELD(0, float, _right_mapping_angle_max);
  FIELD(0, float, _shiftSpeed);
  FIELD(0, float, _fly_time);
  FIELD(0, int32_t, _fly_end);
  FIELD(0, float, _rise_time);
  FIELD(0, float, _rise_speed);
  FIELD(0, float, _rise_remain_time);
  FIELD(0, float, _fadeStartTime);
  FIELD(0, float, _fadeRate);
  FIELD(0, float, _startScale, 1);
  FIELD(0, float, _remain_time);
  struct ScaleStep {
    float start, end, rate;
  };
  std::vector<ScaleStep> scaleDataQueue;
};

// The looks of texts, by the number in their style marks.
class style_helper : public Object {
  CLASS(style_helper, Object);
  static Ref<font_style> GetStyle(int32_t styleId);
  static std::string ColorHexToRGB(const std::string& strHexColor);  // "#FF8000" is "255,128,0"; "" for other lengths
};

// The characters that players may not write.
class special_character_helper : public Object {
  CLASS(special_character_helper, Object);
  static Ref<special_character> GetConfig(const std::string& language);  // that of "default" for any other; may be none
};

}  // namespace GameData
