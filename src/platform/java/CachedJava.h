#pragma once
#include "core/Game.h"
#include "engine/android/JavaObject.h"

// Calls into Java that look nothing up: each class and each member is resolved once, and kept for the whole run.
//
//     const CachedJavaObject lamp("com.example.Lamp", CurrentActivity());
//     const auto setLevel = lamp.CreateMethodCache<void, float>("setLevel");
//     lamp.Call(setLevel, 0.5f);
//
// All of it may be used from any thread, also from inside a call.
namespace Zelkor::Plugins {

using Engine::JavaKind;
using Engine::JavaObject;
using CachedAndroidJavaException = Engine::JavaException;
namespace Jni = Engine::Jni;

class CachedJavaClass;
class CachedJavaObject;

// ---- Members

struct JavaFieldBase {
    virtual ~JavaFieldBase() = default;

    // Throws unless the object is one of the member's class. Calls don't ask.
    void CheckClass(const CachedJavaObject& obj) const;

    const CachedJavaClass* JavaClass = nullptr;
    std::string Name;
    std::string Signature;
    bool IsStatic = false;
    Jni::MemberId FieldPtr = nullptr;

protected:
    Jni::Reference Target(const CachedJavaObject& obj) const;
};

template<class ReturnType, class... Args>
struct JavaMethod : JavaFieldBase {
    ReturnType Call(const CachedJavaObject& obj, const Args&... args) const {
        return Engine::CallJava<ReturnType>(Target(obj), FieldPtr, args...);
    }
};

template<class T>
struct JavaField : JavaFieldBase {
    T GetField(const CachedJavaObject& obj) const { return JavaKind<T>::Read(Jni::GetField(Target(obj), FieldPtr)); }
    void SetField(const CachedJavaObject& obj, const T& val) const {
        Engine::WithJavaArguments([&](auto values) { Jni::SetField(Target(obj), FieldPtr, values[0]); }, val);
    }
};

// ---- Classes

class CachedJavaClass {
public:
    // One for each name, as it is spelt.
    static CachedJavaClass& GetJavaClass(const std::string& className, Jni::Reference javaClass);

    const std::string& ClassName() const { return mClassName; }
    bool CheckJavaClass(Jni::Reference clazz) const { return Jni::IsAssignableFrom(clazz, mJavaClass.GetRawClass()); }

    // Where the class has no such method, one without a result is null, and any other throws.
    template<class ReturnType, class... Args>
    const JavaMethod<ReturnType, Args...>* CreateMethodCache(const std::string& name, bool staticFlag) {
        const std::string signature = Engine::JavaSignature<ReturnType, Args...>();
        const auto* method = Resolve<JavaMethod<ReturnType, Args...>>(name, signature, staticFlag);
        if (method || std::is_void_v<ReturnType>) return method;
        throw std::runtime_error("Method Not Found:" + name + " " + signature + (staticFlag ? " True" : " False"));
    }

    // Null where there is none of that kind.
    template<class T>
    const JavaField<T>* CreateFieldCache(const std::string& name, bool staticFlag) {
        return Resolve<JavaField<T>>(name, JavaKind<T>::Describe(), staticFlag);
    }

private:
    using Member = std::unique_ptr<JavaFieldBase>;

    template<class Wrapper>
    const Wrapper* Resolve(const std::string& name, const std::string& signature, bool staticFlag) {
        return dynamic_cast<const Wrapper*>(Resolve(name, signature, staticFlag, std::make_unique<Wrapper>()));
    }
    const JavaFieldBase* Resolve(const std::string& name, const std::string& signature, bool staticFlag, Member blank);

    std::string mClassName;
    Engine::JavaClass mJavaClass;
    std::vector<Member> mMemberCacheList;
};

// ---- Objects

class CachedJavaObject {
public:
    CachedJavaObject() = default;

    // A new Java object, or one that there is.
    explicit CachedJavaObject(const std::string& className);
    template<class First, class... Others>
    CachedJavaObject(const std::string& className, const First& first, const Others&... others)
        : CachedJavaObject(JavaObject::New(className, first, others...), className) {}
    explicit CachedJavaObject(const Engine::JavaObject& object);

    explicit operator bool() const { return bool(mJavaObject); }
    const Engine::JavaObject& Handle() const { return mJavaObject; }
    CachedJavaClass& JavaClass() const { return *mJavaClass; }
    Jni::Reference GetJavaPtr(bool isClass) const {
        return isClass ? mJavaObject.GetRawClass() : mJavaObject.GetRawObject();
    }

    template<class ReturnType, class... Args>
    auto CreateMethodCache(const std::string& name) const {
        return mJavaClass->CreateMethodCache<ReturnType, Args...>(name, false);
    }
    template<class ReturnType, class... Args>
    auto CreateStaticMethodCache(const std::string& name) const {
        return mJavaClass->CreateMethodCache<ReturnType, Args...>(name, true);
    }

    // Throws for a method that wasn't found.
    template<class ReturnType, class... Args>
    ReturnType Call(const JavaMethod<ReturnType, Args...>* method, const std::type_identity_t<Args>&... args) const {
        if (!method) throw std::runtime_error("Method Not Found:" + mJavaClass->ClassName());
        return method->Call(*this, args...);
    }

    // The members that were resolved through it stay good.
    void Dispose() { mJavaObject = {}; }

protected:
    CachedJavaObject(const Engine::JavaObject& object, const std::string& className);

private:
    Engine::JavaObject mJavaObject;
    CachedJavaClass* mJavaClass = nullptr;
};

// The target of static calls, and the way to a class of which there is no object yet.
struct CachedJavaClassObject : CachedJavaObject {
    explicit CachedJavaClassObject(const std::string& className)
        : CachedJavaObject(Engine::JavaClass(className), className) {}
};

namespace AndroidUtility {

const JavaObject& Activity();
bool FindPackage(const std::string& name);  // whether that app is installed

}

}
