#pragma once
#include <string>

namespace eng {

// Scripts may come over the network, and can call nearly everything that takes a path. So the game keeps to its own
// folders: it writes, moves and deletes files below writableDir, and reads the shipped ones besides. (An update puts the
// loader into "Resources" beside the program, and journeys their pictures where they are told to.) Links are followed
// first, and what lies elsewhere throws a FileError. Only a link that lies directly in such a folder at the start adds
// what it leads to. The functions of files.h ask here by themselves. Who hands a path to a library asks for it:
// ZipReader::openFile(eng::readable(path)).
void keepToOwnFolders();  // from now on, until the engine ends; tests and tools go where they like

std::string readable(std::string path);  // the same path
std::string writable(std::string path);

}  // namespace eng
