#pragma once
#include "kernel/Error.h"

// The start can't go on: the player learns it and can only quit.
void failStart(const Error& error);

// Tells the monitoring service of a problem, by its number.
void reportStartError(int32_t code, const std::string& message);
