#include "ui/hud/numbers/glyphs.h"

#include "combat/skills/CombatSystemTools.h"

namespace hud {

void GlyphLine::addWord(std::string_view word) {
  // In the order of their characters, with their widths.
  static constexpr std::pair<std::string_view, float> kWords[]{
      {"expbaifenhao", 36},          {"expkuohaoyou", 18},   {"expkuohaozuo", 19}, {"exp", 84},
      {"gongjishanghaixishou", 214}, {"gongjishangbi", 141}, {"gongjiwudi", 141},  {"beigongjishanghaixishou", 214},
      {"beigongjishanbi", 141},      {"beigongjiwudi", 141}, {"baoji", 85},        {"huixin", 81},
      {"huixinbaoji", 112},          {"zijihuixue", 29},     {"zijidiaoxue", 30},  {"chongwuzhandoujiaoya", 42}};
  const auto found = std::ranges::find(kWords, word, [](const auto& row) { return row.first; });
  if (found == std::end(kWords)) return;
  text += char('!' + (found - kWords));
  width += found->second;
}

// Ten characters for each style, from "1" on. Those of the first count up, all others down.
void GlyphLine::addNumber(uint64_t number, std::string_view style) {
  static constexpr std::string_view kStyles[]{
      "baoji", "huixin", "huixinbaoji", "zijihuixue", "chongwuzhandoushu", "zijidiaoxue", "duifangdiaoxue"};
  static constexpr float kUsual[]{26, 16, 27, 26, 27, 28, 26, 27, 27, 26},
      kWide[]{29, 18, 30, 29, 29, 31, 28, 29, 29, 28};
  const size_t block = std::ranges::find(kStyles, style) - kStyles;
  if (block == std::size(kStyles)) return;
  for (const char character : std::to_string(number)) {
    const int digit = character - '0';
    text += char('1' + block * 10 + (block == 0 ? digit : 9 - digit));
    width += (style == "huixinbaoji" ? kWide : kUsual)[digit];
  }
}

HitLook lookOfHit(int32_t type) {
  switch (type) {
    case AttackTypeNew::ATTACK_NORMAL: return {"duifangdiaoxue", ""};
    case AttackTypeNew::ATTACK_CRITICAL: return {"baoji", "baoji"};
    case AttackTypeNew::ATTACK_SMASH: return {"huixin", "huixin"};
    case AttackTypeNew::ATTACK_SMASH_CRITICAL: return {"huixinbaoji", "huixinbaoji"};
    case AttackTypeNew::ATTACK_PET: return {"chongwuzhandoushu", "chongwuzhandoujiaoya"};
    case AttackTypeNew::ATTACK_MISS: return {"", "gongjishangbi"};
    case AttackTypeNew::ATTACK_DAMAGE_ABSORB: return {"", "gongjishanghaixishou"};
    case AttackTypeNew::ATTACK_INVINCIBLE: return {"", "gongjiwudi"};
    case AttackTypeNew::ATTACK_SELF_NORMAL: return {"zijidiaoxue", "zijidiaoxue"};
    case AttackTypeNew::ATTACK_SELF_MISS: return {"", "beigongjishanbi"};
    case AttackTypeNew::ATTACK_SELF_DAMAGE_ABSORB: return {"", "beigongjishanghaixishou"};
    case AttackTypeNew::ATTACK_SELF_INVINCIBLE: return {"", "beigongjiwudi"};
    case AttackTypeNew::ADD_HP: return {"zijihuixue", "zijihuixue"};
    default: return {};
  }
}

GlyphLine lineOfHit(int64_t change, int32_t type) {
  GlyphLine line;
  line.addWord(lookOfHit(type).word);
  if (change != 0) line.addNumber(change < 0 ? 0 - uint64_t(change) : uint64_t(change), lookOfHit(type).digitStyle);
  return line;
}

}  // namespace hud
