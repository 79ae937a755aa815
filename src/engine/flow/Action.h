#pragma once
#include <functional>
#include <memory>
#include <utility>
#include "engine/object/Ref.h"

namespace Engine {

// Something to call, or nothing: calling an empty one does nothing. Copies share what they call, and that lives on
// until the call has ended: it may put another one into its own place.
template<class... Args>
class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}

    template<class Call>
        requires std::is_invocable_v<Call&, Args...>
    Action(Call call) : callee(std::make_shared<CalleeOf<Call>>(std::move(call))) {}

    // One with other arguments that fit; an empty one stays empty.
    template<class... Others>
        requires(!std::is_same_v<Action<Others...>, Action> && std::is_invocable_v<Action<Others...>&, Args...>)
    Action(Action<Others...> other) {
        if (other) *this = Action([other = std::move(other)](Args... args) { other(std::forward<Args>(args)...); });
    }

    // Bound to its owner: skipped once that is gone. For whatever may be called late.
    template<class Owner, class Call>
    Action(Owner* owner, Call call)
        : Action([owner = Ref<Owner>(owner), call = std::move(call)](Args... args) mutable {
              if (!owner) return;
              if constexpr (std::is_member_function_pointer_v<Call>) ((*owner).*call)(std::forward<Args>(args)...);
              else call(std::forward<Args>(args)...);
          }) {
        this->owner = Ref<Owner>(owner);
    }

    explicit operator bool() const { return bool(callee); }

    // It will never do anything again.
    bool HasLostOwner() const { return owner.WasSet() && !owner; }

    void operator()(Args... args) const {
        if (const std::shared_ptr<Callee> kept = callee) kept->Call(std::forward<Args>(args)...);
    }

private:
    struct Callee {
        virtual ~Callee() = default;
        virtual void Call(Args... args) = 0;
    };
    template<class T>
    struct CalleeOf : Callee {
        explicit CalleeOf(T call) : call(std::move(call)) {}
        void Call(Args... args) override { std::invoke(call, std::forward<Args>(args)...); }
        T call;
    };

    RefBase owner;
    std::shared_ptr<Callee> callee;
};

}
