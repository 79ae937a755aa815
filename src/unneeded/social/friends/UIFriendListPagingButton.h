#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// Two keys that turn the pages of a list.
class UIFriendListPagingButton : public Behaviour {
public:
    void SetPagingAction(Action<int> action) { pagingAction = std::move(action); }  // hears of a page more or less

private:
    void OnWake() override;
    void Turn(int step);

    Ref<Button> prevButton, nextButton;
    Action<int> pagingAction;

    REFLECT(UIFriendListPagingButton, Behaviour, Optional(prevButton), Optional(nextButton))
};

}
