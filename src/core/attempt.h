#pragma once
#include <initializer_list>
#include <string_view>

#include "kernel/Callback.h"

// For steps whose failure must not keep the following ones from running. What a step throws is logged as
// "[what] message:...,reason:...", and the answer is false.
bool attempt(std::string_view what, const Callback<void()>& step);
void attemptEach(std::string_view what, std::initializer_list<Callback<void()>> steps);
