/*
 * Resolves Java classes and their members once and hands out pointers to the kept entries. An
 * object's constructor looks up its class by name in the Registry, and the class then searches its
 * own list of members before it asks JNI. One mutex guards both the map of classes and the lists
 * of members. The entries have to stay where they are, since callers hold on to their addresses.
 */
#include "platform/java/CachedJava.h"

namespace Zelkor::Plugins {

using namespace Engine;

namespace {

struct Registry : Service {
    static Registry& I() { return World::I().Get<Registry>(); }

    std::mutex mutex;  // listeners wrap objects on Java's threads
    std::map<std::string, CachedJavaClass> mJavaClassList;
    JavaObject mActivity;
};

}

// ---- Members

void JavaFieldBase::CheckClass(const CachedJavaObject& obj) const {
    // Passing true yields the object's class, so an object of a derived class is accepted too.
    if (JavaClass->CheckJavaClass(obj.GetJavaPtr(true))) return;
    throw std::runtime_error(
        fmt::format("{}:{} was asked of an object of {}", JavaClass->ClassName(), Name, obj.JavaClass().ClassName()));
}

// JNI wants the class as the target of a static member and the object for any other.
Jni::Reference JavaFieldBase::Target(const CachedJavaObject& obj) const { return obj.GetJavaPtr(IsStatic); }

// ---- Classes

CachedJavaClass& CachedJavaClass::GetJavaClass(const std::string& className, Jni::Reference javaClass) {
    const std::lock_guard lock(Registry::I().mutex);
    // A std::map doesn't move its entries when it grows, so the reference stays good after the
    // lock is released.
    CachedJavaClass& entry = Registry::I().mJavaClassList[className];
    if (entry.mJavaClass) return entry;
    entry.mClassName = className;
    // The entry takes a reference of its own, apart from the one that belongs to the caller's
    // object.
    entry.mJavaClass = Engine::JavaClass(Jni::NewLocalRef(javaClass));
    return entry;
}

const JavaFieldBase* CachedJavaClass::Resolve(const std::string& name, const std::string& signature, bool staticFlag,
                                              Member blank) {
    const std::lock_guard lock(Registry::I().mutex);
    const JavaFieldBase& wanted = *blank;
    // The wrapper's type stands for the signature: setLevel with a float and setLevel with an int
    // share a name but are two entries.
    for (const Member& member : mMemberCacheList)
        if (const JavaFieldBase& known = *member;
            known.IsStatic == staticFlag && known.Name == name && typeid(known) == typeid(wanted))
            return &known;
    blank->FieldPtr = Jni::GetMemberId(mJavaClass.GetRawClass(), name, signature, staticFlag);
    // A failed search leaves nothing in the list, so asking again searches again.
    if (!blank->FieldPtr) return nullptr;
    blank->JavaClass = this;
    blank->Name = name;
    blank->Signature = signature;
    blank->IsStatic = staticFlag;
    // The list holds pointers, so the member itself stays in place when the vector grows.
    return mMemberCacheList.emplace_back(std::move(blank)).get();
}

// ---- Objects

static std::string ClassNameOf(const JavaObject& object) {
    const auto type = object.Call<JavaObject>("getClass");
    return type.Call<bool>("isArray") ? "java.lang.Object" : type.Call<std::string>("getName");
}

CachedJavaObject::CachedJavaObject(const std::string& className)
    : CachedJavaObject(JavaObject::New(className), className) {
    LogError(className);
}

CachedJavaObject::CachedJavaObject(const JavaObject& object) : CachedJavaObject(object, ClassNameOf(object)) {}

CachedJavaObject::CachedJavaObject(const JavaObject& object, const std::string& className)
    : mJavaObject(object), mJavaClass(&CachedJavaClass::GetJavaClass(className, object.GetRawClass())) {}

// ---- The app

const JavaObject& AndroidUtility::Activity() {
    JavaObject& activity = Registry::I().mActivity;
    // Fetched at the first use and kept for later calls.
    if (!activity) activity = CurrentActivity();
    return activity;
}

// Java tells of a package that it doesn't know by throwing.
bool AndroidUtility::FindPackage(const std::string& name) {
    try {
        return bool(Activity().Call<JavaObject>("getPackageManager").Call<JavaObject>("getApplicationInfo", name, 0));
    } catch (const std::exception&) {
        return false;
    }
}

}
