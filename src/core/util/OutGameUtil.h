#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class CPKBindInfo;

namespace Net {
struct BillingMenu;
struct PaymentPoint;
struct PaymentsAndroidDepositResponse;
struct StandbyBonus;
struct StandbyBonusParam;
}

// What the screens outside a stage share.
namespace OutGameUtil {

// ---- Models of characters. The callback gets the template, or is not called where there is none.

using OnModel = Action<GameObject&>;

Routine LoadMiddleCharacter(int charaId, OnModel onLoaded);
Routine LoadLowCharacter(int charaId, OnModel onLoaded);

// ---- The sounds of a model's animations

using SoundIds = std::vector<std::uint32_t>;

// Tries a few times. It ends either way, so that no screen waits for a sound for ever.
Routine LoadAsyncSE(std::uint32_t id);

// Lets the callback hear all cues on and below the object, and adds the sounds of its animations to the list. Ends when
// those of the list are loaded.
Routine SetupAnimationEventReceivers(Ref<GameObject> object, Shared<SoundIds> seIds, Action<std::string> onTrigger);

// Cues name sounds as "PlaySE,12" or, behind a condition, "PlayConditionSE,1,12,13".
void SetAnimationEventSE(Ref<Animator> animator, SoundIds& seIds);
void SetAnimationEventSEFromParameters(const std::vector<std::string>& parameters, SoundIds& seIds);

// ---- Movies: who waits for one that can't be had goes back to the title. Who has stopped waiting stays where he is.

Routine LoadCPKCommon(std::string path, int version, Action<Shared<CPKBindInfo>> onSuccess);

// ---- Numbers that count up or down

constexpr const char* DEFAULT_TWEEN = "default_outgame_tween";

template<class T>
Tween CommonTween(T from, T to, float duration, Action<T> onUpdate, Action<> onComplete = {},
                  std::string id = DEFAULT_TWEEN) {
    const auto value = std::make_shared<T>(from);
    const auto set = [=](const T& now) { onUpdate(*value = now); };
    return TweenValue<T>(
               {}, [value] { return *value; }, set, to, duration)
        .SetEase(Ease::InOutCirc)
        .SetId(std::move(id))
        .OnStart([=] { onUpdate(from); })
        .OnComplete([=] {
            onUpdate(to);
            onComplete();
        });
}

// ---- What a waiting pomm adds to a score

int GetStandByBonusAddScore(int baseScore, const Net::StandbyBonus& bonus, const Net::StandbyBonusParam& param);

// ---- What the phone's store answers, as JSON. These throw for what they can't read.

Shared<Net::PaymentsAndroidDepositResponse> DeserializePurchaseDepositResult(const std::string& json);
Net::PaymentPoint SerializePaymentPoint(const std::string& json);

// ---- Only other editions call these

Net::BillingMenu SerializeBillingMenu(const std::string& json);

}

}
