#include "model/chara/CharaPresentCampaign.h"

namespace Orbwell::Net {

SERIALIZER(CharaPresentCampaign, DateInfo, PresentCnt, DialogUrl, DialogAsset, Acquirable, PresentCharas,
           PresentCategories)
SERIALIZER(CharaPresentCampaignContent, CharaId, MaxLevelScore, RecommendType, CategoryId)
SERIALIZER(CharaPresentCampaignCategory, Id, Name, Type, IconAsset)

}
