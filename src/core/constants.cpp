#include "core/constants.h"

#include "core/EntityPropertyDefine.h"
#include "kernel/Method.h"

DESCRIBE(EntityPropertyDefine, GameDefine, InstanceDefine, LanguageSetting, PhysicsLayerDefine)
OPEN_STATIC(LanguageSetting, GetMultiModelPostfix, &LanguageSetting::GetMultiModelPostfix);
