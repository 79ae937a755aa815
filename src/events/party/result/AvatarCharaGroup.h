/*
 * Declares one avatar of the result screen and the group that drives a row of them by seat. The
 * group gives an avatar the look of its seat and a look common to all seats, and then starts
 * motions on it. The fields left out of REFLECT are the ones that Prepare fills at run time.
 */
#pragma once
#include "engine/base/Math.h"
#include "engine/template/Templates.h"
#include "events/party/PartyPeople.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

// A member's pomm on its stand, with his name and what he is to the player.
class AvatarChara : public Behaviour {
public:
    struct Resource {
        Color PlayerNameColor = WHITE;
        Template<GameObject> StandTemplate;
        std::string AnimatorController;
        FIELDS(PlayerNameColor, StandTemplate, AnimatorController)
    };
    struct CommonResource {
        Template<GameObject> MvpDirectionTemplate;
        FIELDS(Optional(MvpDirectionTemplate))
    };

    // No member: the seat is empty.
    Routine Prepare(Resource resource, CommonResource common, Shared<Net::PartyEventUser> member,
                    Shared<Net::Friend> relation);
    int UserId() const { return userId; }
    void PlayAnimation(std::string_view motion) const;
    void PlayMVPDireciton() const;

private:
    Ref<Label> nameText;
    Ref<GameObject> charaRoot, standRoot, mvpDirectionRoot;
    Ref<Image> friendIcon;
    PartyFriendMark friendMark;
    int selfNameFontSize = 24, othersNameFontSize = 20;

    // Both stay null for a seat that was never filled.
    Ref<GameObject> chara, mvpDirectionObject;
    // Keeps -1 until a member is seated. The group compares it with the ids of the MVPs and of the
    // player to choose a motion.
    int userId = -1;

    REFLECT(AvatarChara, Behaviour, nameText, charaRoot, standRoot, mvpDirectionRoot, friendIcon, friendMark,
            selfNameFontSize, othersNameFontSize)
};

// All of them beside each other, as they sat.
class AvatarCharaGroup : public Behaviour {
public:
    struct Resource {
        AvatarChara::CommonResource AvatarCommonResource;
        std::vector<AvatarChara::Resource> AvatarCharaResources;  // by seat
        FIELDS(AvatarCommonResource, AvatarCharaResources)
    };

    Routine Prepare(Resource resource, Shared<Net::PartyEventResult> result);
    void PlayAnimationAll(std::string_view motion) const;
    void PlaySuccessGradeAnimation() const;
    void ApplauseMvpPlayer() const;
    void ApplauseMyChara() const;

private:
    // Its size limits how many members can be shown; those past its end get no avatar.
    std::vector<Ref<AvatarChara>> avatars;  // by seat

    // Kept because the motions for the grade and the MVP are chosen after Prepare.
    Shared<Net::PartyEventResult> resultData;

    REFLECT(AvatarCharaGroup, Behaviour, avatars)
};

}
