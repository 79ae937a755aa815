#include "events/framework/kit/PommPlace.h"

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

}
