#pragma once
#include "world/drama/DramaConfig.h"

class XmlElement;

// The script of a drama, as read from "data/dramas/NAME.xml":
//   <root><r><act>Sleep</act><a1>500</a1></r><r><act>End</act></r></root>
// A missing or unreadable file gives no records; a damaged record throws.
class DramaData : public Object {
  CLASS(DramaData, Object);
  using Marks = Map<std::string, int32_t>;
  TEXT_CONSTANT(DATA_DRAMAS, "data/dramas/");
  FIELD(0, DramaActions, actions, make<List<DramaAction>>());
  FIELD(0, Ref<Marks>, marks, make<Marks>());

  explicit DramaData(const std::string& dramaName);
  int32_t GetMark(const std::string& mark) const;  // the index of its record; -1 when there is none

 private:
  static Ref<XmlElement> LoadData(const std::string& dramaName);
  void Parse(const XmlElement& root);
};

// Reads each script once.
class DramaDataPool : public Object {
  CLASS(DramaDataPool, Object);
  static Ref<DramaData> GetDramaData(const std::string& dramaName);
  static void ClearPool();  // dramas that play keep their records
};
