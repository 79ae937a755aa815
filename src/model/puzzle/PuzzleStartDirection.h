#pragma once
#include <queue>
#include "engine/flow/Event.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleSupportChara;
struct PuzzleSupportEffect;
struct PuzzleSupportItem;

ENUM(PuzzleStartDirectionType, int, Common = 1, SupportItem = 2, ChanceTime = 3, CollectItem = 4, DropChara = 5,
     UseItem = 6, UseSkill = 7, Combo = 8, DropAllChara = 9, DropMyChara = 10, MissionBonus = 11, MissionDisplay = 12,
     UserAssist = 13, EnemyChara = 14, TeamSupport = 15)

ENUM(PuzzleSupportTriggerType, int, Shot = 1, Combo = 2, TimeSec = 3)

ENUM(PuzzleSupportEffectType, int, AppendToBottom = 1, EmptyBubbleSwitch = 2, CharaBubbleSwitch = 3, Appear = 4)

ENUM(PuzzleSupportEffectDirectionType, int, Normal = 1, CharaSmile = 2, CharaTrick = 3, CharaSad = 4)

ENUM(PuzzleSupportDestType, int, Item = 1, Chara = 2)

// Something that plays when the stage begins.
struct PuzzleStartDirection : Model<PuzzleStartDirection> {
    int Id = 0;
    int EventId = 0;
    std::int16_t Type = 0;  // a PuzzleStartDirectionType
    std::string AssetPath;
    int Priority = 0;
    std::string Attribute;
};

// Help that comes as the stage goes on: by shots, by combo or by seconds.
struct PuzzleSupportEffectList : Model<PuzzleSupportEffectList> {
    PuzzleSupportTriggerType TriggerType{};
    Net::List<PuzzleSupportEffect> List;  // in the order in which they become due

    template<class Owner, class Method>
    void RegisterSupportAction(Owner* owner, Method action) {
        supportAction.Remove(owner, action);
        supportAction.Add(owner, action);
    }

    std::queue<std::vector<Shared<PuzzleSupportEffect>>> SupportEffectQueue;
    Engine::Event<> supportAction;
    int supportCounter = 0;  // the progress so far
    std::size_t nextEffectIndex = 0;

    // ---- Only other editions call these

    // Queues what the progress makes due, as one batch, and tells those who have registered. False if nothing is due.
    bool CheckPlaySupportAction(int progress);
};

struct PuzzleSupportEffect : Model<PuzzleSupportEffect> {
    PuzzleSupportEffectType Type{};
    PuzzleSupportEffectDirectionType DirectionType{};
    int TriggerCount = 0;
    int ItemId = 0;
    int ItemCount = 0;
    std::string TriggerAttribute;
    int DestAmount = 0;
    PuzzleSupportDestType DestType{};
    Shared<PuzzleSupportItem> DestItem;
    Shared<PuzzleSupportChara> DestChara;
    std::string EffectDataAsset;
};

struct PuzzleSupportItem : Model<PuzzleSupportItem> {
    int ItemId = 0;
};

struct PuzzleSupportChara : Model<PuzzleSupportChara> {
    int CharaId = 0;
    float SkillPointRate = 0;
};

}
