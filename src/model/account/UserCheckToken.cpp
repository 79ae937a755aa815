/*
 * Names the serialized fields of the token check and the reminder messages, with both tokens
 * marked Secret.
 */
#include "model/account/UserCheckToken.h"

namespace Orbwell::Net {

SERIALIZER(UserCheckTokenRequest, Secret(Token), UserId, Device)
SERIALIZER(UserCheckTokenResponse, Code, Secret(GameToken))
SERIALIZER(RemindTutorial, Id, Type, TutorialAssetName)
SERIALIZER(RemindTutorialSaveRequest, Id, Status)
SERIALIZER(RemindTutorialSaveResponse)
SERIALIZER(RemindReviewFinishRequest)
SERIALIZER(RemindReviewFinishResponse)

}
