#pragma once
#include "net/List.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Stage;
}

namespace Orbwell {

// What the first clear of one stage brings.
class ChapterRewardItem : public UiBehaviour {
public:
    void Set(const Net::Stage& stage);

private:
    Ref<Label> m_Title, m_RewardName;
    Ref<GameObject> m_RewardIconRoot;
    Ref<GameObject> m_Cover;  // over what the player has got

    REFLECT(ChapterRewardItem, UiBehaviour, m_Title, m_RewardName, m_RewardIconRoot, m_Cover)
};

// The rewards along the path of a location. The window grows with its first rows, and scrolls the others.
class ChapterRewardDialog : public ClosableDialog {
public:
    void Set(const Zelkor::Net::List<Net::Stage>& stages);

private:
    void SyncBackButton();

    Template<ChapterRewardItem> m_RewardItemResource;
    Ref<RectTransform> m_RewardItemsRoot, m_BgTransform, m_BackButtonTrans;

    REFLECT(ChapterRewardDialog, ClosableDialog, m_RewardItemResource, m_RewardItemsRoot, m_BgTransform,
            m_BackButtonTrans)
};

}
