#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct BingoEventReward;
struct BingoEventTop;
struct Item;
}

class BingoEventOutGameData;

// The next reward of one kind, and how far away it is.
struct UserNextReward {
    std::string summary, description;
    Shared<Net::BingoEventReward> reward;  // none: all have been earned
    int achievedCount = 0, maxRewardCount = 0;
};
UserNextReward OfNextCardCompleteReward(const Net::BingoEventTop& top);
UserNextReward OfNextBingoReward(const Net::BingoEventTop& top);

// Icons in a row, in place of those that are there.
void ShowItems(GameObject& row, const Zelkor::Net::List<Net::Item>& items, float size, std::size_t most = 99);

// Shows either, as the player flips it.
class NextRewardWidget : public Behaviour {
public:
    void Setup(const Net::BingoEventTop& top, bool isExpired);
    void SetAssetBundleUI(const BingoEventOutGameData& data);
    void OnToggle();

private:
    void Refresh();

    Ref<GameObject> toggle;
    Ref<Label> summary, progress, description;
    Ref<GameObject> iconRoot;
    Ref<Image> allAchievedImage, eventExpiredImage;

    std::array<UserNextReward, 2> nextRewardGroup;
    std::size_t currentIndex = 0;
    bool isEventExpired = false;

    REFLECT(NextRewardWidget, Behaviour, toggle, summary, progress, description, iconRoot, allAchievedImage,
            eventExpiredImage)
    METHODS(OnToggle)
};

}
