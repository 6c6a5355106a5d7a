#pragma once

// Names with blanks between them.
extern const char* const kReplaceableClasses;
extern const char* const kScriptClasses;
extern const char* const kScriptCallbacks;
