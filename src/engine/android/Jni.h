#pragma once
#include "engine/android/JavaVm.h"

// The raw calls into Java, from any thread. References that they give are local ones, which the caller deletes. What
// Java throws is pending on the calling thread until somebody takes it, and no other call may be made before.
namespace Engine::Jni {

enum class Reference : int { Null };
using Value = Java::ValueOr<Reference>;
using MemberId = const Java::Member*;  // null where there is no such member

Reference NewLocalRef(Reference reference);
Reference NewGlobalRef(Reference reference);
void DeleteRef(Reference reference);

// A local reference for the length of a scope.
class Local {
public:
    explicit Local(Reference reference) : reference(reference) {}
    Local(const Local&) = delete;
    ~Local() { DeleteRef(reference); }
    operator Reference() const { return reference; }

private:
    const Reference reference;
};

// ---- Classes

Reference FindClass(const std::string& name);
Reference GetObjectClass(Reference object);
bool IsAssignableFrom(Reference type, Reference base);
MemberId GetMemberId(Reference type, std::string_view name, std::string_view signature, bool isStatic);

// ---- Members. The target of a static one is its class.

Reference NewObject(Reference type, MemberId constructor, std::span<const Value> arguments);
Value CallMethod(Reference target, MemberId method, std::span<const Value> arguments);
Value GetField(Reference target, MemberId field);
void SetField(Reference target, MemberId field, const Value& value);

// ---- Texts, arrays, and interfaces that the game implements

Reference NewStringUTF(std::string text);
std::string GetStringUTF(Reference text);
Reference NewArray(std::span<const Value> items);
std::vector<Value> GetArrayItems(Reference array);

// The function owns the references among its arguments.
Reference NewProxy(const std::string& interfaceName,
                   std::function<void(std::string_view, std::span<const Value>)> invoke);

// ---- Exceptions

Reference ExceptionOccurred();
void ExceptionClear();

}
