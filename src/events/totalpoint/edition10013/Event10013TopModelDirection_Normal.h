#pragma once
#include "engine/template/Templates.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "model/event/jigsaw/JigsawEventTop.h"

namespace Orbwell {

struct JigsawOpenInfo;
class JigsawController;
class UIJigsawPiece;

// The board with the pieces that the player has won. The rest lie around it, and the event's pomms watch.
class Event10013TopModelDirection_Normal : public EventDirectionBase {
public:
    Routine PutDirection();                    // his new pieces come to their places, if there are any
    Routine OpeningDirectionImpl();            // all pieces fall from the sky
    Ref<UIJigsawPiece> ProgressPiece() const;  // that he wins next

    void OnClick(int) override;

private:
    enum CharaEnum { MyPomm, EventPomm, FixedChara };
    using Effects = std::vector<Guard>;  // that stay until they are dropped

    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    Routine OnSetUp() override;

    Routine LoadBoard(UserJigsaw shown);
    void SetMessyPiece();

    Ref<EventPommController> Pomm() const;
    std::vector<Ref<EventPommController>> Watchers() const;
    Guard ShowEffect(const Template<Transform>& original, Ref<GameObject> place) const;
    Effects ShowJoy(const std::vector<Ref<EventPommController>>& charas) const;
    Routine PlayShow(Template<EventAnimatorGameObject> original);
    void BeginShow();

    Ref<GameObject> jigsawRoot;       // where the board lies
    Ref<GameObject> randomPieceRoot;  // spots for what isn't on it
    Ref<EventAnimatorGameObject> fallAnimation;
    Ref<GameObject> showRoot;
    Template<EventAnimatorGameObject> openingShow, remainingOneShow, completeShow;
    Template<Transform> charaJoyEffect, completeEffect;
    Ref<GameObject> completeEffectRoot;

    Ref<JigsawController> jigsaw;
    UserJigsaw userJigsaw;

    REFLECT(Event10013TopModelDirection_Normal, EventDirectionBase, jigsawRoot, randomPieceRoot, fallAnimation,
            showRoot, openingShow, remainingOneShow, completeShow, charaJoyEffect, completeEffect, completeEffectRoot)
};

}
