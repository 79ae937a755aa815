#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

// What each of a stage's three stars takes, and which the player has.
class StageClearConditionDialog : public ClosableDialog {
public:
    void Set(const Net::Stage& stage, int clearStar);

private:
    struct ClearCondition {
        Ref<Image> ClearStarImage;
        Ref<GameObject> ClearImage;  // with its caption
        Ref<Label> clearConditionText;
        FIELDS(ClearStarImage, ClearImage, clearConditionText)
    };

    std::array<ClearCondition, 3> ClearConditions;
    Ref<Sprite> challengeSp;  // in place of its usual stars

    REFLECT(StageClearConditionDialog, ClosableDialog, ClearConditions, challengeSp)
};

}
