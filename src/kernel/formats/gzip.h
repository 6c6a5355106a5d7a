#pragma once
#include <string>
#include <string_view>

// Unpacking stops with FormatError where damaged or hostile data would give more than `limit` bytes.
constexpr size_t kMaxUnpacked = size_t(1) << 30;

std::string gzip(std::string_view bytes, int level = 6);  // levels 0 (stored) to 9 (smallest)
std::string gunzip(std::string_view packed, size_t limit = kMaxUnpacked);

// The bare stream without any head.
std::string packDeflate(std::string_view bytes, int level = 6);
std::string unpackDeflate(std::string_view packed, size_t limit = kMaxUnpacked);
