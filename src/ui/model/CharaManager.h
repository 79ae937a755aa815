#pragma once
#include "core/Game.h"

// Models of characters, and how they move. All characters share their motions: one controller for each place.
namespace Orbwell::CharaManager {

inline std::string InGameCharaAnimatorPathById(int) { return "com_ingame_chara_ctrl"; }
inline std::string InGameSkillButtonCharaAnimatorPathById(int) { return "com_ingame_skillchara_ctrl"; }
inline std::string MapCharaAnimatorPath() { return "com_map_chara_ctrl"; }
inline std::string TownCharaAnimatorPathById(int) { return "com_town_chara_ctrl"; }
inline std::string PommInfoCharaAnimatorPath(int) { return "com_pomminfo_chara_ctrl"; }
inline std::string DizuDadCharaAnimatorPathById(int) { return "com_dizudad_chara_ctrl"; }
inline std::string PommResultStarAnimatorPathById(int) { return "com_resultstar_chara_ctrl"; }

// Calls with the model, which belongs to no scene, or never when its files can't be had.
void CreateCharaModel(int charaId, Action<GameObject&> onCreated);

// ---- Only other editions call these

inline std::string PommTreasureThrowAnimatorPathById(int) { return "com_throw_chara_ctrl"; }

}
