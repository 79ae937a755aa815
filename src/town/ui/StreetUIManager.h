#pragma once
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"

namespace Orbwell {

namespace Net {
struct UserParadePoint;
}

class UI_StreetGradeUpIcon;
class UI_StreetHideTobbin;
class UI_StreetParadePoint;
class UI_StreetPommExp;
class UI_TownPommName;

// What lies over the street and moves with it, and its windows.
class StreetUIManager : public Behaviour {
public:
    Ref<UI_TownPommName> PommName() const { return pommName; }
    Ref<UI_StreetPommExp> PommExp() const { return pommExp; }
    Ref<UI_StreetGradeUpIcon> GradeUpIcon() const { return gradeUpIcon; }
    Ref<UI_StreetParadePoint> ParadePoint() const { return paradePoint; }
    Ref<UI_StreetHideTobbin> HideTobbin() const { return hideTobbin; }

    // For whatever covers the street. Names go with their pomms.
    void SetStreetWorldUICanvasEnable(bool enabled);

    // A window of the hub that goes with the street. Its layout is in that bundle, which comes first:
    //
    //     const auto window = co_await StreetManager::I()->UI()->Window<UI_StreetPommQuest>("streetquest");
    template<class T>
    Ask<Ref<T>> Window(const std::string& bundle) {
        return Ask<Ref<T>>([&](Reply<Ref<T>> reply) {
            const auto hub = OutGameUI::I()->OutgameDialog();
            hub->Bring(bundle, {this, [=, this] {
                                    T& window = hub->Kept<T>();
                                    windows.push_back(window.Object());
                                    reply(window);
                                }});
        });
    }

    // The points that the player sees: they follow those of his data, which answers have raised already.
    Shared<Net::UserParadePoint> NowParadePoint() const { return nowParadePoint; }
    void SetNowParadePoint(const Net::UserParadePoint& points);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    Ref<UI_TownPommName> pommName;
    Ref<UI_StreetPommExp> pommExp;
    Ref<UI_StreetGradeUpIcon> gradeUpIcon;
    Ref<UI_StreetParadePoint> paradePoint;
    Ref<UI_StreetHideTobbin> hideTobbin;
    Shared<Net::UserParadePoint> nowParadePoint;
    std::vector<Ref<GameObject>> windows;

    REFLECT(StreetUIManager, Behaviour, pommName, pommExp, gradeUpIcon, paradePoint, hideTobbin)
};

}
