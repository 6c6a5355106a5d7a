/*
 * Finds style tags, checks their pairing and carries them across cuts. One matcher decides at a
 * given byte whether a tag stands there, and the listing, the check and the removal of sizes all
 * rely on it, so they agree on what a tag is. For a text in pieces, a stack of open tags passes
 * the style on, which works only if the pieces come in order.
 */
#include "ui/richtext/HtmlHelper.h"

#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/text.h"

namespace {
// The index is the kind of a tag. The search starts at 1, since the empty name at 0 would match
// anything.
constexpr std::string_view kTagNames[] = {"", "color", "size", "b", "i"};
constexpr int32_t kColorTag = 1, kSizeTag = 2;

// Only the given letter is lowered, so `word` must be in lower case. On a mismatch `rest` stays as
// it was.
bool takeWord(std::string_view& rest, std::string_view word) {
  auto same = [](char given, char wanted) { return (given >= 'A' && given <= 'Z' ? given + 32 : given) == wanted; };
  if (!std::ranges::equal(rest.substr(0, word.size()), word, same)) return false;
  rest.remove_prefix(word.size());
  return true;
}

size_t takeAll(std::string_view& rest, std::string_view characters) {
  const size_t count = std::min(rest.find_first_not_of(characters), rest.size());
  rest.remove_prefix(count);
  return count;
}

bool takeValue(std::string_view& rest, int32_t kind) {
  // Exactly six digits: "=#ff0000" passes, "=#ff0000ff" takes eight and fails.
  if (kind == kColorTag) return takeWord(rest, "=#") && takeAll(rest, "0123456789abcdefABCDEF") == 6;
  return kind != kSizeTag || (takeWord(rest, "=") && takeAll(rest, "0123456789") > 0);
}

void reportUnmatched(const char* side, std::string_view text, const HtmlHelper::Tag& tag) {
  eng::error(
      fmt("Error:  Unmatched {0} tag[index {1}, value {2}] found!!", side, u16len(text.substr(0, tag.at)), tag.text));
}
}  // namespace

std::optional<HtmlHelper::Tag> HtmlHelper::TagAt(std::string_view text, size_t at) {
  std::string_view rest = text.substr(at);
  if (!takeWord(rest, "<")) return std::nullopt;
  const bool closes = takeWord(rest, "/");
  for (int32_t kind = 1; kind < int32_t(std::size(kTagNames)); kind++) {
    if (!takeWord(rest, kTagNames[kind])) continue;
    // No name begins with another one, so once a name has matched and the remainder doesn't, no
    // later name can fit.
    if (!(closes || takeValue(rest, kind)) || !takeWord(rest, ">")) break;
    return Tag{at, text.substr(at, text.size() - rest.size() - at), kind, closes};
  }
  return std::nullopt;
}

// The tags hold views into `text`, which must outlive them.
std::vector<HtmlHelper::Tag> HtmlHelper::GetTagMatchList(std::string_view text) {
  std::vector<Tag> tags;
  for (size_t at = text.find('<'); at != text.npos; at = text.find('<', at + 1))
    if (const auto tag = TagAt(text, at)) tags.push_back(*tag);
  return tags;
}

// Letter by letter: what stood around a tag may join to another one.
std::string HtmlHelper::WithoutSizes(std::string_view text) {
  std::string kept;
  for (const char letter : text) {
    kept += letter;
    if (letter != '>') continue;
    // In "<si<size=9>ze=40>" the inner tag goes first; what is left joins to "<size=40>" and goes
    // at its own ">".
    const size_t start = kept.find_last_of("<>", kept.size() - 2);
    const auto tag = start == kept.npos ? std::nullopt : TagAt(kept, start);
    if (tag && tag->kind == kSizeTag) kept.resize(start);
  }
  return kept;
}

bool HtmlHelper::Validate(std::string_view text) {
  // A colour tag has 15 bytes, so 17 nested ones (255) pass and the 18th (270) fails.
  constexpr size_t kMostOpenBytes = 256;
  std::vector<Tag> open;
  size_t openBytes = 0;
  for (const Tag& tag : GetTagMatchList(text)) {
    if (!tag.closes) {
      open.push_back(tag);
      openBytes += tag.text.size();
    } else if (!open.empty() && open.back().kind == tag.kind) {
      openBytes -= open.back().text.size();
      open.pop_back();
    } else {
      reportUnmatched("right", text, tag);
      return false;
    }
    if (openBytes > kMostOpenBytes) {
      eng::error("Error:  Too many open tags found!!");
      return false;
    }
  }
  // What is still open at the end is reported from the innermost outwards.
  for (size_t i = open.size(); i-- > 0;) reportUnmatched("left", text, open[i]);
  return open.empty();
}

std::string HtmlHelper::Wrap(std::string_view piece) {
  // The left tags are those open before the piece, the right ones those open after it, so the
  // update stands between. "<b>one two</b>" cut after "one" gives "<b>one</b>" and "<b> two</b>".
  std::string whole = GetLeftTag().append(piece);
  UpdateTagMatchStack(piece);
  return whole += GetRightTag();
}

std::string HtmlHelper::GetLeftTag() const {
  std::string tags;
  for (const OpenTag& tag : open_) tags += tag.text;
  return tags;
}

std::string HtmlHelper::GetRightTag() const {
  std::string tags;
  for (size_t i = open_.size(); i-- > 0;) tags.append("</").append(kTagNames[open_[i].kind]).append(">");
  return tags;
}

void HtmlHelper::UpdateTagMatchStack(std::string_view piece) {
  // The text of an opening tag is copied, as the piece may be gone by the next call. A closing tag
  // that doesn't fit the innermost open one is ignored.
  for (const Tag& tag : GetTagMatchList(piece)) {
    if (!tag.closes)
      open_.push_back({std::string(tag.text), tag.kind});
    else if (!open_.empty() && open_.back().kind == tag.kind)
      open_.pop_back();
  }
}
