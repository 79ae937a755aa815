/*
 * Keeps number views made from templates on waking and reuses them. ShowNumber takes one that
 * isn't playing, moves it to the given world position and lets it run; whether a view is free
 * depends on its own IsPlaying alone.
 */
#include "unneeded/ui/number/UIActiveNumber.h"
#include <algorithm>
#include "core/util/Utility.h"
#include "unneeded/ui/number/UINumberAnimation.h"

namespace Orbwell {

static bool IsPlaying(const Ref<UIDelayNumberAnimation>& number) { return number->IsPlaying(); }

void UIActiveNumber::OnWake() {
    for (int i = 0; i < SCORE_POOL_NUM; ++i) scoreList.push_back(Utility::Instantiate(*scoreTemplate, Object()));
    for (int i = 0; i < NUMBER_POOL_NUM; ++i) numberList.push_back(Utility::Instantiate(*numberTemplate, Object()));
}

void UIActiveNumber::ShowNumber(const Orbwell::ShowNumber& info) {
    UINumberAnimation& number = FindIdle();
    number.Rectangle().SetWorldPosition(info.Position);
    number.ShowNumber(info);
}

// Adds a view if all are busy and keeps it, so the pool grows to the most numbers ever shown at
// once.
UINumberAnimation& UIActiveNumber::FindIdle() {
    const auto idle = std::ranges::find_if_not(numberList, IsPlaying);
    if (idle != numberList.end()) return **idle;
    numberList.push_back(Utility::Instantiate(*numberTemplate, Object()));
    return *numberList.back();
}

bool UIActiveNumber::IsActive() const {
    return std::ranges::any_of(scoreList, IsPlaying) || std::ranges::any_of(numberList, IsPlaying);
}

}
