#pragma once
#include "engine/android/Jni.h"

// Java objects as the game holds them, and calls by name:
//
//     const JavaObject folder = JavaClass("android.os.Environment").Call<JavaObject>("getDataDirectory");
//     const std::string path = folder.Call<std::string>("toString");
//
// What Java throws arrives as a JavaException. What is no kind of Java's can't be passed: it doesn't compile.
namespace Engine {

class JavaException : public std::runtime_error {
public:
    JavaException(const std::string& message, std::string javaStackTrace)
        : std::runtime_error(message), mJavaStackTrace(std::move(javaStackTrace)) {}
    const std::string& StackTrace() const { return mJavaStackTrace; }

private:
    std::string mJavaStackTrace;
};

// Throws what is pending on this thread, if anything.
void CheckException();

// Copies share one global reference, which goes with the last of them.
class JavaObject {
public:
    JavaObject() = default;
    explicit JavaObject(Jni::Reference local);  // which it deletes

    template<class... Args>
    static JavaObject New(const std::string& className, const Args&... args);

    // Of a JavaClass these are the static members. They throw where there is none that fits.
    template<class Result = void, class... Args>
    Result Call(std::string_view method, const Args&... args) const;
    template<class T>
    T Get(std::string_view field) const;

    explicit operator bool() const { return bool(references); }
    Jni::Reference GetRawObject() const;
    Jni::Reference GetRawClass() const;

protected:
    JavaObject(Jni::Reference local, bool isClass);

private:
    struct References;
    Jni::MemberId Member(std::string_view name, const std::string& signature) const;

    std::shared_ptr<const References> references;
};

class JavaClass : public JavaObject {
public:
    JavaClass() = default;
    explicit JavaClass(Jni::Reference local) : JavaObject(local, true) {}
    explicit JavaClass(const std::string& className);
};

// A Java interface that the game implements. Java calls it on a thread of its own, for as long as it likes.
struct JavaProxy {
    class Arguments;
    std::string interfaceName;
    std::function<void(std::string_view method, const Arguments& arguments)> invoke;

    static JavaProxy Runnable(Action<> run) {
        return {"java.lang.Runnable", [run](std::string_view, const Arguments&) { run(); }};
    }
};

// ---- The kinds of values: how each is described, written and read. Reading deletes a local reference, writing makes
// one.

template<class T>
struct JavaKind;

// Values whose local references go with them, however a call ends.
template<class List>
struct JavaValues {
    ~JavaValues() {
        for (const Jni::Value& value : values)
            if (const auto* reference = std::get_if<Jni::Reference>(&value)) Jni::DeleteRef(*reference);
    }

