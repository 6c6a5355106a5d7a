/*
 * Checks a text for forbidden words and gives the answer through a callback, not a return value.
 */
#include "features/chat/BadWordFilter.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(BadWordFilter)

void BadWordFilter::IsExsitBadWord(const std::string& text, const Callback<void(bool)>& callback, bool isTips) {
  SCRIPTED_STATIC(BadWordFilter, IsExsitBadWord, text, callback, isTips);
  NOT_YET();
  callback.callIfAlive(false);
}
