#pragma once

#include <typeinfo>

#include "framework/framework.h"

namespace framework {

class APIException;
class APIRequestBase;
struct ErrorAPIResponse;

// Base for handlers that are informed about each request.
class DefaultAPIHandler : public Object {
public:
    // Handlers with a higher priority are called first.
    virtual int32_t Priority() const { return 0; }
    virtual void OnAddRequest(APIRequestBase&) {}
    // Called before every attempt.
    virtual void OnBeginConnect(APIRequestBase&) {}
    // Called once, when the caller's wait is over. A canceled wait isn't an error.
    virtual void OnFinishConnect(APIRequestBase&, [[maybe_unused]] bool isError) {}
};

// The handlers in the order of their calls, at most one of each class.
class APIHandlerContainer {
public:
    // Sets the only handler, and removes all others.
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
// The tasks return true to pass the failure on to the caller. After `APIManager::RetryAPI` they return false.
class DefaultAPIErrorHandler : public Object {
public:
    virtual bool IsSuccess(int64_t code) const { return code == 0; }
    // Whether the player has to know of such a code even if the request was a quiet one.
    virtual bool ConcernsEverything([[maybe_unused]] int64_t code) const { return false; }
    // Raises the failure for a code that isn't a success.
    virtual void CheckResponseCode(const Ref<APIRequestBase>& request, const ErrorAPIResponse& error, int64_t code);

    virtual Task<bool> OnTimeOutError(APIException exception);
    virtual Task<bool> OnNoneConnectNetworkError(APIException exception);
    // Handles a failure of the server, or on the way to it.
    virtual Task<bool> OnAPIError(APIException exception);
    // Handles a failure of the client: a reply that can't be read or applied.
    virtual Task<bool> OnSystemError(std::exception_ptr failure);
    virtual void OnAPICancel(APIRequestBase&) {}
};

}  // namespace framework
