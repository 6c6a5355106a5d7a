#pragma once
#include "kernel/Type.h"

// Gives a copied record elements of its own in place of those that it shares with its source.
template<class T> void cloneElements(std::vector<Ref<T>>& list) {
  for (Ref<T>& element : list) element = element->Clone();
}

// A new record that takes over the named fields; the others keep their defaults.
template<class T> Ref<T> copyOfFields(const T& source, std::initializer_list<std::string_view> names) {
  auto copy = make<T>();
  for (std::string_view name : names) T::classType().field(name)->copy(*copy, source);
  return copy;
}
