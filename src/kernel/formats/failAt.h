#pragma once
#include <string_view>

// For readers of texts: FormatError "line 3, column 7: <what is wrong>". Columns count characters.
[[noreturn]] void failAt(std::string_view text, size_t offset, std::string_view problem);
