#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The stream of an object serializer, as far as the client meets it: a list of int32 heads each binary table, and
// byte arrays travel to the server.
namespace ObjectStream {
std::vector<int32_t> readInts(std::string_view stream);  // anything but such a list throws FormatError
std::string writeInts(std::span<const int32_t> list);
std::string writeBytes(std::string_view bytes);
}  // namespace ObjectStream
