#include "model/account/AdvancedAccountMigrationNumber.h"

namespace Orbwell::Net {

SERIALIZER(AdvancedAccountMigrationNumberResponse, MigrationNumber, ExpireAt)
SERIALIZER(AdvancedAccountCreateMigrationNumberRequest, GameServiceId, Secret(Password), Secret(ConfirmPassword))
SERIALIZER(AdvancedAccountRegisterRequest, GameServiceId, Timestamp)
SERIALIZER(AdvancedAccountRegisterResponse, Badge)
SERIALIZER(AdvancedAccountLoginRequest, GameServiceId, Ud, Timestamp)
SERIALIZER(AdvancedAccountLoginResponse, ServerTime, ReleaseTime, FileSizeThreshold)
SERIALIZER(AdvancedAccountLoginByMigrationNumberRequest, GameServiceId, Ud, MigrationNumber, Secret(Password), Force,
           PurchaseType)

}
