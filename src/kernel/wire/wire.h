#pragma once
#include "kernel/Type.h"

// Records in the protocol-buffers encoding, led by the field numbers of their classes. Numbers always travel, also 0;
// missing texts, bytes and records don't. Lists travel element by element, never packed. Damaged bytes throw
// FormatError.

// Fields that the bytes lack keep their values; a list is emptied by the first element that arrives for it.
void readRecord(Object& record, std::string_view bytes);
Ref<Object> readRecord(const Type& type, std::string_view bytes);
template<class T> Ref<T> readRecord(std::string_view bytes) {
  return static_cast<T*>(readRecord(T::classType(), bytes).get());
}

std::string writeRecord(const Object& record);
