#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "engine/template/Templates.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

namespace Net {
struct UserEventTeam;
}

struct MemberCaptionColor {
    Color inner = WHITE;
    Color outline{0, 0, 0, 1};
    Color shadow{0, 0, 0, 0.4f};
    FIELDS(inner, outline, shadow)
};

// The words, pictures and colors of a team event: the main asset of the bundle that its team names.
class TeamUIData : public Asset {
public:
    // Keeps the data of a team there while an event's screens show it.
    static Routine LoadTeamUIAsset(Shared<Net::UserEventTeam> team);
    static void UnloadTeamUIAsset(Net::UserEventTeam& team);

    // Of the team that was saved last. Until it has been loaded, the words are the usual ones.
    static const TeamUIData& Present();

    std::string TeamName = "队员";
    std::string MemberPrefix = "队员";
    std::string MemberFormat = "队员{0:D}";
    std::string MemberListDialogTitle = "噗噗队员";
    std::string SetMemberButtonStandby = "设定为队员";
    std::string SetMemberButtonInterval = "休息中";
    std::string LockedWarringDialogMessage = "现在选择的噗噗无法使用";
    std::string IntervalRemainFormat = "还能进行游戏{0}次";
    std::string DecideButtonFormat = "{0}\n设定";
    std::string CharaListHeaderCaption = "选择{0}";

    Template<GameObject> IntervalPrefab, LockedPrefab;  // the signs of a pomm that rests, and of one that can't play

    // By the place in the team; a shorter list begins again.
    Ref<Sprite> FooterTeamButtonImage;
    std::vector<Ref<Sprite>> FooterTeamCharaIconBgImages, MemberTextTop, MemberTextOnCharaList,
        MemberTextOnCharaListSmall, CharaListRibbon, OrganizedMember;
    std::vector<MemberCaptionColor> CharaListMemberTextColor;

    Ref<Sprite> GetCharaListMemberSprite(int index) const { return At(MemberTextOnCharaList, index); }
    Ref<Sprite> GetOrganizedSprite(int index) const { return At(OrganizedMember, index); }

    template<class T>
    static T At(const std::vector<T>& list, int index) {
        return list.empty() ? T() : list[std::size_t(index) % list.size()];
    }

    REFLECT(TeamUIData, Asset, TeamName, MemberPrefix, MemberFormat, MemberListDialogTitle, SetMemberButtonStandby,
            SetMemberButtonInterval, LockedWarringDialogMessage, IntervalRemainFormat, DecideButtonFormat,
            CharaListHeaderCaption, Optional(IntervalPrefab), Optional(LockedPrefab), Optional(FooterTeamButtonImage),
            FooterTeamCharaIconBgImages, MemberTextTop, MemberTextOnCharaList, MemberTextOnCharaListSmall,
            CharaListRibbon, OrganizedMember, CharaListMemberTextColor)
};

}
