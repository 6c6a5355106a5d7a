#include "world/drama/DramaResource.h"

#include "kernel/notYet.h"

DESCRIBE(DramaResource)
void DramaResource::GetDramaPreloadResourceByEvent(const Ref<List<std::string>>&, const std::string&,
                                                   const std::string&) {
  NOT_YET();
}
