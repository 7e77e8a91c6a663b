#pragma once

#include <exception>
#include <source_location>
#include <string>
#include <string_view>
#include <utility>

#include "platform/call_stack.h"

namespace platform {

// The base of all errors. They are distinguished by their types. An error that is passed on keeps its text and its
// origin.
class Error : public std::exception {
public:
    explicit Error(std::string text, std::source_location origin = std::source_location::current())
        : text(std::move(text)), origin(origin) {}

    const char* what() const noexcept override { return text.c_str(); }
    const std::string& Text() const { return text; }

    // "file:line function", for the log.
    std::string Stack() const;
    // Records the callers. `Stack` then names these, and not the line where the error was created.
    void KeepCallers() { callers = CallStack::Here(); }

private:
    std::string text;
    std::source_location origin;
    CallStack callers;
};

// Raised when an operation is canceled. Players never see it as a failure.
class CancelledError : public Error {
public:
    explicit CancelledError(std::source_location origin = std::source_location::current())
        : Error("The operation was cancelled", origin) {}
};

class ArgumentError : public Error {
public:
    ArgumentError(std::string parameter, std::string text,
                  std::source_location origin = std::source_location::current())
        : Error(std::move(text), origin), parameter(std::move(parameter)) {}

    const std::string& Parameter() const { return parameter; }

private:
    std::string parameter;
};

class ArgumentNullError : public ArgumentError {
public:
    explicit ArgumentNullError(std::string parameter, std::source_location origin = std::source_location::current())
        : ArgumentError(parameter, "Value cannot be null: " + parameter, origin) {}
};

class ArgumentOutOfRangeError : public ArgumentError {
public:
    explicit ArgumentOutOfRangeError(std::string parameter, std::string text = {},
                                     std::source_location origin = std::source_location::current())
        : ArgumentError(parameter, text.empty() ? "Value is out of range: " + parameter : std::move(text), origin) {}
};

class InvalidOperationError : public Error {
    using Error::Error;
};

class InvalidCastError : public Error {
    using Error::Error;
};

class KeyNotFoundError : public Error {
    using Error::Error;
};

class FormatError : public Error {
    using Error::Error;
};

class OverflowError : public Error {
    using Error::Error;
};

class FileNotFoundError : public Error {
public:
    explicit FileNotFoundError(std::string path, std::source_location origin = std::source_location::current())
        : Error("File not found: " + path, origin), path(std::move(path)) {}

    const std::string& Path() const { return path; }

private:
    std::string path;
};

// Raised when an object that is needed was never set or no longer exists.
class MissingReferenceError : public Error {
public:
    explicit MissingReferenceError(std::string text = "The object is missing or has been destroyed",
                                   std::source_location origin = std::source_location::current())
        : Error(std::move(text), origin) {}
};

// These functions aren't inline, so that checks in headers are small. The log names the lines that have called them.
[[noreturn]] void ThrowIndexOutOfRange(int64_t index, size_t count);
[[noreturn]] void ThrowEmptyList();
[[noreturn]] void ThrowMissingReference();

// The text of any exception, our own or a library's.
std::string TextOf(const std::exception_ptr& failure);
bool IsCancellation(const std::exception_ptr& failure) noexcept;

}  // namespace platform
