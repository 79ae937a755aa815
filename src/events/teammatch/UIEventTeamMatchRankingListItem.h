#pragma once
#include "core/Game.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

// What a row is to show. What isn't given isn't seen, and a picture that is missing stays the template's.
struct UIEventTeamMatchRankingListItemBuilder {
    Net::TeamMatchEventRankUser user;
    std::optional<int> rank{}, score{};
    Color baseColor = WHITE, frameColor = WHITE, darkColor = Rgb(0x4c3466), nameTextColor = Rgb(0x3a2747);
    Ref<Sprite> baseImage{}, frameImage{};

    void SetLook(const EventTeamMatchListItemData& look);
};

// One member in a list of a team match.
class UIEventTeamMatchRankingListItem : public Behaviour {
public:
    void SetUp(const UIEventTeamMatchRankingListItemBuilder& builder);

private:
    Ref<Image> baseImage, frameImage, scoreBaseImage;
    std::array<Ref<Image>, 3> rankImages;  // medals
    Ref<Label> rankText, userNameText, scoreText;

    REFLECT(UIEventTeamMatchRankingListItem, Behaviour, baseImage, frameImage, scoreBaseImage, rankImages, rankText,
            userNameText, scoreText)
};

}
