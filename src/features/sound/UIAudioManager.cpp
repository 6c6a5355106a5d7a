/*
 * Defines the component's one method, which hands its path to SCRIPTED first.
 */
#include "features/sound/UIAudioManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(UIAudioManager)

void UIAudioManager::PlayAudio(const std::string& audioPath) {
  SCRIPTED(PlayAudio, audioPath);
  NOT_YET();  // it also becomes KComponentAudioCollective::playAudio
}
