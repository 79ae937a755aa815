#pragma once
#include "events/dailyranking/top/EventRankingTopResource.h"
#include "ui/list/ScrollViewBase.h"

// What the lists on the top of a daily ranking have in common. The event gives each its frame, and all their rows.
namespace Orbwell {

namespace Net {
struct DailyRankingEventUser;
}

class EventRankMark;
class MiniCharaIcon;

class EventRankingRow : public Behaviour {
public:
    void Setup(Ref<EventRankingTopResource> resource) { uiResource = resource; }

protected:
    void SetupUIs(const CupPointScrollViewElementConfig& look);

    Ref<EventRankingTopResource> uiResource;
    Ref<Image> backGroundImage, valueBackGroundImage;
    Ref<Label> nameText, valueText;

private:
    std::optional<Vec3> namePlace, valuePlace;  // a look counts from there

    REFLECT(EventRankingRow, Behaviour, backGroundImage, Optional(valueBackGroundImage), nameText, valueText)
};

// About somebody of the player's group, whose card a tap opens.
class EventRankingMemberRow : public EventRankingRow {
public:
    int UserId() const;
    void OnClick();

protected:
    // False, and nothing changes, where it shows that player already. One of the server's own is always painted.
    bool SetUser(const Shared<Net::DailyRankingEventUser>& newUser);

    Shared<Net::DailyRankingEventUser> user;
    Ref<MiniCharaIcon> charaImage;

private:
    Ref<Image> arrowImage;
    Ref<GameObject> koloIcon;
    Ref<Button> button;

    REFLECT(EventRankingMemberRow, EventRankingRow, charaImage, arrowImage, Optional(koloIcon), button)
    METHODS(OnClick)
};

template<class Row>
class EventRankingScrollView : public ScrollViewBase<Row> {
public:
    void Setup(Ref<EventRankingTopResource> resource, const CupPointScrollViewConfig& look) {
        uiResource = resource;
        look.rootTransform.Apply(this->Rectangle());
        if (const auto view = this->Object().template GetComponent<Engine::ScrollView>(); view && view->viewport)
            look.viewport.Apply(*view->viewport);
        if (captionImage) look.header.Apply(*captionImage);
        if (scrollViewFrame && look.frame) scrollViewFrame->sprite = look.frame;
        if (scrollViewFrame && look.topMargin != 0) {
            RectTransform& frame = scrollViewFrame->Rectangle();
            frame.SetOffsets(frame.OffsetMin(), {frame.OffsetMax().x, -look.topMargin});
        }
    }

protected:
    void OnCreateItem(Row& row) override { row.Setup(uiResource); }

private:
    Ref<EventRankingTopResource> uiResource;
    Ref<Image> captionImage, scrollViewFrame;

    REFLECT(EventRankingScrollView, ScrollViewBase<Row>, Optional(captionImage), Optional(scrollViewFrame))
};

}
