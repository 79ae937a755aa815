#pragma once
#include "events/framework/direction/EventPerformanceDirectionBase.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

namespace Net {
struct JigsawEventTop;
}

class JigsawController;
class UIJigsawPiece;

// The board with pomms around it. Where one of them walks, the object above his place does: that looks where he goes.
class EventJigsawTopModelDirectionBase : public EventPerformanceDirectionBase {
public:
    virtual Ref<Transform> TryGetCharaRoot(int) const { return nullptr; }

protected:
    using CharaIds = std::vector<int>;

    void Prepare() override;  // the event may bring a background and a frame

    static Net::JigsawEventTop& Event();
    static JigsawController& Jigsaw();
    static int EventMyCharaId();
    CharaIds WithEventCharas(CharaIds first) const;  // who are in the event's own places behind them

private:
    REFLECT(EventJigsawTopModelDirectionBase, EventPerformanceDirectionBase)
};

// The player's pomm, and who will help him in the next stage.
class Event80000TopModelDirection_Normal : public EventJigsawTopModelDirectionBase {
public:
    enum CharaEnum { MyPomm, SupportPomm };

    Routine PlayDirection() override { return EventDirectionBase::PlayDirection(); }
    void PlayGameStartDirection(Action<> onComplete) override;
    void OnClick(int object) override;
    Ref<Transform> TryGetCharaRoot(int index) const override;

protected:
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;

private:
    void LetIdleOnesPlay(const char* state) const;

    REFLECT(Event80000TopModelDirection_Normal, EventJigsawTopModelDirectionBase)
};

// The pieces fall onto the table, to the joy of all who are on the picture.
class Event80000TopModelDirection_Opening : public EventJigsawTopModelDirectionBase {
    enum CharaEnum { MyPomm, MotifPomm };

    void PrepareCharaIdsData() override;
    Routine OnSetUp() override;
    Routine Perform() override;

    Ref<Transform> pieceRoot;  // its children get a piece each
    Ref<SpriteRenderer> logoSprite;

    REFLECT(Event80000TopModelDirection_Opening, EventJigsawTopModelDirectionBase, pieceRoot, Optional(logoSprite))
};

// The player's pomm carries his newest piece into its place. If that completes the picture, all who have helped come.
class Event80000TopModelDirection_PutPiece : public EventJigsawTopModelDirectionBase {
    enum CharaEnum { MyPomm, MitifPomm, SupportPomm };
    enum CharaStateEnum { NormalCharaState, LastOneCharaState, CompleteCharaState };

    struct PutPieceEffect {
        std::string effectAnimatorStateName;  // of all other things that move; none: they rest
        std::vector<std::string> effectAbString;
        FIELDS(effectAnimatorStateName, effectAbString)
    };

    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override {}
    DirectionStateInfo PrepareStateData() const override { return {performanceType, 0}; }
    Routine OnLoadAssets() override;
    void OnPlayDirection() override;
    Routine Perform() override;
    Routine ChangeToNextDirection() override;

    bool IsComplete() const { return performanceType == CompleteCharaState; }
    const PutPieceEffect& Effect() const;
    void Cheer() const;
    Routine PlayEffect();

    Ref<GameObject> effectRoot;
    std::vector<PutPieceEffect> putPieceEffect;  // by the state

    CharaStateEnum performanceType{};
    Ref<UIJigsawPiece> shinePiece;

    REFLECT(Event80000TopModelDirection_PutPiece, EventJigsawTopModelDirectionBase, Optional(effectRoot),
            putPieceEffect)
};

}
