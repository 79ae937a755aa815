#pragma once
#include "platform/java/CachedJava.h"

namespace Zelkor::Plugins {

// Offers a text, a link and a picture to the phone's other apps. Nobody learns what the player did with them.
class ShareUtility : public Engine::Behaviour {
public:
    MEMBER_ENUM(PlaceholderType, int, Text, URL, Image)
    MEMBER_ENUM(ActivityType, int, Instagram)

    void Share(const std::string& message, const std::string& url, const std::string& imagePath);
    void SetTag(const std::string& tag) { Call("setTag", tag); }

    // ---- Only other editions call these

    void SetTwitterFormat(const std::string& format) { Call("setTwitterFormat", format); }
    void AddIncludeType(ActivityType type) { CallWithPackage("removeExcludePackage", type); }
    void RemoveIncludeType(ActivityType type) { CallWithPackage("addExcludePackage", type); }
    void SetListUpPlaceholder(PlaceholderType, bool) {}  // this platform has none

private:
    const CachedJavaObject& Instance();
    void Call(const char* method, const std::string& text);
    void CallWithPackage(const char* method, ActivityType type);

    CachedJavaObject mInstance;

    REFLECT(ShareUtility, Engine::Behaviour)
};

}
