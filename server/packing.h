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

// Writes the file unless it is there already: who has all of it can play with a full disk.
void installFile(const std::string& path, const std::string& bytes);

// Installs data and scripts as the application would have them. While they stay the same, what updates have made of
// them stays too.
void install(const std::string& content, const std::string& runtimeResource);

std::string writePack(const std::string& path, const Files& files);  // gives its entry for a list of packs

// Publishes the folders of the content's "patches" as patch packages, with their list and a common.xml that announces
// the last. Each folder is named by the version that it leads to, and holds files of "data" and "Resources", in "tables"
// the rows and in "scripts" the scripts that it changes or adds.
void publish(const std::string& content, const std::string& site);

}  // namespace practice
