/*
 * Finds the pomm below a place and has it become somebody else, then looks it up again after the
 * wait, because the change may have put a new controller there, before it starts the motion or
 * adds the drawing above the canvas.
 */
#include "events/framework/kit/PommPlace.h"
#include "core/util/SceneObjects.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

Ref<EventPommController> PommAt(const Ref<GameObject>& place) {
    return place ? place->FindComponent<EventPommController>(Inactive::Include) : nullptr;
}

Routine PutPomm(Ref<GameObject> place, int charaId, std::string state) {
    const auto pomm = PommAt(place);
    if (!pomm) co_return;
    co_await Ask<>([&](auto arrived) { pomm->ChangeChara(charaId, [arrived](EventPommController&) { arrived(); }); });
    if (const auto now = PommAt(place)) now->PlayAnimation(state);
}

Routine PutPommOnCanvas(Ref<GameObject> place, int charaId, std::string state) {
    co_await PutPomm(place, charaId, std::move(state));
    if (const auto now = PommAt(place)) AddComponentIfNotExists<DrawAboveCanvas>(now->Object());
}

}
