#include "protocol/questionnaire.h"

DESCRIBE(PbQuestionItem, PbPaperContent, PbQuestionAnswer, PbPaperAnswer, PbQuestionnaireRet)
