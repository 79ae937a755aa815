#pragma once
#include <coroutine>
#include <exception>
#include <string_view>
#include <utility>
#include "engine/object/Ref.h"

namespace Engine {

class RoutineRun;

// A sequence that plays over many frames, told in one function. Calling the function only prepares it:
// Behaviour::StartRoutine plays it by itself, co_await plays it as a part of the routine that awaits it.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, {})) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

    // An empty routine is over before it begins.
    bool IsOver() const { return !frame || frame.done(); }

    bool await_ready() const { return IsOver(); }
    bool await_suspend(Frame waiter);
    void await_resume() const;

private:
    friend class RoutineRun;
    explicit Routine(Frame frame) : frame(frame) {}

    Frame frame;
};

struct Routine::promise_type {
    promise_type() = default;

    // The routine of a method: its first parameter is the method's object.
    template<class... Others>
    promise_type(const Referable& object, Others&...) : object(&object), isMethod(true) {}

    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void return_void() const {}
    void unhandled_exception() { error = std::current_exception(); }

    RefBase object;
    bool isMethod = false;
    RoutineRun* run = nullptr;
    promise_type* waiter = nullptr;  // the routine that awaits this one
    Routine* awaited = nullptr;      // and the value there that owns this one
    std::exception_ptr error;
};

// A started routine. The handle stays good after the end: ask it whether the routine runs.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(const RoutineRun& run);

    bool IsRunning() const { return bool(run); }
    void Stop() const;

private:
    RefBase run;
};

// ---- What a routine can wait for, as in `co_await Seconds(0.5)`

class Wait {
public:
    enum class Asked { EachFrame, AfterDrawing, WhenRoutinesEnd };

    // Each frame means from the next frame on, so that no loop of waits can hang a frame.
    virtual bool IsOver() = 0;
    const Asked asked;

    bool await_ready() const { return false; }
    void await_suspend(Routine::Frame waiter);
    void await_resume() const {}

protected:
    explicit Wait(Asked asked = Asked::EachFrame) : asked(asked) {}
    ~Wait() = default;
};

class NextFrame final : public Wait {
    bool IsOver() override { return true; }
};

class EndOfFrame final : public Wait {
public:
    EndOfFrame() : Wait(Asked::AfterDrawing) {}

private:
    bool IsOver() override { return true; }
};

// Seconds of game time, which the time scale stretches and stops.
class Seconds final : public Wait {
public:
    explicit Seconds(double seconds);

private:
    bool IsOver() override;
    const double end;
};

class RealSeconds final : public Wait {
public:
    explicit RealSeconds(double seconds);

private:
    bool IsOver() override;
    const double end;
};

template<class Condition>
class Until final : public Wait {
public:
    explicit Until(Condition condition) : condition(std::move(condition)) {}

    void await_resume() const {
        if (error) std::rethrow_exception(error);
    }

private:
    bool IsOver() override {
        try {
            return condition();
        } catch (...) {
            error = std::current_exception();
            return true;
        }
    }

    Condition condition;
    std::exception_ptr error;
};

// `co_await handle` goes on in the frame in which that routine ends, however it ends.
class RoutineEnd final : public Wait {
public:
    explicit RoutineEnd(RoutineHandle routine) : Wait(Asked::WhenRoutinesEnd), routine(routine) {}
    bool await_ready() const { return !routine.IsRunning(); }

private:
    bool IsOver() override { return !routine.IsRunning(); }
    const RoutineHandle routine;
};

inline RoutineEnd operator co_await(RoutineHandle routine) { return RoutineEnd(routine); }

// ---- What a routine may take as parameters

template<class T>
constexpr bool isBorrowed = std::is_reference_v<T> || std::is_pointer_v<T> || std::is_same_v<T, std::string_view>;

// The object of a method, with which the routine ends. Lambdas have a body before they are complete types.
template<class T>
constexpr bool isRoutineObject = requires {
    sizeof(T);
    requires std::is_base_of_v<Referable, std::remove_reference_t<T>>;
};

}

template<class... Parameters>
struct std::coroutine_traits<Engine::Routine, Parameters...> {
    using promise_type = Engine::Routine::promise_type;
};

template<class First, class... Others>
struct std::coroutine_traits<Engine::Routine, First, Others...> {
    static_assert(!Engine::isBorrowed<First> || Engine::isRoutineObject<First>,
                  "A routine is a function, or a method of a class that derives from Referable, but no lambda: its "
                  "captures would be gone after the first wait.");
    static_assert((!Engine::isBorrowed<Others> && ...),
                  "A routine outlives the call that makes it: give it values and Refs, no references, pointers or "
                  "string_views.");
    using promise_type = Engine::Routine::promise_type;
};
