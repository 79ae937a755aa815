/*
 * Keeps a small Java machine in C++: its classes, their objects and the references that the game
 * holds. Classes objects queue their define functions, and the Vm constructor adds the basic
 * classes before it runs that queue. A member is looked up by name and signature, from a class up
 * through its bases. References are numbers in a table that one mutex guards, and a value lives at
 * least as long as its number is held.
 */
#include "engine/android/JavaVm.h"
#include <future>

namespace Engine::Java {

// ---- Classes

Class& Class::Field(std::string field, std::string signature) {
    members.push_back({std::move(field), std::move(signature)});
    return *this;
}

Class& Class::StaticField(std::string field, std::string signature, Value value) {
    // The class's own object holds the value, since GetField on a class looks there. The key is
    // copied here, before the next line moves it.
    object->fields[field] = std::move(value);
    members.push_back({std::move(field), std::move(signature), true});
    return *this;
}

// The game describes every handle as an Object, where Java declares an Activity and the like.
static std::string WithReferencesAlike(std::string_view signature) {
    std::string kinds;
    for (std::size_t i = 0; i < signature.size(); ++i) {
        // One letter stands for a whole reference or array, so "(Ljava/lang/String;[I)V" becomes
        // "(LL)V". The two steps below skip the brackets and the class name.
        const bool isReference = signature[i] == '[' || signature[i] == 'L';
        kinds += isReference ? 'L' : signature[i];
        i = std::min(signature.find_first_not_of('[', i), signature.size() - 1);
        if (signature[i] == 'L') i = std::min(signature.find(';', i), signature.size());
    }
    return kinds;
}

const Member* Class::Find(std::string_view wanted, std::string_view signature, bool isStatic) const {
    for (const Member& member : members)
        if (member.name == wanted && member.isStatic == isStatic &&
            WithReferencesAlike(member.signature) == WithReferencesAlike(signature))
            return &member;
    // A class's own members come before its base's. Constructors are not inherited.
    return base && wanted != "<init>" ? base->Find(wanted, signature, isStatic) : nullptr;
}

bool Class::Is(const Class& other) const { return this == &other || (base && base->Is(other)); }

// ---- The machine

static bool isRunning = false;

static std::vector<void (*)(Vm&)>& Definitions() {
    // Made at the first call, so that Classes objects in other files can register during static
    // initialisation, whichever comes first.
    static std::vector<void (*)(Vm&)> all;
    return all;
}

Classes::Classes(void (*define)(Vm&)) { Definitions().push_back(define); }

Vm::Vm() {
    Define("java.lang.Object")
        .Method("getClass", "()L;", [](const Call& call) { return call.self->type->object; })
        .Method("toString", "()L;", [](const Call& call) { return call.self->fields["text"]; });
    Define("java.lang.Class")
        .Method("getName", "()L;", [](const Call& call) { return call.self->standsFor->name; })
        .Method("isArray", "()Z", [](const Call& call) { return call.self->standsFor->name.starts_with('['); });
    Define("[Ljava.lang.Object;");
    Define("java.lang.Throwable");
    Define("android.util.Log").Static("getStackTraceString", "(L;)L;", [](const Call& call) {
        return call.Get<Object>(0)->fields["stack"];
    });
    for (const auto define : Definitions()) define(*this);
    isRunning = true;
}

// Cleared before the members go: values destroyed with the table may delete references, and
// DeleteRef must then do nothing.
Vm::~Vm() { isRunning = false; }

bool Vm::IsRunning() { return isRunning; }

Class& Vm::Define(const std::string& name, const std::string& base) {
    // The entry exists before Define calls itself, which ends the circle between java.lang.Object
    // and java.lang.Class. A std::map doesn't move its entries, so pointers to a Class stay good.
    const auto [place, isNew] = classes.try_emplace(name);
    Class& type = place->second;
    if (!isNew) return type;
    type.name = name;
    if (name != base) type.base = &Define(base);
    type.object = std::make_shared<Instance>(Instance{.type = &Define("java.lang.Class"), .standsFor = &type});
    return type;
}

const Class* Vm::Find(std::string name) const {
    std::ranges::replace(name, '/', '.');
    const auto found = classes.find(name);
    return found == classes.end() ? nullptr : &found->second;
}

Object Vm::New(const std::string& className, std::map<std::string, Value> fields) const {
    return std::make_shared<Instance>(Instance{.type = &classes.at(className), .fields = std::move(fields)});
}

// It waits for that thread, so that a run gives the same result each time.
void Vm::Invoke(const Object& listener, std::string_view method, std::vector<Value> arguments) {
    // get() passes on what the listener throws.
    if (listener) std::async(std::launch::async, [&] { listener->invoke(method, arguments); }).get();
}

// ---- References

int Vm::Hold(Value value, bool isGlobal) {
    const std::lock_guard lock(mutex);
    // The first number is 1, as 0 means Reference::Null.
    held.emplace(++lastNumber, Holding{std::move(value), isGlobal});
    return lastNumber;
}

Value Vm::Held(int number) const {
    const std::lock_guard lock(mutex);
    const auto found = held.find(number);
    if (found == held.end()) throw std::logic_error("use of a Java reference that was deleted");
    return found->second.value;
}

void Vm::Release(int number) {
    std::unique_lock lock(mutex);
    // An unknown number extracts nothing. The mutex isn't recursive, so a Release from the value's
    // destructor must not find it still locked by this thread.
    const auto last = held.extract(number);
    lock.unlock();  // what goes with it may hold references of its own
}

int Vm::CountHeld(bool isGlobal) const {
    const std::lock_guard lock(mutex);
    return int(std::ranges::count(held, isGlobal, [](const auto& each) { return each.second.isGlobal; }));
}

}
