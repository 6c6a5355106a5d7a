#pragma once
#include "loading/StartBox.h"
#include "kernel/Error.h"

// Says why there is nothing left but to quit.
void askToQuit(StartBox& box, const std::string& message);

// The start can't go on: the player learns it and can only quit.
void failStart(const Error& error);

// Tells the monitoring service of a problem, by its number.
void reportStartError(int32_t code, const std::string& message);
