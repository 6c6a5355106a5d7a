#pragma once
#include "engine/ui/Text.h"
#include "kernel/Callback.h"

namespace Common::Utils {

// Shows a rich text character by character, its colour, size, bold and italic tags closed at every step. A long text
// comes in pages: before the 109th, 218th ... character it waits for ContinuePlay. Characters are 16-bit units.
class HtmlUtils : public Object {
  CLASS(HtmlUtils, Object);
  FIELD(0, bool, isPause);  // a page is full

  // For a new text: Clear, ClearContent, GetContentStack. Tags that nothing closes, or that close nothing, throw.
  void Clear();
  void GetContentStack(const std::string& content);
  void ClearContent();

  void Next(eng::Text* text, const Callback<void()>& callback);  // runs the callback when all is shown
  void ContinuePlay(eng::Text* text);
  void End(eng::Text* text, const std::string& content);  // shows the last page, or the whole of a short text
  std::string GetString(int32_t length);                  // shows so many more, without pages
  int32_t GetLength() const;                              // without the tags

 private:
  struct Tag {
    std::string opening, closing;
  };
  struct Segment {  // what stands between two tags
    std::u16string text;
    std::vector<size_t> tags;  // open over it, the outermost first
  };
  int32_t length(int32_t segment) const { return int32_t(_segments[size_t(segment)].text.size()); }
  bool GetContent();
  std::string SetContent() const;

  std::vector<Tag> _tags;
  std::vector<Segment> _segments;
  int32_t _current = -1;           // segment; behind the last one when all is shown
  int32_t _currentIndex = 0;       // characters shown of it
  int32_t _contentCount = 0;       // characters shown since the start
  int32_t _currentStartIndex = 0;  // the first character of the page, from 1; 0 on the first page
};

}  // namespace Common::Utils

using Common::Utils::HtmlUtils;
