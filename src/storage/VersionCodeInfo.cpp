/*
 * Splits a dotted version into numbers, which can then be compared, packed into one integer or
 * joined again.
 */
#include "storage/VersionCodeInfo.h"

#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(VersionCodeInfo)

VersionCodeInfo::VersionCodeInfo(std::string_view version) {
  // An empty text gives no parts, so Compare finds it equal to every version.
  if (version.empty()) return;
  for (auto& part : split(version, ".")) m_tags.push_back(parseOrZero<int32_t>(part));
}

int32_t VersionCodeInfo::Compare(const VersionCodeInfo& info) const {
  SCRIPTED(Compare, info);
  // Parts compare as numbers from the left, so 1.10 is above 1.9.
  for (size_t i = 0; i < std::min(m_tags.size(), info.m_tags.size()); i++)
    if (m_tags[i] != info.m_tags[i]) return m_tags[i] > info.m_tags[i] ? 1 : -1;
  return 0;
}

int32_t VersionCodeInfo::ToInt() const {
  SCRIPTED(ToInt);
  int32_t all = 0, weight = 1000000;
  for (size_t i = 0; i < std::min<size_t>(m_tags.size(), 4); i++, weight /= 100) all += m_tags[i] * weight;
  return all;
}

std::string VersionCodeInfo::ToString() const {
  SCRIPTED(ToString);
  return join(m_tags, ".");
}
std::string VersionCodeInfo::ToShortString() const {
  SCRIPTED(ToShortString);
  return join(m_tags, "");
}

// Changes a copy, without carrying: 1.2.9 becomes 1.2.10.
std::string VersionCodeInfo::withLast(int32_t change) const {
  const auto next = make<VersionCodeInfo>(*this);
  if (next->m_tags.empty()) throw IndexError("an empty version has no neighbours");
  next->m_tags.back() += change;
  return next->ToString();
}

std::string toText(const VersionCodeInfo& version) { return version.ToString(); }
