/*
 * Gives names to ids of the colour table and offers static lookups that turn an id into a colour
 * value, a hex token or tagged text. Some forms skip the table and take channels or hex digits
 * directly. The quality forms first turn a quality into a colour id and then use the same lookups,
 * so a script that supplies the id serves them all.
 */
#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

namespace Common::Global {

// Colours by their id in the colour table, as values and for rich text. An unknown id is white.
class ColorDefine : public Object {
  CLASS(ColorDefine, Object);
  static Color GetColorById(int32_t colorId);
  // With the "#", which GetColorByHex does not accept.
  static std::string GetColorHexToken(int32_t colorId);  // "#FF8000"
  static std::string GetColorHtmlStringByColorId(int32_t colorId, const std::string& content);
  // Channels are whole numbers from 0 to 255, not the fractions that Color holds; the table is not
  // asked.
  static std::string GetColorHtmlString(int32_t r, int32_t g, int32_t b, const std::string& content);
  static Color GetColorByHex(const Text& hex);  // "FF8000"; white for any other length

  // What item qualities and colours are called is up to the scripts, which replace these.
  static int32_t GetNewQualityColorId(int32_t quality);  // without them 0
  // Treats the id 0 as missing, so a script can't use 0 for a real colour here.
  static Color GetNewQualityColor(int32_t quality);      // without them it throws
  static std::string GetQualityWithColorHtmlString(int32_t qualityId, const std::string& content);
  static std::string GetColorName(int32_t colorId);  // without them it throws

  // Ids of the colour table.
  CONSTANT(int32_t, COLOR_ID_WHITE, 1);
  CONSTANT(int32_t, COLOR_ID_BLUE, 2);
  CONSTANT(int32_t, COLOR_ID_PURPLE, 3);
  CONSTANT(int32_t, COLOR_ID_ORANGE, 4);
  CONSTANT(int32_t, COLOR_ID_RED, 5);
  CONSTANT(int32_t, COLOR_ID_PINK, 6);
  CONSTANT(int32_t, COLOR_ID_GOLDEN, 7);
  CONSTANT(int32_t, COLOR_ID_DARK_GOLDEN, 8);
  CONSTANT(int32_t, COLOR_ID_DARK_BLUE, 9);
  CONSTANT(int32_t, COLOR_ID_SKY_BLUE, 10);
  CONSTANT(int32_t, COLOR_ID_DARK_PINK, 11);
  CONSTANT(int32_t, COLOR_ID_GRAY, 12);
  // The chat colours take the ids 13 to 20 without a gap.
  CONSTANT(int32_t, COLOR_ID_CHAT_ALL, 13);
  CONSTANT(int32_t, COLOR_ID_CHAT_WORLD, 14);
  CONSTANT(int32_t, COLOR_ID_CHAT_NEARBY, 15);
  CONSTANT(int32_t, COLOR_ID_CHAT_TEAM, 16);
  CONSTANT(int32_t, COLOR_ID_CHAT_GUILD, 17);
  CONSTANT(int32_t, COLOR_ID_CHAT_PRIVATE, 18);
  CONSTANT(int32_t, COLOR_ID_CHAT_HELP, 19);
  CONSTANT(int32_t, COLOR_ID_CHAT_RUMOR, 20);
  CONSTANT(int32_t, COLOR_ID_DARK_PURPLE, 21);
  CONSTANT(int32_t, COLOR_NUMBER_GREEN, 22);
  CONSTANT(int32_t, COLOR_NUMBER_BLUE, 23);
  // The numbers are row ids and not positions, so the jumps between them, such as this one from 23
  // to 30, must stay.
  CONSTANT(int32_t, PLAYER_AVATAR_INFO_COLOR, 30);
  CONSTANT(int32_t, ENTITY_AVATAR_INFO_COLOR, 31);
  CONSTANT(int32_t, ENTITY_NPC_INFO_COLOR, 32);
  CONSTANT(int32_t, COLOR_ID_NEW_GREEN, 33);
  CONSTANT(int32_t, COLOR_ID_NEW_BLUE, 34);
  CONSTANT(int32_t, COLOR_ID_NEW_PURPLE, 35);
  CONSTANT(int32_t, COLOR_ID_NEW_ORANGE, 36);
  CONSTANT(int32_t, COLOR_ID_NEW_DARK_GOLDEN, 37);
  CONSTANT(int32_t, COLOR_ID_GUILD_NAME, 48);
  CONSTANT(int32_t, COLOR_ID_SUIT_MEET, 49);
  CONSTANT(int32_t, COLOR_ID_SUIT_NOT_MEET, 50);
  CONSTANT(int32_t, COLOR_ID_PURE_WHITE, 51);
  CONSTANT(int32_t, COLOR_ID_TEXT_GOLDEN, 57);
  // The rune colours have rows of their own, 58 to 64, apart from the general colours of similar
  // name above.
  CONSTANT(int32_t, COLOR_ID_RUNE_GREEN, 58);
  CONSTANT(int32_t, COLOR_ID_RUNE_BLUE, 59);
  CONSTANT(int32_t, COLOR_ID_RUNE_PURPLE, 60);
  CONSTANT(int32_t, COLOR_ID_RUNE_ORANGE, 61);
  CONSTANT(int32_t, COLOR_ID_RUNE_RED, 62);
  CONSTANT(int32_t, COLOR_ID_RUNE_PINK, 63);
  CONSTANT(int32_t, COLOR_ID_RUNE_GLODEN, 64);
  CONSTANT(int32_t, COLOR_ID_BOSS_LIST_LIGHT_YELLOW, 65);
  CONSTANT(int32_t, COLOR_ID_BOSS_LIST_DEEP_YELLOW, 66);
  CONSTANT(int32_t, COLOR_GUANG_MING, 67);
  CONSTANT(int32_t, COLOR_LIN_DONG, 68);
  CONSTANT(int32_t, COLOR_QIANG_WEI, 69);
};

// Holds a colour fixed in code: changing the table doesn't affect it, and it has no id for the
// lookups above.
class ColorConst : public Object {
  CLASS(ColorConst, Object);
  // Three equal channels of 186 / 255, about 0.73, make a light gray; the last 1 is full opacity.
  CONSTANT(Color, FontGray, Color(186 / 255.f, 186 / 255.f, 186 / 255.f, 1));
};

}  // namespace Common::Global

using Common::Global::ColorDefine;
