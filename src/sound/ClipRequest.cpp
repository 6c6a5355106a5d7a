/*
 * Loads a clip through ObjectPool and hands it to the callback of the newest request. A shared
 * pointer stands for the request: the object owns it and the loader holds it weakly, so a new ask,
 * a cancel or the object's end makes an older arrival stale.
 */
#include "sound/ClipRequest.h"

#include "assets/ObjectPool.h"
#include "engine/Node.h"
#include "sound/AudioManager.h"

void ClipRequest::ask(const std::string& path, OnArrival onArrival) {
  // Set before the load starts, so that a clip delivered at once finds its receiver.
  wanted_ = std::make_shared<OnArrival>(std::move(onArrival));
  ObjectPool::Instance()->GetAudioClip(path,
                                       [this, path, wanted = std::weak_ptr(wanted_)](const Ref<eng::SoundClip>& clip) {
                                         const auto receiver = wanted.lock();
                                         // Without a receiver the object itself may be gone, so
                                         // nothing here may touch its members.
                                         if (!receiver) {
                                           if (clip) ObjectPool::Instance()->Release(path);
                                           return;
                                         }
                                         // Cleared before the receiver runs, which may then ask
                                         // again; the local pointer keeps the function alive until
                                         // it returns.
                                         wanted_.reset();
                                         if (clip) AudioManager::Instance()->recycle->Add(path);
                                         (*receiver)(clip);
                                       });
}

eng::Sound* addAudioSource(eng::Node& node) {
  eng::Sound* source = node.add<eng::Sound>();
  source->playWhenShown = false;
  return source;
}
