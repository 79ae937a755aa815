#pragma once
#include "engine/flow/Guard.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class WorldWidget;

// Why nobody can go into the collection room yet, over its building on the street.
class UI_StreetCollectionRoomInfo : public UI_Base {
public:
    void SetUpOpen(GameObject& building, const std::string& why);
    void ForceClose();
    void EscapeClose() override { ForceClose(); }

private:
    void OpenAction(Action<> onComplete) override;
    void OnClose() override { taken.GiveBack(); }

    Ref<WorldWidget> place;
    Ref<RectTransform> scalingRoot;
    Ref<Label> reason;
    Guard taken;  // the street

    REFLECT(UI_StreetCollectionRoomInfo, UI_Base, place, scalingRoot, reason)
    METHODS(ForceClose)
};

}
