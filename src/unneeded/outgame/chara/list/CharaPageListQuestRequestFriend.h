#pragma once
#include "outgame/chara/list/CharaPageList.h"

namespace Orbwell {

namespace Net {
struct Friend;
struct RequestCharaQuest;
}

// A friend to whom a pomm can be sent, or how long the one that is there stays.
class UIListQuestFriendOrganize : public UiBehaviour {
public:
    int Id = -1;  // of the player

    void Set(const Net::Friend& shown, Shared<Net::RequestCharaQuest> sent);
    void Clear();
    void SetCharaSprite(Ref<Sprite> sprite);
    void SetOnClickAction(Action<> action) { onClick = std::move(action); }

    // The time is lively, but not while the page turns.
    void SetExpireAnimationRootActive(bool active);
    bool IsQuest() const { return bool(quest); }

    Ref<Transform> BaseImageTrans() const { return baseImage; }
    void OnClick();

private:
    void OnFrame() override;

    Ref<Transform> baseImage;
    Ref<Button> button;
    Ref<Image> charaImage;
    Ref<Label> friendName;
    Ref<GameObject> friendPointRoot;
    Ref<Label> friendPointText;
    Ref<Image> bestFriendIcon;
    Ref<GameObject> expireRoot;
    Ref<GameObject> expireLabelAnimationRoot;
    Ref<Label> expireText;

    Action<> onClick;
    Shared<Net::RequestCharaQuest> quest;

    REFLECT(UIListQuestFriendOrganize, UiBehaviour, baseImage, button, charaImage, friendName, friendPointRoot,
            friendPointText, bestFriendIcon, expireRoot, expireLabelAnimationRoot, expireText)
    METHODS(OnClick)
};

// The friends to whom a pomm can be sent. Whoever listens hears of the place in the list.
class CharaPageListQuestRequestFriend : public CharaPageList<UIListQuestFriendOrganize, Shared<Net::Friend>> {
public:
    void PunchScaleLeftToRight() { PopCells({.duration = 0.6f, .strength = 0.4f, .scaleBefore = 0.5f}); }

private:
    float CharaIntervalX() const override { return 240; }
    float CharaIntervalY() const override { return 100; }
    int CharaListColumns() const override { return 2; }
    int CharaListLines() const override { return 3; }
    void OnLoadPage() override { HideCursor(); }
    void OnPagingStartAction(int page) override;
    void OnPagingCompleteAction(int page) override;
    void SetCharaParam(UIListQuestFriendOrganize& cell, const Shared<Net::Friend>& shown, const Loading&) override;
    void ClearCell(UIListQuestFriendOrganize& cell) override;

    REFLECT(CharaPageListQuestRequestFriend, CharaPageList)
};

}
