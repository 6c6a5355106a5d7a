/*
 * Splits a tagged text into plain segments, each with the tags open over it, and moves a cursor
 * through them. GetContentStack builds the segments, GetContent carries the cursor from one to the
 * next, and SetContent rebuilds the visible page from the cursor with every tag closed. The
 * position within a segment is kept apart from the count over the whole text, which decides where
 * pages begin.
 */
#include "core/texts/HtmlUtils.h"

#include "kernel/formats/Regex.h"
#include "kernel/Method.h"
#include "kernel/text.h"

namespace Common::Utils {

DESCRIBE(HtmlUtils)

constexpr int32_t kPage = 109;

void HtmlUtils::Clear() {
  SCRIPTED(Clear);
  _tags.clear();
  _segments.clear();
}
void HtmlUtils::ClearContent() {
  SCRIPTED(ClearContent);
  _current = -1;
  _currentIndex = _contentCount = _currentStartIndex = 0;
}

// There are as many closing tags as opening ones; further ones are plain text, like all other tags.
void HtmlUtils::GetContentStack(const std::string& content) {
  SCRIPTED(GetContentStack, content);
  static const Regex tag("</(color|size|b|i)>|<(color=#[a-f0-9]{6}|size=[0-9]+|b|i)>", Regex::Ignore);
  if (!_segments.empty()) throw Error("the text before must be cleared");
  const auto matches = tag.all(content);
  auto closes = [](const RegexMatch& match) { return match.text[1] == '/'; };
  auto left = size_t(std::count_if(matches.begin(), matches.end(), std::not_fn(closes)));  // that may still close

  // Built in locals and moved into the members at the end, so a text that throws leaves them as
  // they were.
  std::vector<Tag> tags;
  std::vector<Segment> segments;
  std::vector<size_t> open;
  size_t done = 0;
  auto addSegment = [&](size_t end) {
    if (end > done) segments.push_back({toU16(std::string_view(content).substr(done, end - done)), open});
  };
  for (const RegexMatch& match : matches) {
    // A surplus closing tag leaves `done` alone and so stays in the text: "<b>a</b>c</b>" gives
    // "a" in bold and then "c</b>".
    if (closes(match) && left == 0) continue;
    // The text before a tag must be stored before `open` changes, as the segment copies the tags
    // open at that moment.
    addSegment(match.at);
    done = match.at + match.text.size();
    if (!closes(match)) {
      open.push_back(tags.size());
      tags.push_back({match.text, ""});
      continue;
    }
    if (open.empty()) throw FormatError("nothing is open where " + match.text + " closes it: " + content);
    // Segments refer to tags by index, so those stored earlier find this closing text too.
    tags[open.back()].closing = match.text;
    open.pop_back();
    left--;
  }
  if (left > 0) throw FormatError("a tag is never closed: " + content);
  addSegment(content.size());
  // An empty text still gets one segment, so that End has a last one to point to.
  if (segments.empty()) segments.emplace_back();
  _tags = std::move(tags);
  _segments = std::move(segments);
}

int32_t HtmlUtils::GetLength() const {
  SCRIPTED(GetLength);
  int32_t sum = 0;
  for (int32_t i = 0; i < int32_t(_segments.size()); i++) sum += length(i);
  return sum;
}

// Goes on to the next segment when the present one is shown. False behind the last one.
bool HtmlUtils::GetContent() {
  SCRIPTED(GetContent);
  const int32_t count = int32_t(_segments.size());
  if (_current < 0 || (_current < count && _currentIndex >= length(_current))) {
    _current++;
    _currentIndex = 0;
  }
  return _current < count;
}

// A character of two units is shown as soon as both are, and whole on the page that its second one begins.
static std::string cut(const std::u16string& text, size_t from, size_t to) {
  // 0xDC00 to 0xDFFF is the second half of a surrogate pair; a cut there moves back by one unit.
  auto inside = [&](size_t at) { return at > 0 && at < text.size() && (text[at] & 0xFC00) == 0xDC00; };
  from -= inside(from);
  to -= inside(to);
  return from < to ? fromU16(std::u16string_view(text).substr(from, to - from)) : "";
}

std::string HtmlUtils::SetContent() const {
  SCRIPTED(SetContent);
  std::string shown;
  int32_t before = 0;
  for (int32_t i = 0; i <= _current && i < int32_t(_segments.size()); i++) {
    const Segment& segment = _segments[size_t(i)];
    for (size_t tag : segment.tags) shown += _tags[tag].opening;
    // Turns the page start, counted from 1 over the whole text, into an offset in this segment:
    // start 109 with 100 units before gives 8, the ninth unit.
    const int32_t from = std::max(_currentStartIndex - 1 - before, 0);
    // The limit matters for an empty text, where the cursor reaches 1 in a segment of length 0.
    const int32_t to = i == _current ? std::min(_currentIndex, length(i)) : length(i);
    if (from < to) shown += cut(segment.text, size_t(from), size_t(to));
    for (auto tag = segment.tags.rbegin(); tag != segment.tags.rend(); ++tag) shown += _tags[*tag].closing;
    before += length(i);
  }
  return shown;
}

void HtmlUtils::Next(eng::Text* text, const Callback<void()>& callback) {
  SCRIPTED(Next, text, callback);
  if (isPause) return;
  if (!GetContent()) return callback();
  // With 108 characters shown the next is the 109th, so this call only pauses. The first page thus
  // holds 108 characters, later full ones 109.
  if ((_contentCount + 1) % kPage == 0) {
    _currentStartIndex = _contentCount + 1;
    isPause = true;
    return;
  }
  _currentIndex++;
  _contentCount++;
  text->text(SetContent());
}

// Call it only after a pause: Next has already moved to the right segment, and the page test is
// skipped so that the waiting character doesn't pause again.
void HtmlUtils::ContinuePlay(eng::Text* text) {
  SCRIPTED(ContinuePlay, text);
  _currentIndex++;
  _contentCount++;
  text->text(SetContent());
  isPause = false;
}

void HtmlUtils::End(eng::Text* text, const std::string& content) {
  SCRIPTED(End, text, content);
  const int32_t all = GetLength();
  if (all < kPage) return text->text(content);
  _current = int32_t(_segments.size()) - 1;
  _currentIndex = length(_current);
  // Whole division finds the start of the last page: 300 characters give 2 * 109 = 218.
  _currentStartIndex = all / kPage * kPage;
  text->text(SetContent());
}

std::string HtmlUtils::GetString(int32_t length) {
  SCRIPTED(GetString, length);
  for (int32_t i = 0; i < length && GetContent(); i++) _currentIndex++;
  // Returns everything visible so far, not just the characters added by this call.
  return SetContent();
}

}  // namespace Common::Utils
