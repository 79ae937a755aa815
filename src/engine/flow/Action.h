#pragma once
#include <functional>
#include <utility>
#include "engine/object/Ref.h"

namespace Engine {

// Something to call, or nothing: calling an empty one does nothing.
template<class... Args>
class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}

    template<class Call>
        requires std::is_invocable_v<Call&, Args...>
    Action(Call call) : call(std::move(call)) {}

    // One with other arguments that fit; an empty one stays empty.
    template<class... Others>
        requires(!std::is_same_v<Action<Others...>, Action> && std::is_invocable_v<Action<Others...>&, Args...>)
    Action(Action<Others...> other) {
        if (other) call = std::move(other);
    }

    // Bound to its owner: skipped once that is gone. For whatever may be called late.
    template<class Owner, class Call>
    Action(Owner* owner, Call call)
        : owner(Ref<Owner>(owner)), call([owner = Ref<Owner>(owner), call = std::move(call)](Args... args) mutable {
              if (!owner) return;
              if constexpr (std::is_member_function_pointer_v<Call>) ((*owner).*call)(std::forward<Args>(args)...);
              else call(std::forward<Args>(args)...);
          }) {}

    explicit operator bool() const { return bool(call); }

    // It will never do anything again.
    bool HasLostOwner() const { return owner.WasSet() && !owner; }

    void operator()(Args... args) const {
        if (call) call(std::forward<Args>(args)...);
    }

private:
    RefBase owner;
    std::function<void(Args...)> call;
};

}
