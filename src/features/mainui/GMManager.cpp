/*
 * Describes GMManager, whose ProcessCommand hands the text to SCRIPTED first.
 */
#include "features/mainui/GMManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(GMManager)

void GMManager::ProcessCommand(const std::string& cmd) {
  SCRIPTED(ProcessCommand, cmd);
  NOT_YET();
}
