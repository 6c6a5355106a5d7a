#include "kernel/List.h"

DESCRIBE(AnyList, AnyMap)

void throwIndexError(size_t i, size_t size) {
  throw IndexError("index " + std::to_string(ptrdiff_t(i)) + " in a list of " + std::to_string(size));
}

void* ListView::element(size_t i) const {
  if (i >= size()) throwIndexError(i, size());
  return field_.list->at(field_.at(*owner_), i);
}
size_t ListView::size() const { return field_.list->size(field_.at(*owner_)); }
Value ListView::at(size_t i) const { return field_.read(element(i)); }
void ListView::set(size_t i, const Value& value) { field_.write(element(i), value); }
void ListView::add(const Value& value) {
  void* list = field_.at(*owner_);
  void* place = field_.list->add(list);
  try {
    field_.write(place, value);
  } catch (...) {
    field_.list->remove(list, size() - 1);
    throw;
  }
}
void ListView::removeAt(size_t i) {
  element(i);
  field_.list->remove(field_.at(*owner_), i);
}
