#include "model/chara/Chara.h"

namespace Orbwell::Net {

SERIALIZER(Chara, Id, Name, DisplayName, AppearanceId, Order, ThemeId, ThemeOrder, ReleaseOrder, Rarity,
           NoPossessionScore, BaseScore, LevelScore, MaxLevelScore, StackScore, RequiredExps, ColorType1, ColorType2,
           AssetSuffix, SpriteLayout, AnimatorPrefix, FacialTypeFlag, StackPlusDiscountEndAt, GoldForStackPlus,
           RegularFlag, CharaSkill)
SERIALIZER(CharaAppearance, Id, Title, Order)

}
