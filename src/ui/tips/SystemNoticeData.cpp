#include "ui/tips/SystemNoticeData.h"

DESCRIBE(SystemNoticeData, SystemNoticeDisplayData, SystemNoticeTopData)
