#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "engine/ui/RectTransform.h"
#include "net/List.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct EventTeamMember;
}

class MiniCharaIcon;

// A member on the face of the button.
class FooterTeamMember : public Behaviour {
public:
    void Set(int charaId, bool isNext, bool hasPlayed);
    void SetIconBg(Ref<Sprite> sprite);

private:
    Ref<MiniCharaIcon> memberIcon;
    Ref<Image> memberIconBg;
    Ref<GameObject> nextBalloon, black;

    REFLECT(FooterTeamMember, Behaviour, memberIcon, memberIconBg, nextBalloon, black)
};

// The face of a button that leads to the team of an event: its members, who of them has played, and who is next.
class UIFooterTeamButton : public UiBehaviour {
public:
    Ref<Image> ButtonMainImage() const { return buttonMainImage; }  // for the button that it is put on
    void InitTrans();                                               // in the middle of that, behind all else there

    void SetMembers(std::uint32_t eventId);  // 0: of the team that was saved last
    void SetMembers(const Zelkor::Net::List<Net::EventTeamMember>& team, int current);
    void SetCharas(const std::vector<int>& charaIds, int current);

    void SetCaptionImage(Ref<Sprite> sprite);  // or none
    void SetCharaIconBgImages(const std::vector<Ref<Sprite>>& sprites);
    void SetMembersEnable(bool enable) { membersRoot->SetActive(enable); }
    void SetEnableNext(bool enable);  // off on a result, where it is a part of another button

private:
    void MakeMembers(std::size_t count);

    Ref<MiniCharaIcon> nextPommIcon;
    Ref<Image> caption, buttonMainImage;
    Ref<GameObject> membersRoot;
    Template<FooterTeamMember> memberTemplate;
    std::vector<Ref<GameObject>> disableTargetInResult;

    std::vector<Ref<FooterTeamMember>> members;

    REFLECT(UIFooterTeamButton, UiBehaviour, nextPommIcon, caption, buttonMainImage, membersRoot, memberTemplate,
            disableTargetInResult)
};

}
