#pragma once
#include "kernel/Type.h"

struct filterwords_values : Object {
  CLASS(filterwords_values, Object);
  FIELD(1, std::vector<std::string>, value);
};

// The index of the chat word filter: the words under a key stand at the key's position.
struct filterwords : Object {
  CLASS(filterwords, Object);
  FIELD(1, std::vector<std::string>, keys);
  FIELD(2, std::vector<Ref<filterwords_values>>, values);
};
