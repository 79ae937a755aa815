#pragma once
#include "net/Model.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct InGameMissionProgress;
struct PartyEventUser;
}

class CountingLabel;

// One member: how much that one has added, and whether that is all.
class UIPartyGameProgressItem : public Behaviour {
public:
    void Init(const Net::PartyEventUser& member, const std::string& unitText);
    void UpdateStatus(const Net::InGameMissionProgress& progress, bool isPlayAnimation);
    int UserId() const { return userId; }

private:
    void ShowName(std::string name);

    Ref<Label> userName;
    Ref<Image> pomm;
    Ref<CountingLabel> score;
    Ref<GameObject> statusWaiting, statusPlaying, sweat;
    int userId = 0;

    REFLECT(UIPartyGameProgressItem, Behaviour, userName, pomm, score, statusWaiting, statusPlaying, sweat)
};

// Shown while the player, whose time is over, waits for the others.
class PartyMemberProgress : public DialogBase {
public:
    void SetMembers(const Net::List<Net::PartyEventUser>& members, const std::string& unitText);
    void UpdateProgress(const Net::List<Net::InGameMissionProgress>& progresses, bool isPlayAnim = true);
    bool HasEscapeClose() const override { return false; }

private:
    std::vector<Ref<UIPartyGameProgressItem>> progressItems;

    REFLECT(PartyMemberProgress, DialogBase, progressItems)
};

}
