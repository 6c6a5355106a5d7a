#pragma once
#include <string>

#include "kernel/MaybeText.h"

// What the name of a character must not be, beside too short or too long (GlobalParams).
bool resemblesServer(const std::string& name, const std::string& server);  // one holds the other, and that is forbidden
bool hasTooManySpecials(const std::string& name);

// A player's name for a longer text, where it is no markup, whatever it looks like.
std::string plainName(const std::string& name);
std::string plainName(const Bytes& name);  // as messages bring it
