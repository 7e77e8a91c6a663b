#include "platform/error.h"

#include "platform/cancelled.h"

namespace platform {

namespace {

template <class TError>
[[noreturn]] void ThrowToCaller(TError error) {
    error.KeepCallers();
    throw error;
}

}  // namespace

std::string Error::Stack() const {
    if (!callers.IsEmpty()) return callers.Lines();
    return std::string(origin.file_name()) + ":" + std::to_string(origin.line()) + " " + origin.function_name();
}

void ThrowIndexOutOfRange(int64_t index, size_t count) {
    ThrowToCaller(ArgumentOutOfRangeError(
        "index", "Index " + std::to_string(index) + " is outside of " + std::to_string(count) + " entries"));
}

void ThrowEmptyList() {
    ThrowToCaller(InvalidOperationError("The list has no entries"));
}

void ThrowMissingReference() {
    ThrowToCaller(MissingReferenceError());
}

std::string TextOf(const std::exception_ptr& failure) {
    if (!failure) return {};
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "unknown failure";
    }
}

bool IsCancellation(const std::exception_ptr& failure) noexcept {
    if (!failure) return false;
    try {
        std::rethrow_exception(failure);
    } catch (const CancelledError&) {
        return true;
    } catch (const Cancelled&) {
        return true;
    } catch (...) {
        return false;
    }
}

}  // namespace platform
