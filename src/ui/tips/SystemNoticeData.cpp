/*
 * Names the notice data classes to DESCRIBE, the base class first.
 */
#include "ui/tips/SystemNoticeData.h"

#include "kernel/Method.h"

DESCRIBE(SystemNoticeData, SystemNoticeDisplayData, SystemNoticeProgressData, SystemNoticeRightUpData,
         SystemNoticeTopData, SystemNoticeCopyStarData)
