/*
 * Edits one UTF-8 string by way of its UTF-16 units, in which the caret, the anchor and the first
 * shown unit are counted. A typed key passes from typeKey() through take() to write() or erase(),
 * which hand the new text to set(); that stores it, redraws the label and then runs changed.
 * Pointer and arrow keys go through moveCaret(), which redraws too, since the caret decides which
 * part of a long line the label gets. caretOnScreen() and placeAt() translate between label and
 * text by the first shown unit.
 */
#include "engine/ui/InputField.h"

#include "engine/gui.h"
#include "engine/Rectangle.h"
#include "engine/system/Clipboard.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/typing.h"
#include "kernel/text.h"

DESCRIBE(eng::InputField)

namespace eng {

static const InputField* writtenField() {
  const Node* selected = eng::selected();
  const InputField* field = selected ? selected->get<InputField>() : nullptr;
  return field && field->editing() ? field : nullptr;
}

bool isTyping() { return writtenField() || gui::isTyping(); }

Rect caretOnScreen() {
  const InputField* field = writtenField();
  const Text* label = field ? field->label().get() : nullptr;
  Canvas* canvas = label ? Canvas::around(label->node()) : nullptr;
  if (!canvas) return {};
  const auto cursors = layOutText(label->text(), label->settings()).cursors;
  // The label begins at firstShown(): with 2 units scrolled away, caret 7 is its cursor 5. The
  // bound holds if the label has fewer cursors than that.
  const TextCursor at = cursors[std::min<size_t>(field->caret() - field->firstShown(), cursors.size() - 1)];
  const Camera* camera = canvas->root().camera().get();
  const auto onScreen = [&](Vec2 place) {
    const Vec3 inWorld = label->node().toWorld(Vec3(place));
    return camera ? camera->toScreen(inWorld).xy() : inWorld.xy();
  };
  // A cursor's y is the top of its line, which reaches 1.2 text sizes down; placeAt() reckons the
  // same.
  const Vec2 lower = onScreen({at.x, at.y - label->size() * 1.2f});
  return {lower, onScreen({at.x, at.y}) - lower};
}

void InputField::enable() {
  Selectable::enable();
  show();
}
void InputField::disable() {
  if (eng::selected() == &node()) eng::select(nullptr);
  endEditing();
  Selectable::disable();
}

void InputField::edit() {
  if (!usable() || editing_) return;
  // Set before the node is selected: if that leads to select(), its call of edit() returns at the
  // check above.
  editing_ = true;
  moveCaret(u16len(text_));
  eng::select(&node());
  openKeyboard();
}
void InputField::endEditing() {
  // Cleared first, so that ended runs once for each edit, though disable() and deselect() both
  // come here.
  if (!std::exchange(editing_, false)) return;
  moveCaret(0);
  ended.run(text_);
}

void InputField::pointerDown(PointerEvent& event) {
  Selectable::pointerDown(event);
  if (event.button != 0) return;
  edit();
  moveCaret(placeAt(event));
}
void InputField::drag(PointerEvent& event) {
  if (editing_ && event.button == 0) moveCaret(placeAt(event), true);
}
void InputField::select(PointerEvent* cause) {
  Selectable::select(cause);
  edit();
}
void InputField::deselect(PointerEvent* cause) {
  Selectable::deselect(cause);
  endEditing();
}
void InputField::submit() {
  if (usable()) submitted.run(text_);
}

void InputField::text(std::string value) {
  std::u16string units = toU16(value);
  // Line ends go before the cut: with a limit of 5, "ab", a line end and "cdef" become "abcde".
  // Neither content nor filter is asked here.
  if (lines == Lines::Single) std::erase(units, u'\n');
  if (limit > 0 && units.size() > size_t(limit)) units.resize(limit);
  set(std::move(units));
}

void InputField::set(std::u16string units) {
  std::string value = fromU16(units);
  // This also drops the selection, as both ends meet at the caret.
  caret_ = anchor_ = std::min(caret_, int(units.size()));
  // A handler of changed that sets the same text again gets no farther than this.
  if (value == text_) return;
  text_ = std::move(value);
  show();
  changed.run(text_);
}

void InputField::caret(int place) { moveCaret(std::clamp(place, 0, u16len(text_))); }

void InputField::moveCaret(int place, bool selects) {
  caret_ = place;
  // Otherwise the anchor stays: from 5, Shift and Left give caret 4 and select 4 to 5. The place
  // isn't clamped here, so callers pass one within the text.
  if (!selects) anchor_ = place;
  show();
}

void InputField::selectAll() {
  anchor_ = 0;
  moveCaret(u16len(text_), true);
}

static std::string inOneLine(std::string_view text) { return join(splitNonEmpty(text, "\n"), " "); }

void InputField::typeKey(const KeyEvent& key) {
  constexpr char32_t kControlA = 1, kControlC = 3, kControlV = 22, kControlX = 24;
  if (!editing_) return;
  if (key.character == kControlA) return selectAll();
  if (key.character == kControlC || key.character == kControlX) {
    if (isHidden()) return;  // else a password that is cut would be lost
    copy();
  }
  // A read-only field still lets the player select all and copy, and Ctrl+X only copies there.
  // Arrows and Return don't get past this either.
  if (readOnly) return;
  if (key.character == kControlX) return erase(selection());
  if (key.character == kControlV)
    return write(lines == Lines::Single ? inOneLine(clipboard().text()) : clipboard().text());
  take(key);
}

void InputField::take(const KeyEvent& key) {
  const bool selects = input().key(KeyCode::LeftShift) || input().key(KeyCode::RightShift);
  const std::u16string units = toU16(text_);
  const int end = int(units.size());
  // A character beyond 16 bits is passed as one.
  const int before = caret_ - (caret_ > 1 && isSurrogate(units[caret_ - 1]) ? 2 : std::min(caret_, 1));
  // At either end the step is 0. With "a" and an emoji, 3 units, Backspace at 3 goes back to 1,
  // and Delete at 1 reaches to 3.
  const int behind = caret_ + (caret_ < end - 1 && isSurrogate(units[caret_]) ? 2 : std::min(end - caret_, 1));
  const Range selected = selection();
  // Without Shift an arrow goes to the edge of the selection, not one step on: with 2 to 5
  // selected, Left gives 2 and Right gives 5.
  const bool hasSelection = selected.from < selected.to, leavesSelection = hasSelection && !selects;
  switch (key.code) {
    case KeyCode::Backspace: return erase(hasSelection ? selected : Range{before, caret_});
    case KeyCode::Delete: return erase(hasSelection ? selected : Range{caret_, behind});
    case KeyCode::Left: return moveCaret(leavesSelection ? selected.from : before, selects);
    case KeyCode::Right: return moveCaret(leavesSelection ? selected.to : behind, selects);
    case KeyCode::Home: return moveCaret(0, selects);
    case KeyCode::End: return moveCaret(end, selects);
    case KeyCode::Return:
    case KeyCode::KeypadEnter: return lines == Lines::Multi ? write("\n") : submit();
    default: break;
  }
  // A key without a character writes nothing, and write() then leaves the selection alone.
  std::string written;
  if (key.character != 0) appendChar(written, key.character);
  write(written);
}

void InputField::copy() const {
  const auto [from, to] = selection();
  if (from < to) clipboard().text(fromU16(toU16(text_).substr(from, to - from)));
}

void InputField::erase(Range range) {
  std::u16string units = toU16(text_);
  units.erase(range.from, range.to - range.from);
  // Set before set(), which puts the anchor there and scrolls the label by it.
  caret_ = range.from;
  set(std::move(units));
}

// In place of what is selected. What doesn't fit or isn't allowed is left out.
void InputField::write(std::string_view added) {
  constexpr size_t kMostAtOnce = 5000;
  std::u16string units = toU16(text_);
  auto [place, selectionEnd] = selection();
  units.erase(place, selectionEnd - place);
  const int from = place;
  for (size_t at = 0; at < std::min(added.size(), kMostAtOnce);) {
    // Each character is judged against the text with those before it already in, so "1.2.3" pasted
    // into an empty decimal field becomes "1.23".
    const std::u16string next = allowed(nextChar(added, at), units, place);
    // Counted without the replaced selection. The first character that doesn't fit ends the
    // writing; one of two units goes in whole or not at all.
    if (limit > 0 && units.size() + next.size() > size_t(limit)) break;
    units.insert(place, next);
    place += int(next.size());
  }
  // Nothing was accepted, so the shortened copy is dropped: a letter typed over a selection in an
  // integer field deletes nothing.
  if (place == from) return;
  caret_ = place;
  set(std::move(units));
}

std::u16string InputField::allowed(char32_t character, const std::u16string& before, int place) const {
  if (character == '\n' ? lines == Lines::Single : !hasGlyph(character)) return {};
  std::string one;
  appendChar(one, character);
  std::u16string units = toU16(one);
  // Both halves of a pair are asked about the same text and place, and one refusal drops the whole
  // character.
  for (char16_t& unit : units)
    if (!(unit = allowed(unit, fromU16(before), place))) return {};
  return units;
}

char16_t InputField::allowed(char16_t added, const std::string& before, int place) const {
  bool digit = isDigit(added), latin = added < 128 && isLetter(added), fits = true;
  // The text comes without the selection, so a minus may replace a selected one but not stand
  // before another.
  bool sign = added == '-' && place == 0 && !before.starts_with('-');
  switch (content()) {
    case Content::Integer: fits = digit || sign; break;
    case Content::Decimal: fits = digit || sign || (added == '.' && !contains(before, ".")); break;
    case Content::Alphanumeric: fits = digit || latin; break;
    case Content::Name: fits = isLetter(added) || added == ' ' || added == '\'' || added == '-'; break;
    case Content::Email: fits = digit || latin || (added < 128 && std::strchr("@.!#$%&'*+-/=?^_`{|}~", added)); break;
    case Content::Pin: fits = digit; break;
    case Content::Any:
    case Content::Password: break;
  }
  if (!fits) return 0;
  // The filter sees only what the content allows, and may answer with another character.
  return filter ? filter(before, place, added) : added;
}

void InputField::show() {
  std::u16string units = toU16(text_);
  // One star for each unit, so that places in the label still match those in the text.
  if (isHidden()) units.assign(units.size(), u'*');
  if (label()) label()->text(fromU16(fit(units)));
  if (placeholder()) placeholder()->enabled(text_.empty());
}

// The part that is shown of a line that is too long for its label: it moves no more than the caret needs.
std::u16string InputField::fit(const std::u16string& units) {
  constexpr float kCaret = 4;
  const int end = int(units.size());
  const float room = label()->node().makeRect().width() - kCaret;
  TextSettings settings = label()->settings();
  // On a single line x alone tells what fits between two cursors.
  settings.wrap = false;
  isWholeShown_ = lines != Lines::Single || room <= 0 || naturalWidth(fromU16(units), settings) <= room;
  if (isWholeShown_) {
    firstShown_ = 0;
    return units;
  }
  const auto places = layOutText(fromU16(units), settings).cursors;
  const auto fits = [&](int from, int to) { return places[to].x - places[from].x <= room; };
  // Starts from the last view, so that it moves little. With units 10 wide, room for 50, 8 units
  // and the caret at 7, the first loop goes from 0 to 2, and units 2 to 6 are shown. The second
  // loop goes back while the rest of the text still fits, so that erasing at the end leaves no
  // gap.
  int first = std::min(firstShown_, caret_);
  while (!fits(first, caret_)) first++;
  while (first > 0 && fits(first - 1, end)) first--;
  if (first < end && units[first] >= 0xDC00 && units[first] < 0xE000) first++;  // never half an emoji
  int last = std::max(first, caret_);
  while (last < end && fits(first, last + 1)) last++;
  firstShown_ = first;
  return units.substr(first, last - first);
}

// The nearest place on the line under the pointer.
int InputField::placeAt(const PointerEvent& event) const {
  // Counted in the label's own text; what is scrolled away is added at the end.
  int end = label() ? u16len(label()->text()) : 0;
  auto at = label() ? label()->node().makeRect().fromScreen(event.position, event.camera.get()) : std::nullopt;
  if (!at) return u16len(text_);
  TextLayout layout = layOutText(label()->text(), label()->settings());
  int place = end;
  float nearest = INFINITY;
  for (int i = 0; i <= end && i < int(layout.cursors.size()); i++) {
    const TextCursor& c = layout.cursors[i];
    float height = float(label()->size()), aside = std::abs(c.x - at->x);
    // The large addition makes a cursor on another line lose to one on the pointer's line. Above
    // or below all lines, the nearest line wins.
    float away = aside + (at->y > c.y || at->y < c.y - height * 1.2f ? 1e6f + std::abs(c.y - height / 2 - at->y) : 0);
    if (away < nearest) {
      nearest = away;
      place = i;
    }
  }
  return firstShown_ + place;
}

}  // namespace eng
