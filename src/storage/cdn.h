#pragma once
#include <string>

// The address with another base in place of `base`. An address elsewhere comes back unchanged; so does every one while
// the base is unknown ("" or "http").
std::string moveToBase(const std::string& url, const std::string& base, const std::string& newBase);
// An address that no cache on the way has seen: below `randomBase` when it lies below `base`, else with a fresh query.
std::string uncachedUrl(const std::string& url, const std::string& base, const std::string& randomBase);
std::string uncachedBase(const std::string& randomBase);
