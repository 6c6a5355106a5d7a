#pragma once
#include <exception>
#include <string>
#include <string_view>

// Every failure of the client is an Error: it has a message, the error that caused it, and the place it came from.
// It is caught where the frame calls a hook, a packet is handled, a panel loads or a script action runs.
class Error : public std::exception {
 public:
  explicit Error(std::string message);
  // Call inside a catch block: the error being handled becomes the cause.
  static Error causedByCurrent(std::string message);

  const char* what() const noexcept override { return message_.c_str(); }
  const std::string& message() const { return message_; }
  const std::exception_ptr& cause() const { return cause_; }
  // The calls that led here, innermost first, one per line. Built when asked for: making an Error stays cheap.
  std::string stack() const;
  // Throws the cause, if there is one, with this message and what the scripts did.
  void throwCause() const;
  // Class, message, causes and stack: the text for logs.
  std::string describe() const;

 protected:
  // For errors that crossed a script: its calls stand before the client's own.
  Error(std::string message, std::exception_ptr cause, std::string scriptCalls);

 private:
  std::string message_;
  std::exception_ptr cause_;
  std::string scriptCalls_;
  void* frames_[24];
  int frameCount_;
};

// The kinds that callers tell apart.
#define ERROR_KIND(name, base, text)                               \
  class name : public base {                                       \
   public:                                                         \
    explicit name(std::string message = text) : base(std::move(message)) {} \
  }
ERROR_KIND(NullReference, Error, "an empty reference was used");
ERROR_KIND(MissingKey, Error, "the key is not there");
ERROR_KIND(DuplicateKey, Error, "the key is there already");
ERROR_KIND(IndexError, Error, "the index is out of range");
ERROR_KIND(CastError, Error, "the value is of another class");
ERROR_KIND(FormatError, Error, "the text has the wrong form");
ERROR_KIND(Overflow, Error, "the number is out of range");
ERROR_KIND(DivisionByZero, Error, "division by zero");
ERROR_KIND(NotImplemented, Error, "not implemented");
ERROR_KIND(FileError, Error, "the file can't be used");
#undef ERROR_KIND

// The text of whatever is being handled: for the borders that catch everything. Call inside a catch block.
std::string describeCurrentError();
// Only its message, without stack and causes.
std::string currentErrorMessage();
