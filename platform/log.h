#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace platform {

enum class LogKind { Error = 0, Assertion = 1, Warning = 2, Message = 3, Exception = 4 };

struct LogLine {
    std::string text;
    std::string stack;
    LogKind kind = LogKind::Message;
};

// The log of the whole application. Never give it keys, tokens, receipts or request bodies.
class Log {
public:
    static void Message(std::string_view text);
    static void Warning(std::string_view text);
    static void Error(std::string_view text);
    // Only for failures that nobody handled. Cancellation is silent.
    static void Exception(const std::exception_ptr& failure);
    static void Write(LogLine line);

    // Listeners are called on the main thread. They aren't called for lines that they log themselves.
    using Listener = std::function<void(const LogLine&)>;
    static int AddListener(Listener listener);
    static void RemoveListener(int listener);

    // Lines from other threads wait until the frame loop calls this.
    static void DeliverFromThreads();
};

}  // namespace platform
