/*
 * Writes a hit as a string in the picture font and adds up its width on the way. lookOfHit chooses
 * a word and a digit style for the attack type, and lineOfHit appends the word and then the digits
 * to a GlyphLine. The characters are computed from positions in the tables, so the order of the
 * rows is part of the font's layout and must not change without it.
 */
#include "ui/hud/numbers/glyphs.h"

#include "combat/skills/CombatSystemTools.h"
#include "ui/hud/numbers/artNames.h"

DESCRIBE(ArtNumberTypeNew, ArtWordNew)

namespace hud {

void GlyphLine::addWord(std::string_view word) {
  // In the order of their characters, with their widths.
  static constexpr std::pair<std::string_view, float> kWords[]{{"expbaifenhao", 36},
                                                               {"expkuohaoyou", 18},
                                                               {"expkuohaozuo", 19},
                                                               {"exp", 84},
                                                               {ArtWordNew::DAMAGE_ABSORB, 214},
                                                               {ArtWordNew::MISS, 141},
                                                               {ArtWordNew::INVINCIBLE, 141},
                                                               {ArtWordNew::SELF_DAMAGE_ABSORB, 214},
                                                               {ArtWordNew::SELF_MISS, 141},
                                                               {ArtWordNew::SELF_INVINCIBLE, 141},
                                                               {ArtWordNew::CRITICAL, 85},
                                                               {ArtWordNew::SMASH, 81},
                                                               {ArtWordNew::SMASH_CRITICAL, 112},
                                                               {ArtWordNew::HEAL, 29},
                                                               {ArtWordNew::SELF_BE_ATTACK, 30},
                                                               {ArtWordNew::Pet, 42}};
  const auto found = std::ranges::find(kWords, word, [](const auto& row) { return row.first; });
  // An empty word ends here too, which is how a normal attack gets digits alone.
  if (found == std::end(kWords)) return;
  // The row number counts from "!": "exp" in row 3 becomes "$". The 16 rows end at "0", right
  // before the "1" where the digits begin, so a further row would run into them.
  text += char('!' + (found - kWords));
  width += found->second;
}

// Ten characters for each style, from "1" on. Those of the first count up, all others down.
void GlyphLine::addNumber(uint64_t number, std::string_view style) {
  // The place in this list is the number of the style's block. Seven blocks of ten reach from "1"
  // to "v".
  static constexpr std::string_view kStyles[]{
      ArtNumberTypeNew::CRITICAL, ArtNumberTypeNew::SMASH,     ArtNumberTypeNew::SMASH_CRITICAL, ArtNumberTypeNew::HEAL,
      ArtNumberTypeNew::Pet,      ArtNumberTypeNew::BE_ATTACK, ArtNumberTypeNew::ATTACK};
  static constexpr float kUsual[]{26, 16, 27, 26, 27, 28, 26, 27, 27, 26},
      kWide[]{29, 18, 30, 29, 29, 31, 28, 29, 29, 28};
  const size_t block = std::ranges::find(kStyles, style) - kStyles;
  // An empty style is not in the list either, so the looks with a word alone never get digits,
  // whatever the change is.
  if (block == std::size(kStyles)) return;
  for (const char character : std::to_string(number)) {
    const int digit = character - '0';
    // A 3 in CRITICAL, block 0, is "1" + 3 = "4"; in SMASH, block 1, it is "1" + 10 + 6 = "A".
    text += char('1' + block * 10 + (block == 0 ? digit : 9 - digit));
    // The widths go by the digit, not by its character, so they hold for both directions of
    // counting: "10" in CRITICAL adds 16 + 26 = 42.
    width += (style == ArtNumberTypeNew::SMASH_CRITICAL ? kWide : kUsual)[digit];
  }
}

HitLook lookOfHit(int32_t type) {
  switch (type) {
    case AttackTypeNew::ATTACK_NORMAL: return {ArtNumberTypeNew::ATTACK, ""};
    case AttackTypeNew::ATTACK_CRITICAL: return {ArtNumberTypeNew::CRITICAL, ArtWordNew::CRITICAL};
    case AttackTypeNew::ATTACK_SMASH: return {ArtNumberTypeNew::SMASH, ArtWordNew::SMASH};
    case AttackTypeNew::ATTACK_SMASH_CRITICAL: return {ArtNumberTypeNew::SMASH_CRITICAL, ArtWordNew::SMASH_CRITICAL};
    case AttackTypeNew::ATTACK_PET: return {ArtNumberTypeNew::Pet, ArtWordNew::Pet};
    // An empty digit style beside a word is also what lets a hit without damage through in
    // PerformaceManager.
    case AttackTypeNew::ATTACK_MISS: return {"", ArtWordNew::MISS};
    case AttackTypeNew::ATTACK_DAMAGE_ABSORB: return {"", ArtWordNew::DAMAGE_ABSORB};
    case AttackTypeNew::ATTACK_INVINCIBLE: return {"", ArtWordNew::INVINCIBLE};
    case AttackTypeNew::ATTACK_SELF_NORMAL: return {ArtNumberTypeNew::BE_ATTACK, ArtWordNew::SELF_BE_ATTACK};
    case AttackTypeNew::ATTACK_SELF_MISS: return {"", ArtWordNew::SELF_MISS};
    case AttackTypeNew::ATTACK_SELF_DAMAGE_ABSORB: return {"", ArtWordNew::SELF_DAMAGE_ABSORB};
    case AttackTypeNew::ATTACK_SELF_INVINCIBLE: return {"", ArtWordNew::SELF_INVINCIBLE};
    case AttackTypeNew::ADD_HP: return {ArtNumberTypeNew::HEAL, ArtWordNew::HEAL};
    // An unknown type has neither word nor style, so its line stays empty with a width of 0.
    default: return {};
  }
}

// A change of 12 with the look of ADD_HP gives ".WV": the word is 29 wide and the digits 16 and
// 27, 72 together.
GlyphLine lineOfHit(int64_t change, HitLook look) {
  GlyphLine line;
  line.addWord(look.word);
  // The sign is dropped, so -250 is written as 250. Negating in uint64_t also holds for the lowest
  // int64_t, whose magnitude does not fit the signed type. A change of 0 writes no digit.
  if (change != 0) line.addNumber(change < 0 ? 0 - uint64_t(change) : uint64_t(change), look.digitStyle);
  return line;
}

}  // namespace hud
