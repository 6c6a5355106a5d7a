/*
 * Lists the mail and customer-service messages in one DESCRIBE, elements before lists.
 */
#include "protocol/mail.h"

DESCRIBE(PbMail, PbMailList, PbMailDbid, PbMailDbids, PbGskfData, PbGskfInfo)
