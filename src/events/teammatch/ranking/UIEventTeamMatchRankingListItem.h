#pragma once
#include "engine/flow/Answer.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct TeamMatchEventTop;
}

class MiniCharaIcon;
struct UiEventNotification;

// What a row is to show. What isn't given isn't seen, and a picture that is missing stays the template's.
struct UIEventTeamMatchRankingListItemBuilder {
    enum class RankChange { Up, Same, Down };
    struct Cheer {
        bool isPossible = false;
        int playsUntilNext = 0;
    };

    Net::TeamMatchEventRankUser user;
    std::optional<int> rank{}, score{}, rankPoint{}, charaId{};
    std::optional<RankChange> rankChange{};
    std::optional<Cheer> cheer{};
    bool isPlaying = false, isHot = false;  // the row has one mark, and a close race is the better news
    Color baseColor = WHITE, frameColor = WHITE, darkColor = Rgb(0x4c3466), nameTextColor = Rgb(0x3a2747);
    Ref<Sprite> baseImage{}, frameImage{}, emphasisFrameImage{};

    void SetLook(const EventTeamMatchListItemData& look);

    // How he does in that match.
    void SetScores(const Net::TeamMatchEventTop& match);
    void SetRankChange(int lastRank);

    // What is between him and the player, if that one is in the match: team mates can be cheered.
    void SetTeamwork(const Net::TeamMatchEventTop& match, const Shared<Net::TeamMatchEventRankUser>& player);
};

// The look of all rows, where the event has one.
Ask<Ref<EventTeamMatchListItemData>> LoadRowLook(Ref<EventTopDataBase> resource);

// One member in a list of a team match.
class UIEventTeamMatchRankingListItem : public Behaviour {
public:
    void SetUp(const UIEventTeamMatchRankingListItemBuilder& builder);
    int UserId() const { return user.UserId; }

    void OnClick();  // shows who he is
    void OnClickCheerButton();

private:
    void ShowCheer(const UIEventTeamMatchRankingListItemBuilder::Cheer& cheer);
    void OnSuccessCheer();

    Ref<Image> baseImage, frameImage, scoreBaseImage;
    std::array<Ref<Image>, 3> rankImages;  // medals
    Ref<Label> rankText, userNameText, scoreText;

    // ---- Where there is room for them

    Ref<Image> emphasisFrameImage;  // of the player's own row
    Ref<MiniCharaIcon> charaImage;
    std::vector<Ref<GameObject>> changeRankImages;     // up, the same, down
    Ref<Label> rankPointText, cheerText, refreshText;  // a cheer, or how long there is none
    Ref<Button> cheerButton, openStatusButton;
    Ref<GameObject> playingUiObject, hotUiObject;

    Net::TeamMatchEventRankUser user;

    REFLECT(UIEventTeamMatchRankingListItem, Behaviour, baseImage, frameImage, scoreBaseImage, rankImages, rankText,
            userNameText, scoreText, Optional(emphasisFrameImage), Optional(charaImage), Optional(changeRankImages),
            Optional(rankPointText), Optional(cheerText), Optional(refreshText), Optional(cheerButton),
            Optional(openStatusButton), Optional(playingUiObject), Optional(hotUiObject))
    METHODS(OnClick, OnClickCheerButton)
};

}
