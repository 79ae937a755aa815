#pragma once
#include "ingame/stage/GameManager.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct PuzzleGimmickPosition;
}

class Gimmick;

// Puts the gimmicks of a stage into its field.
class GimmickManager : public Singleton<GimmickManager> {
public:
    void CreateGimmicks(const Net::List<Net::PuzzleGimmickPosition>& layout);

    // None for what is no gimmick.
    Ref<Gimmick> CreateGimmick(Shared<const Net::PuzzleGimmick> gimmick);

    Event<Ref<Gimmick>> BreakGimmick;

private:
    void OnBreakGimmick(Ref<Gimmick> gimmick) { BreakGimmick(gimmick); }

    int gimmickNameIndex = 0;

    REFLECT(GimmickManager, Behaviour)
};

}
