/*
 * Holds the entry point initIflyVoice, whose own body changes no state.
 */
#include "features/chat/VoiceManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(VoiceManager)

void VoiceManager::initIflyVoice() {
  SCRIPTED(initIflyVoice);
  NOT_YET();
}
