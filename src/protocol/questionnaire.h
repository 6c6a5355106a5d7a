#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// One question.
struct PbQuestionItem : Message {
  RECORD(PbQuestionItem);
  FIELD(1, uint32_t, question_id);
  FIELD(2, uint32_t, question_type);
  FIELD(3, Bytes, title);
  FIELD(4, Bytes, options);
  FIELD(5, uint32_t, need);
};

// One questionnaire to fill in.
struct PbPaperContent : Message {
  RECORD(PbPaperContent);
  FIELD(1, uint32_t, paper_id);
  FIELD(2, std::vector<Ref<PbQuestionItem>>, questions);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, Bytes, desc_bytes);
};

// The answer to one question, in one of three forms.
struct PbQuestionAnswer : Message {
  RECORD(PbQuestionAnswer);
  FIELD(1, uint32_t, question_id);
  FIELD(2, uint32_t, single_answer);
  FIELD(3, std::vector<uint32_t>, multi_answers);
  FIELD(4, Text, text_answer);
};

// The player's answers to one questionnaire.
struct PbPaperAnswer : Message {
  RECORD(PbPaperAnswer);
  FIELD(1, uint32_t, paper_id);
  FIELD(2, std::vector<Ref<PbQuestionAnswer>>, answers);
};

// The player's result for one questionnaire.
struct PbQuestionnaireRet : Message {
  RECORD(PbQuestionnaireRet);
  FIELD(1, uint32_t, paper_id);
  FIELD(2, uint32_t, has_done);
  FIELD(3, std::vector<Ref<PbSimpleItem>>, items);
};
