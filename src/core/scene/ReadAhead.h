#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

// A part of a scene that knows which bundles it is going to load. It is asked before the scene opens, when the part is
// no more than its layout.
class INeedsBundles {
public:
    virtual ~INeedsBundles() = default;
    virtual std::vector<std::string> Needs(const Shared<SceneParam>& param) const = 0;
};

// Whoever leads the player to a scene calls this first, and then covers the screen. Meanwhile all comes at once that
// the scene is going to load step by step: its template, and what its parts need.
void ReadAhead(SceneType type, Shared<SceneParam> param = {});

}
