#pragma once

#include <typeinfo>

#include "framework/framework.h"

namespace framework {

class APIException;
class APIRequestBase;
struct ErrorAPIResponse;

// Hears of every request.
class DefaultAPIHandler : public Object {
public:
    // Higher ones are called first.
    virtual int32_t Priority() const { return 0; }
    virtual void OnAddRequest(APIRequestBase&) {}
    // Before every attempt.
    virtual void OnBeginConnect(APIRequestBase&) {}
    // Once, when the caller's wait is over. A wait that was cancelled is no error.
    virtual void OnFinishConnect(APIRequestBase&, [[maybe_unused]] bool isError) {}
};

// The handlers in the order of their calls, at most one of each class.
class APIHandlerContainer {
public:
    // Replaces all others.
    void SetHandler(const Ref<DefaultAPIHandler>& handler);
    void AddHandler(const Ref<DefaultAPIHandler>& handler);
    template <class T>
    Ref<T> GetHandler() const {
        auto* found = handlers.Find(IsOf<T>);
        return found ? As<T>(*found) : Ref<T>();
    }
    template <class T>
    void RemoveHandler() {
        handlers.RemoveAll(IsOf<T>);
    }

    void CallOnAddRequestEvent(APIRequestBase& request) const;
    void CallOnBeginConnectEvent(APIRequestBase& request) const;
    void CallOnFinishConnectEvent(APIRequestBase& request, bool isError) const;

private:
    template <class T>
    static bool IsOf(const Ref<DefaultAPIHandler>& handler) {
        const DefaultAPIHandler& object = *handler;
        return typeid(object) == typeid(T);
    }

    List<Ref<DefaultAPIHandler>> handlers;
};

// Judges replies, and decides what becomes of a request that failed.
//
// The tasks end with true to give the failure to the caller. Who has called `APIManager::RetryAPI` ends with false.
class DefaultAPIErrorHandler : public Object {
public:
    virtual bool IsSuccess(int64_t code) const { return code == 0; }
    // Whether the player hears of such a code even if he hasn't noticed the request.
    virtual bool ConcernsEverything([[maybe_unused]] int64_t code) const { return false; }
    // The failure for a code that is no success.
    virtual void CheckResponseCode(const Ref<APIRequestBase>& request, const ErrorAPIResponse& error, int64_t code);

    virtual Task<bool> OnTimeOutError(APIException exception);
    virtual Task<bool> OnNoneConnectNetworkError(APIException exception);
    // Of the server, or on the way to it.
    virtual Task<bool> OnAPIError(APIException exception);
    // Of the client: a reply that can't be read or applied.
    virtual Task<bool> OnSystemError(std::exception_ptr failure);
    virtual void OnAPICancel(APIRequestBase&) {}
};

}  // namespace framework
