#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class StreetSlotObject;
class TownBuildingDetail;
class TownDecoDetail;
class WorldWidget;

enum class TownWish { None, Change, Move, PutAway, GradeUp };

// Pops up beside something that the player has put up, follows it, and asks what he wants with it.
class UI_TownBuildingInfoBase : public UI_Base {
public:
    Ask<TownWish> SetUpOpen(StreetSlotObject& object);

    void BuildBuilding() { Choose(TownWish::Change); }
    void BuildingMove() { Choose(TownWish::Move); }
    void PutAway() { Choose(TownWish::PutAway); }
    void OpenGradeUp() { Choose(TownWish::GradeUp); }
    void ForceClose() { Choose(TownWish::None); }
    void EscapeClose() override { ForceClose(); }

protected:
    // Whether there is more to say about a better one.
    virtual bool SetUp(const StreetSlotObject& object) = 0;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;

private:
    void Choose(TownWish wish);

    Ref<WorldWidget> place;
    Ref<RectTransform> scalingRoot;
    Ref<Button> gradeUpButton;
    Action<TownWish> onChosen;
    Tween tweener;

    REFLECT(UI_TownBuildingInfoBase, UI_Base, place, scalingRoot, gradeUpButton)
    METHODS(BuildBuilding, BuildingMove, PutAway, OpenGradeUp, ForceClose)
};

class UI_TownBuildingInfo : public UI_TownBuildingInfoBase {
    bool SetUp(const StreetSlotObject& object) override;
    Ref<TownBuildingDetail> detail;
    REFLECT(UI_TownBuildingInfo, UI_TownBuildingInfoBase, detail)
};

class UI_TownDecoInfo : public UI_TownBuildingInfoBase {
    bool SetUp(const StreetSlotObject& object) override;
    Ref<TownDecoDetail> detail;
    REFLECT(UI_TownDecoInfo, UI_TownBuildingInfoBase, detail)
};

}
