#pragma once
#include "core/util/SceneObjects.h"
#include "engine/flow/Answer.h"
#include "events/framework/kit/EventPommController.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

// Changes the pomm that a dialog shows, and ends when he is there. Another pomm is another controller, which the field
// then holds.
inline Ask<> DressDialogPomm(Behaviour* dialog, Ref<EventPommController>& pomm, int charaId) {
    return Ask<>([&](auto done) {
        pomm->ChangeChara(charaId, {dialog, [&pomm, done](EventPommController& now) {
                                        pomm = now;
                                        AddComponentIfNotExists<DrawAboveCanvas>(now.Object());
                                        done();
                                    }});
    });
}

}
