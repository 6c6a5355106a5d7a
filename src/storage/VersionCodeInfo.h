#pragma once
#include "kernel/Type.h"

// A dotted version number.
class VersionCodeInfo : public Object {
 public:
  CLASS(VersionCodeInfo, Object);
  explicit VersionCodeInfo(std::string_view version);  // a part that is no number counts as 0

  // 1, 0 or -1. Only the parts that both have count: 1.2 equals 1.2.0.7.
  int32_t Compare(const VersionCodeInfo& info) const;
  int32_t ToInt() const;  // two decimal places for each of the first four parts: 1.2.3.4 is 1020304
  std::string ToString() const;
  std::string ToShortString() const;  // without the dots
  std::string GetUpperVersion() const { return withLast(1); }
  std::string GetLowerVersion() const { return withLast(-1); }

 private:
  std::string withLast(int32_t change) const;
  std::vector<int32_t> m_tags;
};
std::string toText(const VersionCodeInfo& version);
