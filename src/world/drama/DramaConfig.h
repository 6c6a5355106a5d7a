#pragma once
#include "kernel/List.h"
#include "kernel/numbers.h"

// One record of a drama: its keyword under "act", its arguments under "a1", "a2" and so on, all as text.
using DramaFields = Map<std::string, std::string>;
using DramaAction = Ref<DramaFields>;
using DramaActions = Ref<List<DramaAction>>;

// The words of a drama file. A record whose keyword begins with "__" is a mark: a place to enter at or to jump to.
class DramaConfig : public Object {
  CLASS(DramaConfig, Object);
  TEXT_CONSTANT(TAG_ACTION, "act");
  TEXT_CONSTANT(TAG_ARG, "a");
  TEXT_CONSTANT(TAG_ARG1, "a1");
  TEXT_CONSTANT(TAG_ARG2, "a2");
  TEXT_CONSTANT(TAG_ARG3, "a3");
  TEXT_CONSTANT(TAG_ARG4, "a4");
  TEXT_CONSTANT(TAG_ARG5, "a5");
  TEXT_CONSTANT(TAG_ARG6, "a6");
  TEXT_CONSTANT(TAG_ARG7, "a7");
  TEXT_CONSTANT(MARK_ON_END, "_ON_END");
  TEXT_CONSTANT(SKIP_EVENT_NAME, "SKIP_DIALOG");
  TEXT_CONSTANT(SKIP_EVENT_VALUE, "0");
  static bool IsMark(const std::string& name);
  static bool IsInternalKeyWord(const std::string& name);
};

// These throw when the field is missing, or is no number.
std::string keywordOf(const DramaAction& action);
std::string argumentOf(const DramaAction& action, int number);  // counted from 1
template<class T> T numberOf(const DramaAction& action, int number) { return parse<T>(argumentOf(action, number)); }
