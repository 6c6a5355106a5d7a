/*
 * Keeps a one-line description for each sprite name and turns it into a picture when that sprite
 * is first asked for. The constructor fills lines_ through add, from the built-in text and then
 * from the packaged files, and notes which fonts exist. A request comes in through find, which
 * passes it to sprite or font; sprite answers from its cache or calls draw, and draw may call
 * sprite again for the coloured original of a grey one. Lines should be added before their sprite
 * is asked for, because add leaves sprites that are already drawn as they are.
 */
#include "engine/assets/Skin.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Drawing.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/Error.h"
#include "kernel/format.h"
#include "kernel/text.h"

namespace eng {

Skin& skin() { return single<Skin>(); }

Skin::Skin() {
  // The built-in lines come first, since add replaces a line of the same name: a packaged file can
  // so redraw "panel" and keep the rest.
  add(kDefaultSkin);
  // Only the name is entered here, with an empty Ref; font() reads the file when it is first
  // wanted.
  for (const std::string& file : listFiles(packagedDir() + "/skin", "*.font")) fonts_[assetNameOf(file)];
  for (const std::string& file : listFiles(packagedDir() + "/skin", "*.txt")) {
    try {
      add(readFile(file));
    } catch (const Error& e) {
      error(file + ": " + e.message());
    }
  }
}

void Skin::add(std::string_view text) {
  if (textFormat(text) != "skin") throw FormatError("line 1, column 1: the first line should be \"skin 1\"");
  for (const WordLine& line : readWordLines(text)) {
    if (!line.name.ends_with('#')) {
      lines_[line.name] = line.words;
      continue;
    }
    // "digit_#" with text="#" becomes digit_0 to digit_9. The inner loop runs over the copy just
    // stored in lines_, so line.words keeps its # for the next digit.
    for (int digit = 0; digit < 10; digit++)
      for (Word& word : lines_[replace(line.name, "#", toText(digit))] = line.words)
        word.value = replace(word.value, "#", toText(digit));
  }
}

std::vector<std::string> Skin::names() const {
  std::vector<std::string> all;
  for (auto& [name, words] : lines_) all.push_back(name);
  return all;
}

std::vector<std::string> Skin::icons() const {
  std::vector<std::string> all;
  for (auto& [name, words] : lines_)
    if (std::none_of(words.begin(), words.end(), [](const Word& word) { return word.key == "border"; }))
      all.insert(all.end(), {name, name + "_grey"});
  return all;
}

// The numbers say which part of its picture a sprite fills: all of it.
std::string Skin::atlasIndex(const std::string& atlas) const {
  std::vector<std::string> entries;
  for (const std::string& name : icons())
    entries.push_back(fmt(R"({0}: ["{1}", "0", "0", "1", "1", "1", "1"])", asWord(name, true), atlas));
  return "{\n" + join(entries, ",\n") + "\n}\n";
}

Ref<Asset> Skin::find(const Type& kind, const std::string& name) {
  if (&kind == &Font::classType()) return font(name);
  if (&kind == &Sprite::classType()) return sprite(name);
  const Ref<Sprite> drawn = &kind == &Texture::classType() ? sprite(name) : nullptr;
  return drawn ? drawn->texture : nullptr;
}

Ref<Sprite> Skin::sprite(const std::string& name) {
  auto known = sprites_.find(name);
  // A stored null counts as an answer too: a sprite that is unknown or failed isn't tried again,
  // and its error is printed once. One that was destroyed since is drawn anew.
  if (known != sprites_.end() && !(known->second && known->second->gone())) return known->second;
  sprites_[name] = nullptr;  // also ends a sprite that is like itself
  try {
    return sprites_[name] = draw(name);
  } catch (const Error& e) {
    error("the sprite " + name + " can't be drawn: " + e.message());
    return nullptr;
  }
}

Ref<Sprite> Skin::draw(const std::string& name) {
  constexpr std::string_view kGrey = "_grey";
  // A line of its own comes first, so a skin can describe "coin_grey" itself instead of having it
  // made from "coin".
  if (auto line = lines_.find(name); line != lines_.end()) return drawSprite(name, line->second);
  const Ref<Sprite> coloured = name.ends_with(kGrey) ? sprite(name.substr(0, name.size() - kGrey.size())) : nullptr;
  if (!coloured) return nullptr;
  // A copy, as the loop below overwrites the pixels and the coloured sprite goes on using its own.
  auto texture = make<Texture>(*coloured->texture);
  texture->name = name;
  // The weights add up to 10 but the sum is divided by 12, so grey is also darker: white, 255,
  // becomes 2550 / 12 = 212. Alpha stays.
  for (Color32& c : texture->pixels()) c.r = c.g = c.b = uint8_t((c.r * 3 + c.g * 6 + c.b) / 12);
  auto grey = Sprite::of(texture);
  grey->border = coloured->border;
  grey->isFrame = coloured->isFrame;
  return grey;
}

// Knows only the names that the constructor found. Unlike sprite, it lets errors through to the
// caller, and as the entry is still empty then, the next request reads the file again.
Ref<Font> Skin::font(const std::string& name) {
  auto known = fonts_.find(name);
  if (known == fonts_.end()) return nullptr;
  if (!known->second) {
    known->second = Font::read(readFile(packagedDir() + "/skin/" + name + ".font"));
    known->second->name = name;
  }
  return known->second;
}

}  // namespace eng
