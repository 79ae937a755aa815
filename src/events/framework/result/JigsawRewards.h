#pragma once
#include "events/framework/result/EventResultManagerStateBase.h"

// The rewards for pieces of a jigsaw.
namespace Orbwell {

// What they ask of the step that fills a piece, which comes with the jigsaws.
class JigsawCharge : public EventResultManagerStateBase {
public:
    virtual bool isCompleted() const = 0;  // the piece is full
    virtual int GetCurrentChargedStage() const = 0;
    virtual bool IsLastPieceCharged() const = 0;

    REFLECT(JigsawCharge, EventResultManagerStateBase)
};

// Those for the piece that has just become full; for the last one also what the whole picture brings.
class ResultStateJigsawEventShowGetReward : public EventResultManagerStateBase {
protected:
    bool CanSkip() const override { return false; }
    Routine OnExecuting() override;

private:
    Ref<Sprite> itemGetSprite;

    REFLECT(ResultStateJigsawEventShowGetReward, EventResultManagerStateBase, itemGetSprite)
};

class ResultStateTotalPointJigsawEventShowGetReward : public EventResultManagerStateBase {
protected:
    bool CanSkip() const override { return false; }
    Routine OnExecuting() override;

private:
    Ref<Sprite> itemGetSprite;

    REFLECT(ResultStateTotalPointJigsawEventShowGetReward, EventResultManagerStateBase, itemGetSprite)
};

}
