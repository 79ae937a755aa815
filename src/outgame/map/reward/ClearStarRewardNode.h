#pragma once
#include "ui/widget/ItemIcon.h"

namespace Orbwell::Net {
struct GuideReward;
}

namespace Orbwell {

// How the rewards of a challenge guide look.
struct StarInfo {
    Ref<Sprite> StarSp, ItemBg;
    Color HeaderImageAcquired = WHITE;
    Color HeaderImageNotAcquired = WHITE;
    Color HeaderTextOutLine = WHITE;
    Color AmountTxtOutLine = WHITE;
    Color desTxtColor = WHITE;

    FIELDS(StarSp, ItemBg, HeaderImageAcquired, HeaderImageNotAcquired, HeaderTextOutLine, AmountTxtOutLine,
           desTxtColor)
};

// A reward in a list, with the stars that it takes and whether the player has them.
class ClearStarRewardNode : public UiBehaviour {
public:
    // False, and nothing changes, where it shows that reward already.
    bool Set(const Net::GuideReward& reward, int currentAmount, ItemIcon::TextPlacement textPlace);
    bool SetChallenge(const Net::GuideReward& reward, int currentAmount, const StarInfo& starInfo,
                      ItemIcon::TextPlacement textPlace);
    void SetClearStarImage(Ref<Sprite> sprite);

protected:
    virtual std::string TargetAmountTextFormart() const;
    virtual Color HeaderImageAcquired() const { return Rgb(0xB2E4FF); }
    virtual Color HeaderImageNotAcquired() const { return Rgb(0x00A6FF); }

    Ref<Image> clearImage, headerImage, clearStarImage;
    Ref<Label> targetAmountText;

private:
    bool Show(const Net::GuideReward& reward, int currentAmount, float iconSize, ItemIcon::TextPlacement textPlace);

    Ref<Label> nameText, gradeText, desTxt;
    Ref<GameObject> iconRoot, gradeObj;
    Ref<Image> itemBgImage;

    std::optional<std::pair<std::vector<std::uint8_t>, bool>>
        shown;  // the reward itself, and whether the player has it
    Ref<ItemIcon> item;

    REFLECT(ClearStarRewardNode, UiBehaviour, clearImage, headerImage, clearStarImage, targetAmountText, nameText,
            gradeText, desTxt, iconRoot, gradeObj, itemBgImage)
};

}
