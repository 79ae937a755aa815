/*
 * Passes shares and settings to a Java object, looking up each method by its name and parameter
 * types. The object is made on first use by Instance, so a call has to go through that before it
 * touches mInstance.
 */
#include "platform/share/ShareUtility.h"
#include "platform/java/JavaNames.h"

namespace Zelkor::Plugins {

constexpr const char* ActivityTypeName[] = {"com.instagram.android"};

const CachedJavaObject& ShareUtility::Instance() {
    if (!mInstance) mInstance = CachedJavaObject(JavaNames::SHARE);
    return mInstance;
}

void ShareUtility::Share(const std::string& message, const std::string& url, const std::string& imagePath) {
    using std::string;
    const auto share = Instance().CreateMethodCache<void, JavaObject, string, string, string>("share");
    // mInstance can be used directly here, as the line above has already made it.
    mInstance.Call(share, AndroidUtility::Activity(), message, url, imagePath);
}

void ShareUtility::Call(const char* method, const std::string& text) {
    Instance().Call(Instance().CreateMethodCache<void, std::string>(method), text);
}

void ShareUtility::CallWithPackage(const char* method, ActivityType type) {
    // The type is the index into ActivityTypeName, so the two must keep the same order. A value
    // outside the table is ignored, a negative one too, since it turns into a huge unsigned
    // number.
    if (std::size_t(type) < std::size(ActivityTypeName)) Call(method, ActivityTypeName[int(type)]);
}

}
