/*
 * Names the fields by which the messages for moving an account are serialized. Passwords are
 * marked Secret, and Badge and ReleaseTime are marked NilIsNull.
 */
#include "model/account/AdvancedAccountMigrationNumber.h"

namespace Orbwell::Net {

// No field names follow because the request is empty. Its answer is listed once, though two
// endpoints return it.
SERIALIZER(AdvancedAccountMigrationNumberRequest)
SERIALIZER(AdvancedAccountMigrationNumberResponse, MigrationNumber, ExpireAt)
SERIALIZER(AdvancedAccountCreateMigrationNumberRequest, GameServiceId, Secret(Password), Secret(ConfirmPassword))
SERIALIZER(AdvancedAccountRegisterRequest, GameServiceId, Timestamp)
SERIALIZER(AdvancedAccountRegisterResponse, NilIsNull(Badge))
SERIALIZER(AdvancedAccountLoginRequest, GameServiceId, Ud, Timestamp)
SERIALIZER(AdvancedAccountLoginResponse, ServerTime, NilIsNull(ReleaseTime), FileSizeThreshold)
SERIALIZER(AdvancedAccountLoginByMigrationNumberRequest, GameServiceId, Ud, MigrationNumber, Secret(Password), Force,
           PurchaseType)
SERIALIZER(AdvancedAccountLoginByMigrationNumberResponse, ServerTime, NilIsNull(ReleaseTime))

}
