#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/result/JigsawRewards.h"
#include "events/jigsaw/SE_ID.h"
#include "model/event/jigsaw/JigsawEventTop.h"

// How the points of a play become pieces of a picture.
namespace Orbwell {

class JigsawController;
class UIJigsawPiece;

// Pours the points into a piece. The graph leads back here for the next one. Kinds of events tell where the pieces come
// from.
class JigsawPieceCharge : public JigsawCharge {
public:
    bool isCompleted() const override { return current && !IsChargeOver(); }
    int GetCurrentChargedStage() const override { return current ? current->stage : 0; }
    bool IsChargeOver() const { return !current || current->after != current->full; }  // all points are in the piece
    virtual bool HasTargetPiece() const { return Next().has_value(); }                 // another one waits

    int GetJigsawId() const;
    int GetCurrentPieceIndex() const { return current ? current->piece : 0; }

    Routine OnSetUp() override;
    void ShowUI() override;
    void OnExit() override;

protected:
    struct Segment {
        int stage = 0, piece = 0;           // the latter from 0
        int held = 0, after = 0, full = 0;  // points in the piece
        int rest = 0;                       // of the play, before this piece gets any
    };
    virtual std::optional<Segment> Next() const = 0;
    virtual void Pass(const Segment& filled) = 0;
    virtual UserJigsaw Board() const = 0;  // before the play
    virtual std::string NeedText(int points) const = 0;
    virtual float BeforeOk() const { return 0.3f; }

    std::vector<std::uint32_t> UseSeArray() const override { return {chargeSe, uiAppearSe, pieceAppearSe}; }
    bool isHideUiWhenExit() const override { return false; }
    void PrepareExecute() override;
    Routine OnExecuting() override;
    Routine OnExecuteEnd() override;
    void SkipState() override;

private:
    void TakePiece();
    void ShowPoints(int points);

    Ref<Label> gaugeRatioText;
    Ref<GameObject> jigsawRoot, pieceRoot, pieceAppearanceEffect;
    float pieceScale = 300;
    float countUpDuration = 1.5f;
    std::uint32_t chargeSe = SE_ID::EVENT_RESULT_PIECE_CHARGE;
    std::uint32_t uiAppearSe = SE_ID::EVENT_RESULT_PIECE_CHARGE_UI_APPEAR;
    std::uint32_t pieceAppearSe = SE_ID::EVENT_RESULT_PIECE_APPEAR;

    std::optional<Segment> current;
    Ref<JigsawController> jigsaw;
    Ref<UIJigsawPiece> piece;
    int shownPiece = -1;
    bool isFirstOpen = true;
    Tween counting;

    REFLECT(JigsawPieceCharge, JigsawCharge, gaugeRatioText, jigsawRoot, pieceRoot, pieceAppearanceEffect, pieceScale,
            countUpDuration, chargeSe, uiAppearSe, pieceAppearSe)
};

class ResultStateJigsawEventShowJigsawCharge : public JigsawPieceCharge {
public:
    bool IsLastPieceCharged() const override;

private:
    std::optional<Segment> Next() const override;
    void Pass(const Segment&) override { ++currentStageIndex; }
    UserJigsaw Board() const override;
    std::string NeedText(int points) const override;
    bool CanSkip() const override { return false; }

    int currentStageIndex = 0;

    REFLECT(ResultStateJigsawEventShowJigsawCharge, JigsawPieceCharge)
};

// Of an adventure whose stages are pieces.
class ResultStateTotalPointEventShowJigsawCharge : public JigsawPieceCharge {
public:
    bool IsLastPieceCharged() const override;

private:
    std::optional<Segment> Next() const override;
    void Pass(const Segment& filled) override;
    UserJigsaw Board() const override;
    std::string NeedText(int points) const override;
    float BeforeOk() const override { return 0.5f; }

    std::optional<int> countingPointProgress;  // up to here all is done

    REFLECT(ResultStateTotalPointEventShowJigsawCharge, JigsawPieceCharge)
};

// The piece that has become full is the player's.
class ResultStateJigsawEventPieceComplete : public EventResultManagerStateBase {
    bool CanSkip() const override { return false; }
    void OnAwake() override { completeAnim->SetActive(false); }
    Routine OnExecuting() override;

    Ref<GameObject> completeAnim;

    REFLECT(ResultStateJigsawEventPieceComplete, EventResultManagerStateBase, completeAnim)
};

}
