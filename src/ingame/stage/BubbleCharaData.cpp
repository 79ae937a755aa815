/*
 * Builds the single character list of a stage from the server's data: the deck with its leader in
 * front, then the extra characters, then the supporting ones. Index is the position in that list,
 * and BuildComboInfo looks characters up by such an index, so the order must stay as it is built.
 */
#include "ingame/stage/BubbleCharaData.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

CharaList GetCharaData(const Net::InGameData& stage) {
    CharaList list;
    const auto add = [&](const Net::InGameCharaInfo& info, CharaType type) {
        // The size before the push is the position to come: after a deck of 5, the first extra
        // character gets Index 5.
        BubbleCharaData chara{.Index = int(list.size()),
                              .Type = type,
                              .CharaId = info.Id,
                              .GroupId = info.GroupId,
                              .Score = info.Score,
                              .SkillLevel = info.SkillLevel,
                              .RequiredSkillPoint = info.RequiredSkillPoint,
                              .RequiredVariableSkillPoint = info.RequiredVariableSkillPoint,
                              .CharaAssetSuffix = info.CharaAssetSuffix,
                              .SpriteLayout = info.SpriteLayout};
        // This compares by the order of the enum; extra and support characters keep the defaults
        // of these fields.
        if (type <= CharaType::Sub) {
            chara.TagIds.assign(info.Tagids.begin(), info.Tagids.end());
            chara.SkillEffectAssetPath = info.SkillEffectAssetPath;
            chara.SkillMoviePath = info.SkillMoviePath;
            chara.SkillMovieVersion = info.SkillMovieVersion;
            chara.SkillMovieSize = float(info.SkillMovieSize);
            chara.IsStandbyChara = info.StandbyChara;
        }
        list.push_back(std::make_shared<const BubbleCharaData>(std::move(chara)));
    };
    // The list is empty only for the very first character, so this loop has to run before the
    // other two.
    for (const auto& info : stage.CharaInfos) add(info, list.empty() ? CharaType::Main : CharaType::Sub);
    for (const auto& info : stage.ExtraCharaInfos) add(info, CharaType::Extra);
    for (const auto& info : stage.SupportCharaInfos) add(info, CharaType::Support);
    return list;
}

}
