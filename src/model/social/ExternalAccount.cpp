/*
 * Serialises the calls that link accounts on outside services to a game account, from login to
 * profile lookup. The service's token goes through Secret in both requests that carry it, so a new
 * request with a token should do the same. ReleaseTime, Badge and Prorfile are under NilIsNull, so
 * be ready for null pointers there.
 */
#include "model/social/ExternalAccount.h"

namespace Orbwell::Net {

SERIALIZER(ExternalAccountLoginRequest, ExternalServiceType, Secret(ExternalServiceToken), GameServiceId, Ud, Timestamp,
           PurchaseType)
SERIALIZER(ExternalAccountLoginResponse, ExistUser, ExternalServiceUserId, ServerTime, NilIsNull(ReleaseTime),
           FileSizeThreshold)
SERIALIZER(ExternalAccountRegisterRequest, ExternalServiceType, Secret(ExternalServiceToken), ExternalServiceUserId,
           Timestamp)
SERIALIZER(ExternalAccountRegisterResponse, ExternalServiceUserId, NilIsNull(Badge))
SERIALIZER(ExternalAccountUnregisterRequest, ExternalServiceType, Timestamp)
SERIALIZER(ExternalAccountUnregisterResponse)
SERIALIZER(ExternalServiceAccount, ExternalServiceType, ExternalServiceUserId, RecommendVersion)
SERIALIZER(ExternalAccountRegisteredExternalServiceListRequest)
SERIALIZER(ExternalAccountRegisteredExternalServiceListResponse, ExternalServiceAccounts)
SERIALIZER(ExternalAccountSyncFriendListRequest, IsAuto, ExternalServiceType, ExternalServiceUserIds)
SERIALIZER(ExternalAccountSyncFriendListResponse)
SERIALIZER(ExternalAccountProfileRequest, ExternalServiceType, TargetExternalServiceUserId)
SERIALIZER(ExternalAccountProfileResponse, UserId, NilIsNull(Prorfile))

}
