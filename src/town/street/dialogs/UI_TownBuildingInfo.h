#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class StreetSlotObject;
class TownBuildingDetail;
class TownDecoDetail;
class WorldWidget;

enum class TownWish { None, Change, Move, PutAway, GradeUp, Visit };

// Pops up beside something on the street, follows it, and asks what the player wants with it. The answer comes as soon
// as he has chosen, while the window still closes.
class UI_TownBuildingInfoBase : public UI_Base {
public:
    Ask<TownWish> SetUpOpen(StreetSlotObject& object);
    virtual void SetUp(const StreetSlotObject& object) = 0;
    void MakeRoom();  // the player has turned to something else

    void ForceClose() { Choose(TownWish::None); }
    void EscapeClose() override { ForceClose(); }

protected:
    void Choose(TownWish wish);
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;

private:
    void CloseFor(TownWish wish);

    Ref<WorldWidget> place;
    Ref<RectTransform> scalingRoot;
    Action<TownWish> onChosen;
    Tween tweener;

    REFLECT(UI_TownBuildingInfoBase, UI_Base, place, scalingRoot)
    METHODS(ForceClose)
};

// What the player has put up himself.
class UI_TownOwnInfo : public UI_TownBuildingInfoBase {
public:
    void BuildBuilding() { Choose(TownWish::Change); }
    void BuildingMove() { Choose(TownWish::Move); }
    void PutAway() { Choose(TownWish::PutAway); }
    void OpenGradeUp() { Choose(TownWish::GradeUp); }

protected:
    Ref<Button> gradeUpButton;  // where there is more to say about a better one

    REFLECT(UI_TownOwnInfo, UI_TownBuildingInfoBase, gradeUpButton)
    METHODS(BuildBuilding, BuildingMove, PutAway, OpenGradeUp)
};

class UI_TownBuildingInfo : public UI_TownOwnInfo {
public:
    void SetUp(const StreetSlotObject& object) override;

private:
    Ref<TownBuildingDetail> detail;
    REFLECT(UI_TownBuildingInfo, UI_TownOwnInfo, detail)
};

class UI_TownDecoInfo : public UI_TownOwnInfo {
public:
    void SetUp(const StreetSlotObject& object) override;

private:
    Ref<TownDecoDetail> detail;
    REFLECT(UI_TownDecoInfo, UI_TownOwnInfo, detail)
};

}
