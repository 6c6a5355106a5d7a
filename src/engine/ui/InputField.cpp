#include "engine/ui/InputField.h"

#include "engine/gui.h"
#include "engine/Rectangle.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/typing.h"
#include "kernel/text.h"

DESCRIBE(eng::InputField)

namespace eng {

bool isTyping() {
  const Node* selected = eng::selected();
  const auto field = selected ? selected->get<InputField>() : nullptr;
  return (field && field->editing()) || gui::isTyping();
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
  editing_ = true;
  moveCaret(u16len(text_));
  eng::select(&node());
  openKeyboard();
}
void InputField::endEditing() {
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
  if (lines == Lines::Single) std::erase(units, u'\n');
  if (limit > 0 && units.size() > size_t(limit)) units.resize(limit);
  set(std::move(units));
}

void InputField::set(std::u16string units) {
  std::string value = fromU16(units);
  caret_ = std::min(caret_, int(units.size()));
  selectionEnd_ = 0;
  if (value == text_) return;
  text_ = std::move(value);
  show();
  changed.run(text_);
}

void InputField::caret(int place) { moveCaret(std::clamp(place, 0, u16len(text_))); }

void InputField::moveCaret(int place) {
  caret_ = place;
  selectionEnd_ = 0;
  show();
}

void InputField::selectAll() {
  moveCaret(u16len(text_));
  selectionEnd_ = caret_;
}

void InputField::typeKey(const KeyEvent& key) {
  if (!editing_ || readOnly) return;
  const bool isCommand = input().key(KeyCode::LeftControl) || input().key(KeyCode::RightControl);
  if (isCommand && key.code == KeyCode::A) return selectAll();
  if (hasSelection() && (key.code == KeyCode::Backspace || key.code == KeyCode::Delete)) return erase(0, selectionEnd_);
  std::u16string units = toU16(text_);
  int end = int(units.size());
  // A character beyond 16 bits is passed as one.
  int before = caret_ > 1 && isSurrogate(units[caret_ - 1]) ? 2 : std::min(caret_, 1);
  int behind = caret_ < end - 1 && isSurrogate(units[caret_]) ? 2 : std::min(end - caret_, 1);
  switch (key.code) {
    case KeyCode::Backspace: return erase(caret_ - before, before);
    case KeyCode::Delete: return erase(caret_, behind);
    case KeyCode::Left: return caret(caret_ - before);
    case KeyCode::Right: return caret(caret_ + behind);
    case KeyCode::Home: return caret(0);
    case KeyCode::End: return caret(end);
    case KeyCode::Return:
    case KeyCode::KeypadEnter: return lines == Lines::Multi ? write('\n') : submit();
    default: write(key.character);
  }
}

void InputField::erase(int from, int count) {
  std::u16string units = toU16(text_);
  units.erase(from, count);
  caret_ = from;
  set(std::move(units));
}

void InputField::write(char32_t character) {
  if (character != '\n' && !hasGlyph(character)) return;
  std::string one;
  appendChar(one, character);
  std::u16string added = toU16(one), units = toU16(text_);
  if (limit > 0 && units.size() - selectionEnd_ + added.size() > size_t(limit)) return;
  for (char16_t& unit : added)
    if (!(unit = allowed(unit))) return;
  if (hasSelection()) caret_ = 0;
  units.erase(0, selectionEnd_);
  units.insert(caret_, added);
  caret_ += int(added.size());
  set(std::move(units));
}

char16_t InputField::allowed(char16_t added) const {
  bool digit = isDigit(added), latin = added < 128 && isLetter(added), fits = true;
  bool sign = added == '-' && caret_ == 0 && !text_.starts_with('-');
  switch (content()) {
    case Content::Integer: fits = digit || sign; break;
    case Content::Decimal: fits = digit || sign || (added == '.' && !contains(text_, ".")); break;
    case Content::Alphanumeric: fits = digit || latin; break;
    case Content::Name: fits = isLetter(added) || added == ' ' || added == '\'' || added == '-'; break;
    case Content::Email: fits = digit || latin || (added < 128 && std::strchr("@.!#$%&'*+-/=?^_`{|}~", added)); break;
    case Content::Pin: fits = digit; break;
    case Content::Any:
    case Content::Password: break;
  }
  if (!fits) return 0;
  return filter ? filter(text_, caret_, added) : added;
}

void InputField::show() {
  bool hidden = content() == Content::Password || content() == Content::Pin;
  std::u16string units = toU16(text_);
  if (hidden) units.assign(units.size(), u'*');
  if (label()) label()->text(fromU16(fit(units)));
  if (placeholder()) placeholder()->enabled(text_.empty());
}

// The part that is shown of a line that is too long for its label: it moves no more than the caret needs.
std::u16string InputField::fit(const std::u16string& units) {
  constexpr float kCaret = 4;
  const int end = int(units.size());
  const float room = label()->node().makeRect().width() - kCaret;
  TextSettings settings = label()->settings();
  settings.wrap = false;
  isWholeShown_ = lines != Lines::Single || room <= 0 || naturalWidth(fromU16(units), settings) <= room;
  if (isWholeShown_) {
    firstShown_ = 0;
    return units;
  }
  const auto places = layOutText(fromU16(units), settings).cursors;
  const auto fits = [&](int from, int to) { return places[to].x - places[from].x <= room; };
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
  int end = label() ? u16len(label()->text()) : 0;
  auto at = label() ? label()->node().makeRect().fromScreen(event.position, event.camera.get()) : std::nullopt;
  if (!at) return u16len(text_);
  TextLayout layout = layOutText(label()->text(), label()->settings());
  int place = end;
  float nearest = INFINITY;
  for (int i = 0; i <= end && i < int(layout.cursors.size()); i++) {
    const TextCursor& c = layout.cursors[i];
    float height = float(label()->size()), aside = std::abs(c.x - at->x);
    float away = aside + (at->y > c.y || at->y < c.y - height * 1.2f ? 1e6f + std::abs(c.y - height / 2 - at->y) : 0);
    if (away < nearest) {
      nearest = away;
      place = i;
    }
  }
  return firstShown_ + place;
}

}  // namespace eng
