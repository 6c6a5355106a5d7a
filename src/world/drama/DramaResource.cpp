#include "world/drama/DramaResource.h"

#include "kernel/notYet.h"

DESCRIBE(DramaResource)
void DramaResource::GetDramaPreloadResourceByEvent(const Ref<List<std::string>>& paths, const std::string& eventName,
                                                   const std::string& eventValue) {
  NOT_YET();
}
