#pragma once
#include <string>
#include <string_view>
#include <vector>

// The marks in a chat text: "[E5]" is an emoji, "[Sword,1]" or "[text,2,1500]" a link of a type, and "#loudspeaker#" the
// sign of a voice message. Behind the text, "|" and a data string for each link may follow: "[1;5;2001;4;42;0]". All of
// it is written by strangers: what is no mark is text, and no text costs more than one walk over it.
namespace chatMarkup {

constexpr std::string_view kLoudspeaker = "#loudspeaker#";
constexpr char kDataSeparator = '|';

struct Token {
  enum Kind { Emoji, Link, Loudspeaker } kind;
  size_t at, length;  // in bytes
};
std::vector<Token> tokensOf(std::string_view text);
std::vector<std::string> dataStringsOf(std::string_view text);

// Of a link.
int32_t linkTypeOf(std::string_view link);  // 0: it is no number of up to three digits
std::string linkTextOf(std::string_view link);

// The types of all that reads as a link, so that it no longer does.
std::string replaceLinkTypes(std::string_view text, std::string_view by);

}  // namespace chatMarkup
