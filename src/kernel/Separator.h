#pragma once
#include "kernel/Value.h"

// The character between the parts of a text. Scripts write it as a text, ",", or as its number.
struct Separator {
  Separator(char character) : character(character) {}
  char character;
};

template<> struct Crossing<Separator> {
  static Value box(const Separator& separator) { return separator.character; }
  static Separator unbox(const Value& value) {
    const bool isText = value.is<std::string>() && value.view().size() == 1;
    return isText ? value.view()[0] : value.to<char>();
  }
};
