#pragma once
#include <string>
#include <string_view>

// The records name assets by paths of the content project; the asset pool wants them without this beginning.
constexpr std::string_view kProjectPrefix = "Assets/Resources/";

// Cuts off as many characters as the prefix has, whatever they are. A shorter path stays as it is.
inline std::string withoutProjectPrefix(const std::string& path) {
  return path.size() < kProjectPrefix.size() ? path : path.substr(kProjectPrefix.size());
}

// The low-quality variant of an asset where it is wanted and exists.
inline const std::string& pathByQuality(bool isNormalQuality, const std::string& normal, const std::string& low) {
  return isNormalQuality || low.empty() ? normal : low;
}
