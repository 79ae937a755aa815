/*
 * Describes a character's skill: its text, its movie and a list of presentations, each with a type
 * and an attribute. The list also decides whether there are details to show.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaSkillPresentation;
struct PlayableVersion;

ENUM(SkillType, int, Common = 1, Touch = 2, PowerUp = 3, Hit = 4, Pickable = 5)

ENUM(SkillPresentationType, int, Image = 1, Caption = 2, Text = 3)

struct CharaSkill : Model<CharaSkill> {
    int SkillId = 0;
    std::string Desc;
    std::string LevelUpText;
    std::string PlayMovieName;
    int PlayMovieVersion = 0;
    std::string PlayMovieImage;
    Shared<Net::PlayableVersion> PlayableVersion;
    Net::SkillType SkillType{};
    List<CharaSkillPresentation> SkillPresentations;

    /* Goes by the list alone: a skill with a Desc but no presentations has no details. */
    bool ShowDetail() const { return !SkillPresentations.empty(); }
};

struct CharaSkillPresentation : Model<CharaSkillPresentation> {
    SkillPresentationType Type{};
    std::string Attribute;
};

}
