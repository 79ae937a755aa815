#pragma once
#include "engine/object/Behaviour.h"

namespace Engine {

// On a key that answers a question, or spends something. It may come to lie where a finger has just tapped: only when
// the question can have been read is a second tap there an answer to it.
class ReadFirst : public Behaviour {
public:
    float seconds = 0.8f;

    double TimeOfAppearance() const { return timeOfAppearance; }

protected:
    void OnDisable() override { isShown = false; }

private:
    void OnLateFrame() override;

    bool isShown = false;
    double timeOfAppearance = 0;

    REFLECT(ReadFirst, Behaviour, seconds)
};

}
