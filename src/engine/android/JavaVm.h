#pragma once
#include <deque>
#include <map>
#include <mutex>
#include <span>
#include <variant>
#include "engine/object/World.h"

// What stands for the phone's Java machine on a desk: classes whose methods are C++ functions. The game never sees it,
// only the calls of Jni.h.
//
//     static const Java::Classes CLASSES([](Java::Vm& vm) {
//         vm.Define("com.example.Lamp").Method("isOn", "()Z", [](const Java::Call&) { return true; });
//     });
namespace Engine::Java {

struct Class;
struct Instance;
using Object = std::shared_ptr<Instance>;

// Null, the eight primitive kinds, and what else there is on one side of the bridge.
template<class... References>
using ValueOr = std::variant<std::monostate, bool, std::uint8_t, std::int16_t, std::int32_t, std::int64_t, float,
                             double, char16_t, References...>;
using Value = ValueOr<std::string, Object>;

struct Instance {
    const Class* type = nullptr;
    std::map<std::string, Value> fields = {};
    std::vector<Value> items = {};     // of an array
    const Class* standsFor = nullptr;  // of a java.lang.Class

    // Of an interface that the game implements.
    std::function<void(std::string_view method, std::span<const Value> arguments)> invoke = {};
};

struct Call {
    Object self;
    std::span<const Value> arguments;

    // Null reads as empty.
    template<class T>
    T Get(std::size_t place) const {
        return std::holds_alternative<std::monostate>(arguments[place]) ? T() : std::get<T>(arguments[place]);
    }
    std::string Text(std::size_t place) const { return Get<std::string>(place); }
};

// A method, or a field where there is no body. What a body throws is a Java exception.
struct Member {
    std::string name;
    std::string signature;
    bool isStatic = false;
    std::function<Value(const Call&)> body = {};
};

struct Class {
    std::string name;
    const Class* base = nullptr;
    Object object;  // its java.lang.Class, which has the static fields
    std::deque<Member> members = {};

    // "<init>" is a constructor. In signatures all references are alike, so "L;" will do for any.
    template<class Body>
    Class& Method(std::string method, std::string signature, Body body, bool isStatic = false) {
        members.push_back({std::move(method), std::move(signature), isStatic, [body](const Call& call) -> Value {
                               if constexpr (std::is_void_v<decltype(body(call))>) return body(call), Value();
                               else return body(call);
                           }});
        return *this;
    }
    template<class Body>
    Class& Static(std::string method, std::string signature, Body body) {
        return Method(std::move(method), std::move(signature), std::move(body), true);
    }
    Class& Constructor(std::string signature = "()V") {
        return Method("<init>", std::move(signature), [](const Call&) {});
    }
    Class& Field(std::string field, std::string signature);
    Class& StaticField(std::string field, std::string signature, Value value);

    const Member* Find(std::string_view member, std::string_view signature, bool isStatic) const;
    bool Is(const Class& other) const;
};

class Vm : public Service {
public:
    Vm();
    ~Vm() override;
    static Vm& I() { return World::I().Get<Vm>(); }
    static bool IsRunning();

    // Gives the class that there is already, to add to it.
    Class& Define(const std::string& name, const std::string& base = "java.lang.Object");
    const Class* Find(std::string name) const;  // with dots or slashes
    Object New(const std::string& className, std::map<std::string, Value> fields = {}) const;

    // Calls an interface that the game implements, as Java does: from another thread than the game's.
    static void Invoke(const Object& listener, std::string_view method, std::vector<Value> arguments = {});

    // ---- What the game holds, by number. From any thread.

    int Hold(Value value, bool isGlobal);
    Value Held(int number) const;
    void Release(int number);
    int CountHeld(bool isGlobal) const;

private:
    struct Holding {
        Value value;
        bool isGlobal;
    };

    std::map<std::string, Class> classes;
    mutable std::mutex mutex;
    std::map<int, Holding> held;
    int lastNumber = 0;
};

// Classes stand in the file of what they are about, which adds them itself.
struct Classes {
    explicit Classes(void (*define)(Vm&));
};

}
