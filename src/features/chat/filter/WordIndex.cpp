/*
 * Files forbidden words under keys and tells which of them stand in a text. A search first gathers
 * the keys that occur in the text, then looks for the words of those keys anywhere in it, not just
 * beside the key. Keys and words are folded while the index is built, so the text must have gone
 * through the same fold.
 */
#include "features/chat/filter/WordIndex.h"

#include <algorithm>

#include "kernel/text.h"
#include "protocol/filterwords.h"

std::u16string WordIndex::fold(std::string_view text) { return toU16(upper(text)); }

WordIndex::WordIndex(const filterwords& file) {
  for (size_t i = 0; i < std::min(file.keys.size(), file.values.size()); i++) {
    Entry entry{fold(file.keys[i]), {}};
    if (entry.key.empty() || !file.values[i]) continue;
    for (const std::string& word : file.values[i]->value)
      if (!word.empty()) entry.words.push_back(fold(word));
    entries_.push_back(std::move(entry));
  }
  // The search by halves in keysIn needs this order. It also puts a key before the longer ones
  // that begin with it.
  std::ranges::stable_sort(entries_, {}, &Entry::key);
}

// From each place of the text on, the keys that go on like the text become fewer with each unit.
std::vector<const WordIndex::Entry*> WordIndex::keysIn(std::u16string_view text) const {
  std::vector<const Entry*> found;
  for (size_t start = 0; start < text.size(); start++) {
    auto first = entries_.begin(), last = entries_.end();
    for (size_t length = 0; start + length < text.size() && first != last;) {
      // The keys left in the range are longer than length, for the finished ones are taken off
      // below, so the index is valid. With the keys ab, abc and b, the text "abd" gives ab from
      // its first place and b from its second.
      const auto unit = [length](const Entry& entry) { return entry.key[length]; };
      const auto same = std::ranges::equal_range(first, last, text[start + length], {}, unit);
      first = same.begin();
      last = same.end();
      length++;
      while (first != last && first->key.size() == length) found.push_back(&*first++);
    }
  }
  return found;
}

std::vector<std::u16string> WordIndex::wordsIn(std::u16string_view text) const {
  std::vector<std::u16string> found;
  for (const Entry* entry : keysIn(text))
    for (const std::u16string& word : entry->words)
      if (text.find(word) != text.npos && std::ranges::find(found, word) == found.end()) found.push_back(word);
  std::ranges::stable_sort(found, std::greater(), &std::u16string::size);
  return found;
}
