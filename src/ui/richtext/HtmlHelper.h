#pragma once
#include <optional>
#include <string>
#include <vector>

// Knows the four style tags of rich text, in any letter case: <color=#rrggbb>, <size=N>, <b> and <i>. It checks that
// those of a text are paired, and carries the open ones from one piece of a text to the next.
class HtmlHelper {
 public:
  struct Tag {
    size_t at;  // in bytes
    std::string_view text;
    int32_t kind;  // 1 colour, 2 size, 3 bold, 4 italic
    bool closes;
  };
  static std::optional<Tag> TagAt(std::string_view text, size_t at);
  static std::vector<Tag> GetTagMatchList(std::string_view text);

  // For what players write: letters as high as the screen would hide all else.
  static std::string WithoutSizes(std::string_view text);

  // Each fault is an error line. Tags that are nested beyond all reason count as one: every piece would repeat them.
  static bool Validate(std::string_view text);

  // The pieces of one text in their order: each comes back with the tags around it that make it whole.
  std::string Wrap(std::string_view piece);
  std::string GetLeftTag() const;   // the open tags, outermost first
  std::string GetRightTag() const;  // what closes them
  void UpdateTagMatchStack(std::string_view piece);
  void Reset() { open_.clear(); }

 private:
  struct OpenTag {
    std::string text;
    int32_t kind;
  };
  std::vector<OpenTag> open_;
};
