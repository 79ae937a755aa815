/*
 * Wraps Java objects and classes for native code, and turns Java exceptions and missing members
 * into JavaException. The handles hold global references, which outlast the native call that made
 * them.
 */
#include "engine/android/JavaObject.h"

namespace Engine {

void CheckException() {
    const Jni::Reference pending = Jni::ExceptionOccurred();
    if (pending == Jni::Reference::Null) return;
    // JNI allows hardly any call while an exception is pending, so it is cleared before its text
    // and stack trace are asked for.
    Jni::ExceptionClear();
    const JavaObject exception(pending);
    throw JavaException(exception.Call<std::string>("toString"),
                        JavaClass("android/util/Log").Call<std::string>("getStackTraceString", exception));
}

// ---- Handles

struct JavaObject::References {
    ~References() {
        Jni::DeleteRef(object);
        Jni::DeleteRef(type);
    }

    Jni::Reference object, type;
    bool isClass;
};

JavaObject::JavaObject(Jni::Reference local) : JavaObject(local, false) {}

JavaObject::JavaObject(Jni::Reference local, bool isClass) {
    if (local == Jni::Reference::Null) return;
    const Jni::Local object(local);
    // A class handle is its own type, so members are looked up in the class itself and not in
    // java.lang.Class.
    const Jni::Local type(isClass ? Jni::NewLocalRef(object) : Jni::GetObjectClass(object));
    references.reset(new References{Jni::NewGlobalRef(object), Jni::NewGlobalRef(type), isClass});
}

// An unknown class gives null and a pending exception, which is thrown from here.
JavaClass::JavaClass(const std::string& className) : JavaClass(Jni::FindClass(className)) { CheckException(); }

Jni::Reference JavaObject::GetRawObject() const { return references ? references->object : Jni::Reference::Null; }
Jni::Reference JavaObject::GetRawClass() const { return references ? references->type : Jni::Reference::Null; }

Jni::MemberId JavaObject::Member(std::string_view name, const std::string& signature) const {
    if (!references) throw JavaException(fmt::format("java.lang.NullPointerException: {}", name), "");
    // The last argument chooses between static and instance members.
    if (const Jni::MemberId member = Jni::GetMemberId(references->type, name, signature, references->isClass))
        return member;
    throw JavaException(fmt::format("java.lang.NoSuchMethodError: {} {}", name, signature), "");
}

// ---- Interfaces

Jni::Value JavaKind<JavaProxy>::Write(const JavaProxy& proxy) {
    // Captures a copy of invoke, as Java may call long after the proxy is gone.
    return Jni::NewProxy(proxy.interfaceName, [invoke = proxy.invoke](std::string_view method, auto values) {
        invoke(method, JavaProxy::Arguments{{{values.begin(), values.end()}}});
    });
}

}
