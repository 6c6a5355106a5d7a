/*
 * Numbers the messages between client and server in one enum of 16 bits: those to the client end
 * at 22, and those from it begin at 30.
 */
#pragma once
#include <cstdint>

namespace practice {

enum Id : uint16_t {
  // to the client
  kLoginResult = 1,
  kHandOver = 2,
  kAttached = 3,
  kOwnProperties = 4,
  kCallClient = 5,
  kMoved = 6,
  kView = 8,
  kEntered = 9,
  kPlaced = 10,
  kProperties = 11,
  kOtherMoved = 12,
  kLeft = 15,
  kTeleported = 18,
  kOtherTeleported = 19,
  kChecked = 20,
  kResumed = 21,
  kKicked = 22,
  // from the client
  kCheck = 30,
  kLogin = 31,
  kEnter = 32,
  kCallBase = 33,
  kMove = 34,
  kCallCell = 35,
  kMoveOther = 36,
  kResume = 37
};

}  // namespace practice
