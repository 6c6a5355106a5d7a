/*
 * Turns the scripts' tables into the lists and maps that C++ asks for, and lets a table or a list
 * member stand for an AnyList without a copy. A typed container is made empty and filled one value
 * at a time, each converted on its way in; the views hold no items and go to their source at each
 * call. The template lines pair with the extern ones in the header, which leave the code to be
 * compiled here.
 */
#include "kernel/List.h"

DESCRIBE(AnyList, AnyMap)

template class List<int32_t>;
template class List<uint32_t>;
template class List<int64_t>;
template class List<uint64_t>;
template class List<float>;
template class List<std::string>;
template class List<Value>;
template class List<Vec3>;
template class List<Ref<List<int32_t>>>;
template class Map<int32_t, int32_t>;
template class Map<int32_t, bool>;
template class Map<int32_t, float>;
template class Map<int32_t, std::string>;
template class Map<int32_t, Ref<List<int32_t>>>;
template class Map<int32_t, Ref<List<std::string>>>;
template class Map<int32_t, Ref<Map<int32_t, int32_t>>>;
template class Map<std::string, int32_t>;
template class Map<std::string, std::string>;
template class Map<std::string, Value>;
template class Map<Value, Value>;

void throwIndexError(size_t i, size_t size) {
  // The cast back to a signed number shows a negative index that itemAt passed on as -1, not as a
  // huge one.
  throw IndexError("index " + std::to_string(ptrdiff_t(i)) + " in a list of " + std::to_string(size));
}

void LooseTable::fill(AnyList& list) const {
  for (int32_t i = 1, count = length(); i <= count; i++) list.add(at(i));
}
void LooseTable::fill(AnyMap& map) const {
  for (const Value& key : keys()) map.set(key, at(key));
}
Ref<Object> LooseTable::as(const Type& container) const {
  if (&container == &typeOf<AnyList>()) return make<TableView>(const_cast<LooseTable*>(this));
  if (!container.construct || !(container.is(typeOf<AnyList>()) || container.is(typeOf<AnyMap>()))) return nullptr;
  const Ref<Object> made = container.make();
  if (auto list = cast<AnyList>(made))
    fill(*list);
  else
    fill(*cast<AnyMap>(made));
  return made;
}

int32_t TableView::key(size_t i) const {
  if (i >= size()) throwIndexError(i, size());
  return int32_t(i + 1);
}
void TableView::removeAt(size_t i) {
  // Removing index 1 of 4 copies key 3 to 2 and 4 to 3, then sets key 4 to none.
  const int32_t last = int32_t(size());
  for (int32_t at = key(i); at < last; at++) table_->set(at, table_->at(at + 1));
  table_->set(last, Value());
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
    // The place was added before the conversion failed, so it goes again and the length stays as
    // it was.
    field_.list->remove(list, size() - 1);
    throw;
  }
}
void ListView::removeAt(size_t i) {
  // Called for its range check alone, which throws before anything is removed.
  element(i);
  field_.list->remove(field_.at(*owner_), i);
}
