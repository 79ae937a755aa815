#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct IItemIconData;
enum class ItemType;
}

// The model of an item: a coin, a diamond, or as many tickets as there are, up to five.
class EventItemGet3D : public Behaviour {
public:
    // Calls when the model is there, or can't be had.
    static EventItemGet3D& CreateEventItem3D(const Net::IItemIconData& item, Action<> onComplete, GameObject& parent);
    void Set(const Net::IItemIconData& item, Action<> onComplete);
    bool isLoaded = false;

    static std::string GetBaseResourcePath(Net::ItemType type, int id);
    static std::string GetCharaTicketResourcePath(int charaId);  // of a ticket for that pomm; -1: for any

private:
    Routine Load(int charaId, Action<> onComplete);
    Routine DressTicket(int charaId);

    Ref<GameObject> bubbleRoot, bubbleObj;
    Net::ItemType currentType{};
    int currentId = 0;
    RoutineHandle loading;

    REFLECT(EventItemGet3D, Behaviour, bubbleRoot)
};

}
