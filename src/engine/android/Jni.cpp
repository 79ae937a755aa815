/*
 * Carries calls from the game into the C++ Java machine. The game's side knows objects and texts
 * only as numbers, so arguments pass through ToJava, which looks the numbers up, and results
 * through ToGame, which holds each object or text anew as a local reference. A std::exception from
 * a method body becomes a Throwable that stays pending on its thread, and CallMethod refuses to
 * run there until ExceptionClear.
 */
#include "engine/android/Jni.h"

namespace Engine::Jni {

using Java::Vm;

static thread_local Java::Object pendingException;

// ---- Across the bridge

static Java::Value ToJava(const Value& value) {
    return std::visit(
        []<class T>(const T& plain) -> Java::Value {
            // Looking a number up gives a copy of the value and leaves it held, so the caller
            // still has to delete the reference.
            if constexpr (!std::is_same_v<T, Reference>) return plain;
            else return plain == Reference::Null ? Java::Value() : Vm::I().Held(int(plain));
        },
        value);
}

static Value ToGame(const Java::Value& value) {
    return std::visit(
        []<class T>(const T& plain) -> Value {
            // A null object and an empty Value both become Reference::Null, so ExceptionOccurred
            // gives Null when nothing is pending.
            if constexpr (std::is_same_v<T, std::monostate>) return Reference::Null;
            else if constexpr (std::is_arithmetic_v<T>) return plain;
            else if constexpr (std::is_same_v<T, std::string>) return Reference(Vm::I().Hold(plain, false));
            else return plain ? Reference(Vm::I().Hold(plain, false)) : Reference::Null;
        },
        value);
}

template<class To, class From>
static std::vector<To> Each(std::span<const From> values, To (*convert)(const From&)) {
    std::vector<To> converted;
    for (const From& value : values) converted.push_back(convert(value));
    return converted;
}

// For texts, objects and null only: std::get throws on a primitive.
static Reference Give(const Java::Value& value) { return std::get<Reference>(ToGame(value)); }

static Java::Object ObjectOf(Reference reference) {
    if (reference == Reference::Null) throw std::logic_error("use of a Java reference that is null");
    return std::get<Java::Object>(ToJava(reference));
}

static void Throw(const std::string& text, const std::string& where) {
    pendingException = Vm::I().New("java.lang.Throwable", {{"text", text}, {"stack", text + "\n\tat " + where + "\n"}});
}

// ---- References and classes

Reference NewLocalRef(Reference reference) { return Give(ToJava(reference)); }

Reference NewGlobalRef(Reference reference) {
    // Without this test null would be held under a number of its own and no longer equal
    // Reference::Null.
    return reference == Reference::Null ? reference : Reference(Vm::I().Hold(ToJava(reference), true));
}

void DeleteRef(Reference reference) {
    // A handle may outlive the machine, and its number then has no table to be released from.
    if (reference != Reference::Null && Vm::IsRunning()) Vm::I().Release(int(reference));
}

Reference FindClass(const std::string& name) {
    if (const Java::Class* type = Vm::I().Find(name)) return Give(type->object);
    Throw("java.lang.ClassNotFoundException: " + name, "java.lang.Class.forName");
    return Reference::Null;
}

Reference GetObjectClass(Reference object) { return Give(ObjectOf(object)->type->object); }

bool IsAssignableFrom(Reference type, Reference base) {
    return ObjectOf(type)->standsFor->Is(*ObjectOf(base)->standsFor);
}

MemberId GetMemberId(Reference type, std::string_view name, std::string_view signature, bool isStatic) {
    // The id is the address of a Member. It stays good when more are added, since push_back on a
    // deque doesn't move the others.
    return ObjectOf(type)->standsFor->Find(name, signature, isStatic);
}

// ---- Members

Reference NewObject(Reference type, MemberId constructor, std::span<const Value> arguments) {
    const Reference object = Give(Vm::I().New(ObjectOf(type)->standsFor->name));
    // The reference is returned even if the constructor throws, so the caller has to check for a
    // pending exception and delete it either way.
    CallMethod(object, constructor, arguments);
    return object;
}

Value CallMethod(Reference target, MemberId method, std::span<const Value> arguments) {
    if (pendingException) throw std::logic_error("a call into Java while its exception is pending");
    const Java::Object self = ObjectOf(target);
    const std::vector<Java::Value> values = Each(arguments, &ToJava);
    try {
        return ToGame(method->body({self, values}));
    } catch (const std::exception& error) {
        // On a static call self is the java.lang.Class object, so the name comes from what it
        // stands for. Its own type would put "java.lang.Class" into the stack trace.
        Throw(error.what(), (method->isStatic ? self->standsFor : self->type)->name + "." + method->name);
        return Reference::Null;
    }
}

// A field that was never set reads as null, because operator[] adds an empty Value.
Value GetField(Reference target, MemberId field) { return ToGame(ObjectOf(target)->fields[field->name]); }

void SetField(Reference target, MemberId field, const Value& value) {
    ObjectOf(target)->fields[field->name] = ToJava(value);
}

// ---- Texts, arrays, proxies

Reference NewStringUTF(std::string text) { return Give(std::move(text)); }

std::string GetStringUTF(Reference text) { return text == Reference::Null ? "" : std::get<std::string>(ToJava(text)); }

Reference NewArray(std::span<const Value> items) {
    const Java::Object array = Vm::I().New("[Ljava.lang.Object;");
    array->items = Each(items, &ToJava);
    return Give(array);
}

std::vector<Value> GetArrayItems(Reference array) {
    // Each text or object among the items gets a local reference of its own, for the caller to
    // delete.
    return Each(std::span<const Java::Value>(ObjectOf(array)->items), &ToGame);
}

Reference NewProxy(const std::string& interfaceName,
                   std::function<void(std::string_view, std::span<const Value>)> invoke) {
    // The interface must be defined in the Vm, or New throws.
    const Java::Object proxy = Vm::I().New(interfaceName);
    proxy->invoke = [invoke = std::move(invoke)](std::string_view method, std::span<const Java::Value> arguments) {
        invoke(method, Each(arguments, &ToGame));
    };
    return Give(proxy);
}

// ---- Exceptions

Reference ExceptionOccurred() { return Give(pendingException); }

void ExceptionClear() { pendingException = nullptr; }

}
