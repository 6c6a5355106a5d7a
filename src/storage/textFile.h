#pragma once
#include <string>
#include <string_view>

// The text of a file: UTF-8, unless a byte-order mark names UTF-16. The mark is no part of the text.
std::string textOfFile(std::string_view bytes);
