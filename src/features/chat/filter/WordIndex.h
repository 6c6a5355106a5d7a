#pragma once
#include <string>
#include <string_view>
#include <vector>

struct filterwords;

// Forbidden words, filed under keys: a word is looked for only where its key stands in the text. Letter case is
// ignored. Thousands of words cost a few microseconds a text.
class WordIndex {
 public:
  WordIndex() = default;
  explicit WordIndex(const filterwords& file);

  static std::u16string fold(std::string_view text);  // the form in which texts are compared, unit by unit
  std::vector<std::u16string> wordsIn(std::u16string_view foldedText) const;  // longest first, each once

 private:
  struct Entry {
    std::u16string key;
    std::vector<std::u16string> words;
  };
  std::vector<const Entry*> keysIn(std::u16string_view foldedText) const;
  std::vector<Entry> entries_;  // sorted by key
};
