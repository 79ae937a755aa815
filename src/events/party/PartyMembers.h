/*
 * Declares two views of a party member for the result: a figure on a coloured stand, and a row
 * with what he gave. Both are filled through Prepare, which uses the reflected references without
 * testing them. The row is filled in one call, while the figure's Prepare is a routine to be
 * awaited.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Label;
}

// How the result shows the members of a party.
namespace Orbwell {

namespace Net {
struct InGameMissionProgress;
struct PartyEventUser;
}

// A member's pomm on its stand.
class AvatarChara : public Behaviour {
public:
    Routine Prepare(Shared<Net::PartyEventUser> member, Color seatColor);  // none: the seat is empty
    // Gives -1 as long as no member has been prepared for the seat.
    int UserId() const { return userId; }
    void PlayAnimation(std::string_view motion) const;
    void ShowMvp() const { mvpDirectionObject->SetActive(true); }

private:
    Ref<Label> nameText;
    Ref<Image> stand;
    Ref<GameObject> charaRoot, mvpDirectionObject;
    std::string animatorController;
    int selfNameFontSize = 24, othersNameFontSize = 20;

    // Created by Prepare once its figure has loaded, and therefore not among the reflected fields.
    Ref<GameObject> chara;
    int userId = -1;

    REFLECT(AvatarChara, Behaviour, nameText, stand, charaRoot, mvpDirectionObject, animatorController,
            selfNameFontSize, othersNameFontSize)
};

// What a member gave to the mission.
class EachUserResultWidgetItem : public Behaviour {
public:
    void Prepare(const Net::PartyEventUser& member, Color seatColor, const Net::InGameMissionProgress& progress,
                 const std::string& unit, bool isMvp);

private:
    Ref<Image> backgroundImage, userCharaImage;
    Ref<GameObject> selfIndicateArrowImage, mvpTextImage;
    // Of missionValueText and lostConnectionText, Prepare shows exactly one.
    Ref<Label> nameText, missionValueText, lostConnectionText;

    REFLECT(EachUserResultWidgetItem, Behaviour, backgroundImage, userCharaImage, selfIndicateArrowImage, mvpTextImage,
            nameText, missionValueText, lostConnectionText)
};

}
