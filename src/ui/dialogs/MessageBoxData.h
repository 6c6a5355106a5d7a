#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Where a text stands in its box, row by row.
ENUM(TextAlignment, int32_t, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
     LowerCenter, LowerRight);

// What a message box shows and does. An action runs after the box has closed.
class MessageBoxData : public Object {
  CLASS(MessageBoxData, Object);
  using Action = Callback<void()>;
  using CheckAction = Callback<void(bool)>;
  FIELD(0, std::string, title);
  FIELD(0, std::string, content);       // during a count-down "{0}" is the seconds left, here and in the labels
  FIELD(0, std::string, confirmLabel);  // empty: the usual one
  FIELD(0, std::string, cancelLabel);
  FIELD(0, Action, confirmAction);
  FIELD(0, Action, cancelAction);  // without one there is no such button
  FIELD(0, bool, showCheckBox);
  FIELD(0, bool, defaultCheckBoxValue);
  FIELD(0, std::string, checkBoxLabel);
  FIELD(0, CheckAction, checkBoxAction);
  FIELD(0, bool, isHideCloseBtn);
  FIELD(0, bool, isModal);               // a mask behind the box takes the taps beside it
  FIELD(0, bool, modelCanCancel, true);  // such a tap closes the box
  FIELD(0, bool, reverseBtn);            // the buttons change places
  FIELD(0, TextAlignment, textAnchor);   // not read: the alignment travels in `param`
  FIELD(0, bool, hasBackground);         // the mask is dark
  FIELD(0, Value, param);                // a MessageBoxCountdownWrapper, or a TextAlignment for the content
};

// A count-down in a message box. The box counts in this very record.
class MessageBoxCountdownWrapper : public Object {
  CLASS(MessageBoxCountdownWrapper, Object);
  FIELD(0, int32_t, count);          // seconds
  FIELD(0, int32_t, clickType);      // 0: at the end the box confirms by itself
  FIELD(0, bool, confirmBtnEnable);  // may the player confirm before?
  MessageBoxCountdownWrapper(int32_t count, int32_t clickType, bool confirmBtnEnable)
      : count(count), clickType(clickType), confirmBtnEnable(confirmBtnEnable) {}
};

// What the confirm box with a toggle shows. Both actions are told the state of the toggle.
class MessageConfirmBoxData : public Object {
  CLASS(MessageConfirmBoxData, Object);
  using Action = Callback<void(bool)>;
  FIELD(0, std::string, title);
  FIELD(0, std::string, content);
  FIELD(0, std::string, toggleInfo);
  FIELD(0, bool, isOn);
  FIELD(0, std::string, confirmLabel);
  FIELD(0, std::string, rejectLabel);
  FIELD(0, Action, confirmAction);
  FIELD(0, Action, rejectAction);
};

// One option of a choice that a space offers; the scripts show them.
class PortalItemData : public Object {
  CLASS(PortalItemData, Object);
  FIELD(0, int32_t, choiceId);
  FIELD(0, std::string, choiceActionId);  // what follows when it is chosen
  FIELD(0, int32_t, contentId);           // its language text
  FIELD(0, int32_t, choiceType);
};
