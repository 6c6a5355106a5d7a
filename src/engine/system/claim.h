#pragma once
#include <string>

namespace eng {

// Two programs that write into one folder destroy each other's files. Whoever claims it first has it until his process
// ends, however that happens; a program that he starts doesn't inherit it. The next one waits some seconds, for the last
// run may still be ending, and then throws: the message names who has the folder.
void claimFolder(const std::string& folder, double patience = 5);

}  // namespace eng
