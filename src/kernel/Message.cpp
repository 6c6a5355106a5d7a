#include "kernel/Message.h"

DESCRIBE(Message)
