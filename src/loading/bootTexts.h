#pragma once
#include <string>
#include <vector>

// The texts of the start-up, before any language table exists: by the line number of a small file, one "key:text" per
// line. All stages share them (SystemConfig::langList).
std::string bootText(int32_t line);  // "" when there is none
// The text as a format around `content`; without a proper one the content alone.
std::string bootTip(int32_t line, const std::string& content);
// The text, and below it the reason if the player can mend that himself: a full disk, or files that he may not write.
std::string withStorageFault(const std::string& text, const std::string& error);

// What a line without ":" gives.
enum class Keyless : bool { Nothing, WholeLine };
std::vector<std::string> parseBootTexts(const std::string& file, Keyless keyless);
