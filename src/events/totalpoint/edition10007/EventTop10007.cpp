/*
 * Adds two light effects to the top screen and shows as many gifts as there are rewards won. On
 * opening, a changed reward count starts the flash, and the gifts are updated while it plays.
 * Hiding the UI sets off the other effect, which removes itself after a set time.
 */
#include "events/totalpoint/edition10007/EventTop10007.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/ui/Canvas.h"
#include "events/framework/kit/PlayToEnd.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

constexpr std::uint32_t flashFade_SEID = 201106, flashTree_SEID = 201109;
constexpr float FLASH_IS_BRIGHT_AFTER = 0.3f, TREE_SHINES_FOR = 2.5f;

// ---- The screen

Routine UIEventTop10007::CreateFlashFade() {
    PlaySE(flashFade_SEID);
    GameObject& flash = flashFadeEffectTemplate.Instantiate(Get3DRoot()).Object();
    // Ties the effect's life to the routine, so it is destroyed even if the routine is stopped
    // midway.
    const Guard end({&flash, [&flash] { flash.Destroy(); }});
    if (const auto canvas = flash.GetComponent<Canvas>()) canvas->camera = CachedCanvas()->camera;
    if (const auto animator = flash.FindComponent<Animator>()) co_await animator->OnePass();
}

void UIEventTop10007::OnHideUI() {
    // While an earlier shine is still there, hiding again adds neither sound nor effect.
    if (flashTreeEffect) return;
    PlaySE(flashTree_SEID);
    GameObject& shine = flashTreeEffectTemplate.Instantiate(Get3DRoot()).Object();
    flashTreeEffect = shine;
    CallWaitForSeconds(*this, TREE_SHINES_FOR, {&shine, [&shine] { shine.Destroy(); }});
}

// ---- The party

void EventTop10007::ShowGifts(int count) {
    if (const auto party = Scenery()) ShowFirst(FindRecursively(party, "Gifts"), count);
}

Routine EventTop10007::OnSetup() {
    co_await TotalPointTopBase::OnSetup();
    // Starts from the old count so that OnOpen can bring the new gifts in.
    ShowGifts(WonBefore());
}

Routine EventTop10007::OnOpen() {
    if (!IsRewardChanged()) co_return;
    // Runs beside the steps below: the gifts change 0.3 seconds into the flash, and the routine
    // then waits for its end. With 2 won before and 3 now, the third appears in the light.
    const auto flash = StartRoutine(Ref<UIEventTop10007>::From(Screen())->CreateFlashFade());
    co_await Seconds(FLASH_IS_BRIGHT_AFTER);
    ShowGifts(WonCount());
    co_await flash;
}

}
