#include "core/scene/ReadAhead.h"
#include "engine/content/Assets.h"

namespace Orbwell {

void ReadAhead(SceneType type) {
    Assets::I().Prepare(NameOf(type), [type] {
        auto& templates = World::I().templates;
        if (templates.Has(NameOf(type))) templates.Get(NameOf(type));
    });
}

}
