#pragma once
#include "model/pass/YbBattlePass.h"
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

class ItemIcon;

// What a level brings on one of the two tracks.
class PassportRewardCell : public UiBehaviour {
public:
    using OnReceive = Action<Shared<Net::PassSimpleLevel>>;

    void Show(Shared<Net::PassSimpleLevel> reward);  // ahead of its time
    void Show(Shared<Net::PassSimpleLevel> reward, bool isOpen, bool isReached, OnReceive onReceive);
    void OnClickReceive();

private:
    Ref<GameObject> iconParent, cover, receivedMark;
    Ref<Label> description;
    Ref<Button> receiveButton;
    Ref<ItemIcon> icon;
    Shared<Net::PassSimpleLevel> reward;
    OnReceive onClickReceive;

    REFLECT(PassportRewardCell, UiBehaviour, iconParent, cover, receivedMark, description, receiveButton)
    METHODS(OnClickReceive)
};

class PassportRewardItem : public UiBehaviour {
public:
    void Setup(const Net::YbBattlePassListResponse& season, const Net::PassLevel& level,
               const PassportRewardCell::OnReceive& onReceive);

private:
    Ref<Label> m_LevelNum;
    Ref<GameObject> reached;
    Ref<PassportRewardCell> standard, luxury;

    REFLECT(PassportRewardItem, UiBehaviour, m_LevelNum, reached, standard, luxury)
};

class PassportRewardListScrollView : public ScrollViewBase<PassportRewardItem> {
    REFLECT(PassportRewardListScrollView, ScrollViewBase)
};

// The rewards of all levels, and ahead of them the next one that is worth waiting for.
class PassportRewardManager : public Behaviour {
public:
    void Init(Shared<Net::YbBattlePassListResponse> season, PassportRewardCell::OnReceive onClickReceive);

    // After a change of the season. One reward that is taken changes its own row alone.
    void Refresh(bool isOneTaken = false);

private:
    void UpdateNextPassLevel(int index);
    Shared<Net::PassLevel> FindNextPassLevel(int index);

    Ref<PassportRewardListScrollView> m_ScrollView;
    Ref<GameObject> m_NextRewardRoot;
    Ref<Label> m_NextRewardLevel;
    Ref<PassportRewardCell> nextStandard, nextLuxury;

    Shared<Net::YbBattlePassListResponse> season;
    PassportRewardCell::OnReceive m_OnClickReceive;
    std::vector<Shared<Net::PassLevel>> m_PriorityLevels;
    bool rowsSlide = true;

    REFLECT(PassportRewardManager, Behaviour, m_ScrollView, m_NextRewardRoot, m_NextRewardLevel, nextStandard,
            nextLuxury)
};

}
