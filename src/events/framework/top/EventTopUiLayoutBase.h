#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Orbwell {

// What most layouts are made of. The names are those of the parts.
ENUM(EventTopUiPartsType, int, BackToMap, GameStart, StandByPomms, MyPomm, Help, MissionList, Hide)

// One screen of a top: three areas, and in them a root for each part. Which part is made there is told by the event's
// data, under the name that the root's place in the list has among the parts:
//
//     class JigsawNormalLayout : public EventTopUiLayoutBase {
//         ENUM(Parts, int, BackToMap, GameStart, Piece)
//         const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(Parts()); }
//     };
class EventTopUiLayoutBase : public UiBehaviour {
public:
    Routine SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource);
    void Release();  // before it is destroyed

    void Show() { SetAreasActive(true); }
    void Hide() { SetAreasActive(false); }
    void ShowKeys(bool isShown);  // all but its dialogs, which may take a picture without the rest
    bool IsLoadSeOver() const { return isLoadUiPartsSeOver; }

    Ref<RectTransform> EventTopDialogRoot() const { return eventTopDialogRoot; }

    // ---- Its parts

    virtual const EnumInfo& EventTopUiPartsEnumType() const { return InfoOf(EventTopUiPartsType()); }
    std::string NameOf(const EventTopUiPartsBase& part) const;

    // The first one of that class.
    template<class T>
    Ref<T> Find() const {
        for (const Ref<EventTopUiPartsBase>& part : eventTopUiParts)
            if (const auto found = Ref<T>::From(part)) return found;
        return nullptr;
    }

    // ---- Clicks, which reach the part of that name while the input is enabled

    void OnClick(std::string key) { ClickUI(key, Notify(EventTopUiPartsBase::OnClickFuncName)); }
    void ClickUI(const std::string& key, const UiEventNotification& notification);
    void SetInputEnabled(bool enabled) { inputEnable = enabled; }
    bool InputEnable() const { return inputEnable; }

    // As the back button, if there is one and the top may be left.
    virtual void EscapeClose();
    virtual std::string BackToMapPartsTypeName() const { return "BackToMap"; }

    // ---- What the top's manager asks of it

    virtual Routine PlayOpenDirection() { return {}; }
    virtual Routine PlayExitDirection() { return {}; }
    virtual void PlayGameStartAnimation(Action<> onComplete);  // that of the start button
    virtual void UpdateMissionBadge(int count);
    virtual void OnUpdateCharacter() {}

    // Its value among the layouts.
    int GetUiLayoutEnumIndex() const { return layoutIndex; }
    void SetUiLayoutEnumIndex(int index) { layoutIndex = index; }

protected:
    virtual Routine OnSetUp() { return {}; }  // when the parts are there

    const Shared<Net::EventTopResponse>& EventTopResponse() const { return eventTopResponse; }
    UiEventNotification Notify(std::string function, std::vector<Action<>> actions = {}) const;

private:
    void SetAreasActive(bool active);
    Routine SetUpUiParts();
    Routine SetUpPart(int index);
    std::string PartName(int index) const { return EventTopUiPartsEnumType().NameOf(index); }

    Ref<RectTransform> eventTopUiHeaderRoot, eventTopUiFooterRoot, eventTopDialogRoot;
    std::vector<Ref<RectTransform>> eventopUiPartsRoot;  // by the values of the parts; some may be empty

    std::vector<Ref<EventTopUiPartsBase>> eventTopUiParts;
    std::vector<std::uint32_t> loadedSounds;
    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<EventTopDataBase> eventTopResource;
    int layoutIndex = -1;
    bool inputEnable = false;
    bool isLoadUiPartsSeOver = false;

    REFLECT(EventTopUiLayoutBase, UiBehaviour, eventTopUiHeaderRoot, eventTopUiFooterRoot, eventTopDialogRoot,
            eventopUiPartsRoot)
    METHODS(OnClick)
};

}
