#pragma once
#include "engine/base/Math.h"
#include "engine/object/World.h"

namespace Engine {

class InputField;

// In which field the player writes. The back key ends that, and nothing else hears of it.
class Writing : public Service {
public:
    Writing();
    static Writing& I() { return World::I().Get<Writing>(); }

    void Begin(InputField& field, Action<> onBackKey);

    // Of the field, in pixels from the bottom left: input methods show their words beside it. Empty while nobody
    // writes.
    Rect Place() const;

private:
    void TakeBackKey();

    Ref<InputField> field;
    Action<> onBackKey;
};

}
