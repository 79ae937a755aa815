#pragma once
#include "core/Game.h"
#include "data/cache/RequestCharaQuestData.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class MiniCharaIcon;

// One who is with a friend, and when he comes back; or a free place.
class UI_StreetQuestPmomItem : public Behaviour {
public:
    void Set(Shared<Net::RequestCharaQuest> newQuest);

private:
    void OnFrame() override;
    void UpdateExpiredText();

    Ref<MiniCharaIcon> pommIcon;
    Ref<GameObject> noneBG;
    Ref<Label> expireText;
    Shared<Net::RequestCharaQuest> quest;

    REFLECT(UI_StreetQuestPmomItem, Behaviour, pommIcon, noneBG, expireText)
};

// Those of the player's pomms who are out.
class UI_StreetQuestPommList : public Behaviour {
public:
    void Set(const RequestCharaQuestData& quests);

private:
    std::vector<Ref<UI_StreetQuestPmomItem>> items;
    Ref<GameObject> pommsRoot, allNoneRoot;

    REFLECT(UI_StreetQuestPommList, Behaviour, items, pommsRoot, allNoneRoot)
};

}
