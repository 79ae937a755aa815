#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct UserChara;
}

class EffectControl;

// A place for a pomm that supports the partner: taken, free or still locked.
class UICharaSupportItem : public UiBehaviour {
public:
    // Of a locked one only the first says what opens it. With `isNew` its pomm has just come.
    void ShowLocked(const std::string& message);
    void Refresh(Shared<Net::UserChara> chara, bool isNew = false);
    bool UpdateScore();  // whether it has grown

    int CharaId() const;  // 0 for none
    bool IsFree() const { return !locked && !userChara; }

    Event<> onSelect;  // only of a pomm
    void onClick();

private:
    void Show();

    Ref<GameObject> msgObj;  // its pomm
    Ref<Image> charaSp;
    Ref<Image> raritySp;
    Ref<Label> scoreTxt;
    Ref<Image> stateSp;
    Ref<Sprite> addSp, lockSp;
    Ref<EffectControl> awakeEffect;
    Ref<Label> lockMsgTxt;

    Shared<Net::UserChara> userChara;
    bool locked = true;

    REFLECT(UICharaSupportItem, UiBehaviour, msgObj, charaSp, raritySp, scoreTxt, stateSp, addSp, lockSp, awakeEffect,
            lockMsgTxt)
    METHODS(onClick)
};

// The places, and what the pomms there add together. The strongest stand first.
class UICharaSupport : public UiBehaviour {
public:
    // As the server has told them last.
    void Show();

    // One has come, or has left: -1 is none. The others keep their places.
    void Refresh(int inID, int outID);

    void ResetSelect();
    void OnAutoSetButton();  // the server fills all places

    Event<int> onSelect;   // a pomm, by its character
    Event<> onAllChanged;  // by the server

private:
    void OnWake() override;
    void ShowList();
    void RefreshScore();
    void OnChangeUser();
    Routine LoadScore();
    void Select(const UICharaSupportItem& item);
    Routine AutoSet();
    static std::string GetLockMsg(int index);

    Ref<RectTransform> selectTran;
    std::vector<Ref<UICharaSupportItem>> items;
    Ref<Label> scoreTxt;
    RoutineHandle autoSetting;

    REFLECT(UICharaSupport, UiBehaviour, selectTran, items, scoreTxt)
    METHODS(OnAutoSetButton)
};

}
