#pragma once
#include "actor/loading/IACTAssetLoader.h"
#include "assets/Loan.h"

// Fill a loan through the actor system's loader, by the paths that its records name.

IACTAssetLoader& actorAssetLoader();
Callback<void()> releaseToActorLoader(const IACTAssetLoader::Paths& paths);

inline void borrowInstances(Loan<eng::Node>& loan, std::vector<std::string> paths,
                            Callback<void(eng::Node*)> onArrival) {
  actorAssetLoader().GetGameObjects(make<List<std::string>>(std::move(paths)), loan.expect(std::move(onArrival)));
}

template<class T> void borrowAsset(Loan<T>& loan, const std::string& path, typename Loan<T>::OnArrival onArrival) {
  const auto paths = make<List<std::string>>(std::vector{path});
  actorAssetLoader().GetObjects(paths, loan.expect(std::move(onArrival), releaseToActorLoader(paths)));
}
