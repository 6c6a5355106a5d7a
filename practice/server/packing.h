#pragma once
#include <map>
#include <string>

// Makes of a content folder what the client reads. It needs a running engine with that content's keys.
namespace practice {

using Files = std::map<std::string, std::string>;  // their bytes, by name

// What belongs into the packed data file: the folder "data", and the tables that are written as XML. Binary tables are
// zipped, as the client wants them there.
Files dataFiles(const std::string& content);
Files filesBelow(const std::string& folder);  // the same of one folder; the names begin with its own
void writePackedFile(const std::string& path, const Files& files);

// The scripts in one bundle, by its name below "RuntimeResource": the first of data/lua/lua.txt.
Files scriptBundle(const std::string& content);

}  // namespace practice
