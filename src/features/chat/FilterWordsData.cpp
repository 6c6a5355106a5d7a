/*
 * The C++ bodies hand the text back unchanged, whatever the mode and range;
 * RenameFilterContentWithSpecialWords also clears IsExsitFilterWord, which FilterContentWithFilter
 * leaves as it was.
 */
#include "features/chat/FilterWordsData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(FilterWordsData)

std::string FilterWordsData::RenameFilterContentWithSpecialWords(const std::string& text, int32_t mode, int32_t range) {
  SCRIPTED(RenameFilterContentWithSpecialWords, text, mode, range);
  NOT_YET();
  IsExsitFilterWord = false;
  return text;
}

std::string FilterWordsData::FilterContentWithFilter(const std::string& text, int32_t mode, int32_t range) {
  SCRIPTED(FilterContentWithFilter, text, mode, range);
  NOT_YET();
  return text;
}
