#pragma once
#include "kernel/wire/ObjectStream.h"
#include "kernel/wire/wire.h"
#include "tables/XMLDataDecoder.h"

// The table file of a table that is written as XML: the length of its head, the head with id, position and length of
// each row, the rows.
inline std::string tableFile(const Type& row, const std::string& xml) {
  const auto table = make<XMLDataDecoder::Table>();
  XMLDataDecoder::DecodeXMLDataForOverride(std::string(row.shortName()) + ".xml", xml, row, table);
  std::vector<int32_t> places;
  std::string rows;
  for (auto& [id, record] : *table) {
    const std::string bytes = writeRecord(*record);
    places.insert(places.end(), {id, int32_t(rows.size()), int32_t(bytes.size())});
    rows += bytes;
  }
  const std::string head = ObjectStream::writeInts(places);
  const int64_t length = int64_t(head.size());
  return std::string(reinterpret_cast<const char*>(&length), sizeof length) + head + rows;
}
