#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "kernel/MaybeText.h"

// One place where a pattern fits.
struct RegexMatch {
  size_t at = 0;  // in bytes
  int u16at = 0;  // in 16-bit units
  std::string text;
  std::vector<Text> groups;  // by number, 0 is the whole match; a group that took no part is missing
  std::shared_ptr<const std::vector<std::string>> groupNames;

  const Text& group(std::string_view name) const;  // an unknown name throws MissingKey
};

// A regular expression over UTF-8, for any thread: "." is all but the line feed; "\d", "\w" and letter case know all
// scripts. A pattern that is none is no exception but a value with an error(), which throws only when it is used.
// Matching that needs too much work throws Error. Look-behind of variable length isn't supported.
class Regex {
 public:
  enum Case { Exact, Ignore };
  explicit Regex(std::string_view pattern, Case letters = Exact);

  const std::string& error() const { return error_; }  // empty for a good pattern
  explicit operator bool() const { return error_.empty(); }
  // "0" for the whole match, then a name for each group: its number where it has none.
  const std::vector<std::string>& groupNames() const { return *groupNames_; }

  bool matches(std::string_view text) const;  // anywhere in the text
  std::optional<RegexMatch> first(std::string_view text) const;
  std::vector<RegexMatch> all(std::string_view text) const;
  std::string replace(std::string_view text, std::string_view by) const;  // taken as it stands, "$1" too
  std::string replace(std::string_view text, const std::function<std::string(const RegexMatch&)>& by) const;

  static std::string escape(std::string_view text);  // the pattern that fits just this text

 private:
  class Search;
  std::shared_ptr<const void> code_;
  std::shared_ptr<std::vector<std::string>> groupNames_;
  std::string error_;
};
