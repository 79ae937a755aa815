/*
 * Declares a component that pops up numbers from reusable views, created from its two templates
 * when it wakes.
 */
#pragma once
#include "core/Game.h"

namespace Orbwell {

struct ShowNumber;
class UIDelayNumberAnimation;
class UINumberAnimation;

// Lets numbers pop up, as many at a time as there are.
class UIActiveNumber : public Behaviour {
public:
    static constexpr int SCORE_POOL_NUM = 2;
    // Only the size to start with, since FindIdle adds more on demand.
    static constexpr int NUMBER_POOL_NUM = 1;

    // The type needs its namespace here, because the method's name hides it inside the class.
    void ShowNumber(const Orbwell::ShowNumber& info);
    bool IsActive() const;

protected:
    void OnWake() override;

private:
    UINumberAnimation& FindIdle();

    Ref<UIDelayNumberAnimation> scoreTemplate;
    Ref<UINumberAnimation> numberTemplate;
    std::vector<Ref<UIDelayNumberAnimation>> scoreList;
    std::vector<Ref<UINumberAnimation>> numberList;

    REFLECT(UIActiveNumber, Behaviour, scoreTemplate, numberTemplate)
};

}
