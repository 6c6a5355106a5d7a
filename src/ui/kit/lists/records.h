#pragma once
#include "kernel/crossing.h"

// How the records of a list travel to its items: as Values. A plain struct goes in a box that scripts can't look into.
template<class Record> struct BoxedRecord : Object {
  explicit BoxedRecord(const Record& record) : record(record) {}
  const Record record;
};

template<class Record> Value boxRecord(const Record& record) {
  if constexpr (crossing::isKnown<Record>)
    return Value(record);
  else
    return make<BoxedRecord<Record>>(record);
}

template<class Record> Record unboxRecord(const Value& value) {
  if constexpr (crossing::isKnown<Record>)
    return value.to<Record>();
  else
    return value.to<Ref<BoxedRecord<Record>>>()->record;
}

// Any range as a list; a Ref to a list stays that very list, and none is an empty one.
template<class Records> Ref<AnyList> boxRecords(const Records& records) {
  if constexpr (std::is_convertible_v<Records, Ref<AnyList>>) {
    return records ? Ref<AnyList>(records) : make<List<Value>>();
  } else {
    const auto list = make<List<Value>>();
    for (const auto& record : records) list->items.push_back(boxRecord(record));
    return list;
  }
}
