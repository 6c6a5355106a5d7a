#pragma once
// Lua's headers as they are. The system's library for C++ has C names in some versions and C++ names in others, and
// these declare what it has; <lua.hpp> always declares C names.
#include <lauxlib.h>
#include <lua.h>
#include <lualib.h>
