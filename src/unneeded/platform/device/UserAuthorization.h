#pragma once
#include "platform/java/CachedJava.h"

// Asking the player for what the phone guards.
namespace Zelkor::Plugins {

using Engine::Action;

ENUM(UserAuthType, int, None, WriteExternalStrage, ReadExternalStrage, PhotoLibrary, Camera, Location, LocationCoarse,
     LocationAlways)

// For a caller who has told the player why. Only the first of the two calls counts.
class UserAuthExplainResult {
public:
    UserAuthExplainResult(Action<> request, Action<> cancel)
        : mRequestAction(std::move(request)), mCancelAction(std::move(cancel)) {}
    void Request() { End(mRequestAction); }
    void Cancel() { End(mCancelAction); }

private:
    void End(const Action<>& action) {
        if (!std::exchange(isEnd, true)) action();
    }

    Action<> mRequestAction, mCancelAction;
    bool isEnd = false;
};

using OnExplain = Action<std::shared_ptr<UserAuthExplainResult>>;

class IUserAuthorization {
public:
    virtual ~IUserAuthorization() = default;

    // `complete` hears once whether it is granted; at once, where this platform has nothing to ask.
    void CheckPermission(UserAuthType type, Action<bool> complete, OnExplain explain = {});
    void CheckPermission(const std::string& permission, Action<bool> complete, OnExplain explain = {});
    virtual void OpenSettings() {}

private:
    virtual void Check(const std::string& permission, Action<bool> complete, OnExplain explain) = 0;
};

// The one in use. It never explains.
class AndroidUserAuthorizationCustom : public IUserAuthorization {
    void Check(const std::string& permission, Action<bool> complete, OnExplain explain) override;

    CachedJavaObject mRuntimePermissionManager;
};

// Lets the caller explain before the phone asks a second time.
class AndroidUserAuthorization : public IUserAuthorization {
public:
    void OpenSettings() override;

private:
    void Check(const std::string& permission, Action<bool> complete, OnExplain explain) override;
};

namespace UserAuthorizationManager {

void CheckPermission(UserAuthType type, Action<bool> complete, OnExplain explain = {});
void OpenSettings();

}

}