    List values{};
};

template<class T, char Descriptor>
struct JavaPrimitive {
    static std::string Describe() { return {Descriptor}; }
    static Jni::Value Write(T value) { return value; }
    static T Read(const Jni::Value& value) {
        return std::holds_alternative<Jni::Reference>(value) ? T() : std::get<T>(value);
    }
};

// clang-format off
template<> struct JavaKind<bool> : JavaPrimitive<bool, 'Z'> {};
template<> struct JavaKind<std::uint8_t> : JavaPrimitive<std::uint8_t, 'B'> {};
template<> struct JavaKind<std::int16_t> : JavaPrimitive<std::int16_t, 'S'> {};
template<> struct JavaKind<std::int32_t> : JavaPrimitive<std::int32_t, 'I'> {};
template<> struct JavaKind<std::int64_t> : JavaPrimitive<std::int64_t, 'J'> {};
template<> struct JavaKind<float> : JavaPrimitive<float, 'F'> {};
template<> struct JavaKind<double> : JavaPrimitive<double, 'D'> {};
template<> struct JavaKind<char16_t> : JavaPrimitive<char16_t, 'C'> {};
// clang-format on

template<>
struct JavaKind<void> {
    static std::string Describe() { return "V"; }
    static void Read(const Jni::Value&) {}
};

template<>
struct JavaKind<std::string> {
    static std::string Describe() { return "Ljava/lang/String;"; }
    static Jni::Value Write(const std::string& text) { return Jni::NewStringUTF(text); }
    static std::string Read(const Jni::Value& value) {
        return Jni::GetStringUTF(Jni::Local(std::get<Jni::Reference>(value)));
    }
};

template<>
struct JavaKind<const char*> : JavaKind<std::string> {};

template<std::derived_from<JavaObject> Handle>
struct JavaKind<Handle> {
    static std::string Describe() {
        return std::is_same_v<Handle, JavaClass> ? "Ljava/lang/Class;" : "Ljava/lang/Object;";
    }
    static Jni::Value Write(const Handle& handle) { return Jni::NewLocalRef(handle.GetRawObject()); }
    static Handle Read(const Jni::Value& value) { return Handle(std::get<Jni::Reference>(value)); }
};

template<class T>
struct JavaKind<std::vector<T>> {
    static std::string Describe() { return "[" + JavaKind<T>::Describe(); }
    static Jni::Value Write(const std::vector<T>& items) {
        JavaValues<std::vector<Jni::Value>> converted;
        for (const T& item : items) converted.values.push_back(JavaKind<T>::Write(item));
        return Jni::NewArray(converted.values);
    }
    static std::vector<T> Read(const Jni::Value& value) {
        const Jni::Local array(std::get<Jni::Reference>(value));
        std::vector<T> items;
        if (array != Jni::Reference::Null)
            for (const Jni::Value& item : Jni::GetArrayItems(array)) items.push_back(JavaKind<T>::Read(item));
        return items;
    }
};

template<>
struct JavaKind<JavaProxy> {
    static std::string Describe() { return "Ljava/lang/Object;"; }
    static Jni::Value Write(const JavaProxy& proxy);
};

class JavaProxy::Arguments {
public:
    template<class T>
    T Get(std::size_t place) const {
        const auto* reference = std::get_if<Jni::Reference>(&given.values.at(place));
        return JavaKind<T>::Read(reference ? Jni::NewLocalRef(*reference) : given.values[place]);
    }

    JavaValues<std::vector<Jni::Value>> given;
};

// ---- Calls

template<class Result, class... Args>
std::string JavaSignature() {
    return (std::string("(") + ... + JavaKind<std::decay_t<const Args>>::Describe()) + ")" +
           JavaKind<Result>::Describe();
}

// Converts the arguments for the length of `call`, without allocating.
template<class Call, class... Args>
auto WithJavaArguments(const Call& call, const Args&... args) {
    JavaValues<std::array<Jni::Value, sizeof...(Args)>> converted;
    [[maybe_unused]] std::size_t place = 0;
    ((converted.values[place++] = JavaKind<std::decay_t<const Args>>::Write(args)), ...);
    return call(std::span<const Jni::Value>(converted.values));
}

template<class Result, class... Args>
Result CallJava(Jni::Reference target, Jni::MemberId method, const Args&... args) {
    const Jni::Value result =
        WithJavaArguments([&](auto values) { return Jni::CallMethod(target, method, values); }, args...);
    CheckException();
    return JavaKind<Result>::Read(result);
}

template<class... Args>
JavaObject JavaObject::New(const std::string& className, const Args&... args) {
    const JavaClass type(className);
    const Jni::MemberId constructor =
        Jni::GetMemberId(type.GetRawClass(), "<init>", JavaSignature<void, Args...>(), false);
    if (!constructor) throw JavaException("java.lang.NoSuchMethodError: " + className + ".<init>", "");
    const Jni::Local made(WithJavaArguments(
        [&](auto values) { return Jni::NewObject(type.GetRawClass(), constructor, values); }, args...));
    CheckException();
    return JavaObject(Jni::NewLocalRef(made));
}

template<class Result, class... Args>
Result JavaObject::Call(std::string_view method, const Args&... args) const {
    return CallJava<Result>(GetRawObject(), Member(method, JavaSignature<Result, Args...>()), args...);
}

template<class T>
T JavaObject::Get(std::string_view field) const {
    return JavaKind<T>::Read(Jni::GetField(GetRawObject(), Member(field, JavaKind<T>::Describe())));
}

// The class whose field "currentActivity" is the activity that the game runs in.
constexpr const char* PLAYER_ACTIVITY_CLASS = "com.orbwell.engine.PlayerActivity";

inline JavaObject CurrentActivity() { return JavaClass(PLAYER_ACTIVITY_CLASS).Get<JavaObject>("currentActivity"); }

}
