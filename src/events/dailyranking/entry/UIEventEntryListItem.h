#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct DailyRankingEventUser;
}

class MapChara;

// A name that runs through its place over and over, where it is too long to be seen at once.
class RunningName : public UiBehaviour {
public:
    void Show(const std::string& name);

private:
    void OnFrame() override;

    Ref<RectTransform> textParent;
    Ref<Label> nameText, nameText2;  // the second one follows the first
    float offsetX = 0;               // from one to the other; 0: the name stands still
    float startX = 0;

    REFLECT(RunningName, UiBehaviour, textParent, nameText, nameText2)
};

// A place on the entry sheet, and who of the group has taken it.
class UIEventEntryListItem : public UiBehaviour {
public:
    Routine Entry(Shared<Net::DailyRankingEventUser> user, std::uint32_t seId);
    void PlayCharaAnim(const std::string& state);

private:
    Ref<MapChara> chara;
    Ref<GameObject> entryReadyImage;  // while nobody is there
    Ref<RunningName> name;
    Ref<GameObject> koloIcon;
    Ref<GameObject> effectPosLocater;
    Template<Transform> entryEffect, entryMyPommEffect;

    REFLECT(UIEventEntryListItem, UiBehaviour, chara, entryReadyImage, name, Optional(koloIcon), effectPosLocater,
            entryEffect, entryMyPommEffect)
};

}
